import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import type { Draft } from '@/lib/data/documents/documentOperations';
import { listsNow } from '@/lib/data/documents/listsNow';
import { uid } from '@/lib/data/ids';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import type { AppointmentFields } from '@/lib/data/records/operations';
import { useStores } from '@/lib/data/stores';
import { today, type Day } from '@/lib/format/dates';
import { monthLabel } from '@/lib/format/months';
import { AFTER_TOAST, successMoment } from '@/lib/home/reviewPrompt';
import type { FinTransaction } from '@/lib/pessoal/records';
import { celebrate } from '@/lib/toast/celebrate';
import { useToast } from '@/lib/toast/useToast';

import { REST } from '../dinheiro/parts';

import { keepTogether } from './keepTogether';
import { fieldsSet, nothingSettled, settler, type Payment, type Settled, type Settler } from './settle';
import { wholePayment } from './wholePayment';
import { changesOf, visitsOf } from './writeSettled';

type Receive = (payments: readonly Payment[], told?: Draft<FinTransaction>, on?: Day) => Promise<void>;

/**
 * Marks what is owed as paid, today where no day is said: one debt or several by one payment, all of them or none, and one "Desfazer" opens them
 * again. A visit that is over is done, too. `told` is the entry of a payment that was higher than all of them: they are its
 * parts, and what is left of it counts by itself.
 */
export function useReceive(): Receive {
  const { appointments, updateAppointments } = useData();
  const stores = useStores();
  const { show } = useToast();

  return async (payments, told, on = today()) => {
    const whole = told && wholePayment(stores.txs, told, payments);
    const paid = payments.map((payment) => ({
      payment,
      money: { id: whole?.id ?? (payment.amount === undefined ? REST : uid()), on },
    }));
    const settled = nothingSettled();
    const { pay } = settler({ appointments, ...listsNow(stores) }, settled);
    for (const { payment, money } of paid) pay(payment, money);
    for (const { after } of settled.appointments) Object.assign(after, tookPlace(after));
    const [visits, fieldsFor] = visitsOf(settled);
    try {
      const documents = [...(whole ? [whole.enter] : []), ...changesOf(stores, settled)];
      await keepTogether(documents, () => updateAppointments(visits, fieldsFor));
    } catch {
      return; // it was told already
    }

    const openAgain = ({ giveBack }: Settler) => {
      for (const { payment, money } of paid)
        giveBack(payment, money, settled.gifts.find(({ before }) => before.id === payment.id)?.before);
    };
    const undo = () => {
      const lists = listsNow(stores);
      const opened = nothingSettled();
      openAgain(settler(lists, opened));
      // Each visit as it is by then.
      const documents = [...(whole ? [whole.takeBack] : []), ...changesOf(stores, opened)];
      return keepTogether(documents, () =>
        updateAppointments(visits, (visit) => {
          const one = nothingSettled();
          openAgain(settler({ appointments: [visit], ...lists }, one));
          return one.appointments[0]
            ? { ...fieldsSet(one.appointments[0]), ...asItWas(visit, settled) }
            : null;
        }),
      );
    };
    celebrate();
    if (settled.appointments.some(({ before }) => !before.sample)) setTimeout(successMoment, AFTER_TOAST);
    show(textOf(payments), { undo });
  };
}

/** What a visit said before the payment marked it as done, unless somebody has changed that since. */
function asItWas({ id, status }: Appointment, { appointments }: Settled): AppointmentFields {
  const { before, after } = appointments.find((change) => change.before.id === id)!;
  if (before.status === after.status || status !== after.status) return {};
  const { pendingApproval, clientResponse, clientMessage } = before;
  return { status: before.status, pendingApproval, clientResponse, clientMessage };
}

function textOf([first, ...more]: readonly Payment[]): string {
  if (!first || more.length > 0) return `${more.length + 1} pagamentos recebidos.`;
  if (first.amount !== undefined) return 'Parte do pagamento recebida.';
  return first.kind === 'club'
    ? `Mensalidade de ${monthLabel(first.id.split(':')[1]!)} recebida.`
    : TEXTS[first.kind];
}

const TEXTS = {
  appt: 'Pagamento recebido.',
  sale: 'Venda recebida.',
  package: 'Pacote atualizado.',
  gift: 'Vale marcado como pago.',
};
