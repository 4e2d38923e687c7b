import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import type { Draft } from '@/lib/data/documents/documentOperations';
import { uid } from '@/lib/data/ids';
import type { Appointment } from '@/lib/data/records';
import type { AppointmentFields } from '@/lib/data/records/operations';
import { useRecords } from '@/lib/data/useRecords';
import { today, type Day } from '@/lib/format/dates';
import { monthLabel } from '@/lib/format/months';
import { AFTER_TOAST, successMoment } from '@/lib/home/reviewPrompt';
import type { FinTransaction } from '@/lib/pessoal/records';
import { celebrate } from '@/lib/toast/celebrate';
import { useToast } from '@/lib/toast/useToast';

import { REST } from '../dinheiro/parts';

import { nothingSettled, settler, type Payment, type Settled } from './settle';
import { wholePayment } from './wholePayment';

type Receive = (payments: readonly Payment[], told?: Draft<FinTransaction>, on?: Day) => Promise<void>;

/**
 * Marks what is owed as paid, today where no day is said: one debt or several by one payment, all of them or none, and one
 * "Desfazer" opens them again. A visit that is over is done, too. `told` is the entry of a payment that was higher than all
 * of them: they are its parts, and what is left of it counts by itself.
 */
export function useReceive(): Receive {
  const { now, keep } = useRecords();
  const { show } = useToast();

  return async (payments, told, on = today()) => {
    const lists = now();
    const whole = told && wholePayment(lists.txs, told, payments);
    const paid = payments.map((payment) => ({
      payment,
      money: { id: whole?.id ?? (payment.amount === undefined ? REST : uid()), on },
    }));
    const settled = nothingSettled();
    const { pay } = settler(lists, settled);
    for (const { payment, money } of paid) pay(payment, money);
    for (const { after } of settled.appointments) Object.assign(after, tookPlace(after));
    try {
      await keep({ ...settled, ...whole?.enter });
    } catch {
      return; // it was told already
    }

    const undo = () => {
      const opened = nothingSettled();
      const { giveBack } = settler(now(), opened);
      const changed = [...settled.gifts, ...settled.appointments];
      for (const { payment, money } of paid)
        giveBack(payment, money, changed.find(({ before }) => before.id === payment.id)?.before);
      for (const { before, after } of opened.appointments) Object.assign(after, asItWas(before, settled));
      return keep({ ...opened, ...whole?.takeBack });
    };
    celebrate();
    if (settled.appointments.some(({ before }) => !before.sample)) setTimeout(successMoment, AFTER_TOAST);
    show(textOf(payments), { undo });
  };
}

/** What a visit said before the payment marked it as done, unless somebody has changed that since. */
function asItWas({ id, status }: Appointment, { appointments }: Settled): AppointmentFields {
  const change = appointments.find(({ before }) => before.id === id);
  if (!change || change.before.status === change.after.status || status !== change.after.status) return {};
  const { pendingApproval, clientResponse, clientMessage } = change.before;
  return { status: change.before.status, pendingApproval, clientResponse, clientMessage };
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
