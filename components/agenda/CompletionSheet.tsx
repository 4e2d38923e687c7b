/*
 * Follows up a finished visit in one sheet: propose times for the next one, book it, and mark the
 * payment. The sheet looks up the visit and its client by id, and the inner part keeps how far the
 * proposal was moved and which visit was booked. Once booked, that visit takes the place of the
 * times. The payment part below works on the finished visit alone.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { Button, Row, Sheet, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useNextVisit } from '@/lib/agenda/atendimento/useNextVisit';
import { useVisit } from '@/lib/agenda/atendimento/useVisit';
import { isPaidAhead, madeByItself } from '@/lib/agenda/byItself';
import { contentsOf } from '@/lib/clientes/pacotes/contentsOf';
import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { amountDue } from '@/lib/cobrancas/deposit';
import { sameAgain } from '@/lib/cobrancas/visitPrice';
import type { Appointment, Client } from '@/lib/data/records';
import { useData, useOperations } from '@/lib/data/records/DataProvider';
import type { Time } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { OWNER } from '@/lib/publico/agenda';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { celebrate } from '@/lib/toast/celebrate';

import type { Actions } from './actions';
import { BookedVisit } from './BookedVisit';
import { NextVisitTimes } from './NextVisitTimes';

type Props = { actions: Actions; onClose: () => void };

/** After a visit: book the next one and take the money, before the client has left. */
export function CompletionSheet({ visitId, ...rest }: Props & { visitId: string | null }) {
  const visit = useVisit(visitId);
  const client = useData().clientById(visit?.clientId ?? '');
  // The key ties the inner state to one visit, so another visit starts without the shifted date
  // and the booking of the last one.
  return (
    <Sheet visible={visit !== undefined} title="Atendimento realizado" onClose={rest.onClose}>
      {visit && client && <Done key={visit.id} visit={visit} client={client} {...rest} />}
    </Sheet>
  );
}

type DoneProps = Props & { visit: Appointment; client: Client };

function Done({ visit: stored, client, actions, onClose }: DoneProps) {
  const { saveAppointment, deleteAppointment } = useOperations();
  const { sp } = useTheme();
  // Days by which the proposed date was moved. Shifts add up: two of 7 days make 14.
  const [offset, setOffset] = useState(0);
  // It may still be on its way to the records.
  const visit = useMemo<Appointment>(() => ({ ...stored, status: 'Realizado' }), [stored]);
  // Only the id is kept, and undoing doesn't clear it. The times come back because `useVisit` no
  // longer finds the deleted visit.
  const [bookedId, setBookedId] = useState<string | null>(null);
  const next = useNextVisit(visit, client, offset);
  const booked = useVisit(bookedId);
  /** One sheet makes room for the other. */
  const leaveTo = (open: () => void) => () => {
    // Closes this sheet before the other opens. `leaveTo` runs nothing itself; it returns the
    // handler for the press.
    onClose();
    open();
  };

  const book = async (time: Time) => {
    const { date, memberId } = next;
    // The copy comes first, so the chosen day, time and member replace those of the finished
    // visit. If saving fails, the lines below don't run and the times stay on screen.
    const { id } = await saveAppointment({ ...sameAgain(visit), date, time, memberId });
    celebrate();
    setBookedId(id);
  };

  // "Outro horário" starts from the first free time, or from this visit's own time if the day has
  // none, and from the owner if no member is set. The payment waits for the stored status, not the
  // assumed one, so nothing can be marked paid before the visit is saved as done.
  return (
    <View style={{ gap: sp(14) }}>
      <T>{`${client.name} costuma voltar a cada ${counted(next.interval, 'dia')}.`}</T>
      <DoubleTapGuard shown={booked?.id}>
        {booked ? (
          <BookedVisit
            visit={booked}
            onConfirm={leaveTo(() => actions.confirmMsg(booked))}
            onUndo={() => void deleteAppointment(booked.id)}
          />
        ) : (
          <NextVisitTimes
            next={next}
            onShift={(days) => setOffset(offset + days)}
            onPick={book}
            onOther={leaveTo(() =>
              actions.newAppointment({
                clientId: client.id,
                date: next.date,
                time: next.times[0] ?? visit.time,
                memberId: next.memberId ?? OWNER,
              }),
            )}
          />
        )}
      </DoubleTapGuard>
      {/* A package or the club may pay it once it is saved. */}
      <DoubleTapGuard shown={`${stored.status} ${visit.payment}`} style={{ minHeight: 44 }}>
        {stored.status === 'Realizado' && <Payment visit={visit} />}
      </DoubleTapGuard>
      {!booked && (
        <Button
          variant="secondary"
          icon="whatsapp"
          label="Mensagem para o cliente"
          onPress={leaveTo(() => actions.messageReturn(client))}
        />
      )}
      <Button variant="ghost" label={booked ? 'Fechar' : 'Agora não'} onPress={onClose} />
    </View>
  );
}

/** What has paid for it, and what that includes: more may have been done. */
function usePayerText({ clubMemberId, packageId }: Appointment): string {
  const member = club.use().items.find(({ id }) => id === clubMemberId);
  const sold = packages.use().items.find(({ id }) => id === packageId);
  // Passing only the club id asks whether the club paid; if not, the text speaks of a package.
  // That holds only for a visit paid ahead, the one case in which the caller shows it. `||` moves
  // on to the plan name when the services are empty.
  const [text, includes] = isPaidAhead({ clubMemberId })
    ? ['Incluído no clube', member?.services || member?.planName]
    : ['Sessão do pacote', sold && contentsOf(sold.name)];
  // A member whose services read "Corte e barba" gives "Incluído no clube (Corte e barba)". With
  // nothing found, the text stands without brackets.
  return includes ? `${text} (${includes})` : text;
}

function Payment({ visit }: { visit: Appointment }) {
  const { id, payment } = visit;
  // Being a hook, it has to run before the branches, even where its text goes unused.
  const payer = usePayerText(visit);
  const { setPayment, updateAppointment } = useOperations();
  const money = useMoney();
  if (isPaidAhead(visit)) {
    // Sets the payment back to pending in the same update as the fields from `madeByItself`, so
    // the two can't be saved apart.
    const charge = () => updateAppointment(id, { payment: 'Pendente', ...madeByItself(visit) });
    return <PaidRow text={payer} onUndo={() => void charge()} />;
  }
  if (payment === 'Pendente') {
    const due = amountDue(visit);
    // With nothing left to pay there is no button, though the payment is still pending.
    if (due === 0) return null;
    return (
      <Button
        variant="success"
        icon="cash-outline"
        label={`Recebi ${money(due)} — marcar Pago`}
        onPress={() => void setPayment(id, 'Pago')}
      />
    );
  }
  // Reached by a payment that is neither ahead nor pending. Undoing makes it pending again, which
  // brings back the button above if an amount is due.
  return <PaidRow text="Pagamento: Pago" onUndo={() => void setPayment(id, 'Pendente')} />;
}

/**
 * The text takes the free width, so a long list of services wraps beside the button.
 */
const PaidRow = ({ text, onUndo }: { text: string; onUndo: () => void }) => (
  <Row style={{ justifyContent: 'space-between' }}>
    <T weight="700" tone="green" style={{ flex: 1 }}>
      {text}
    </T>
    <Button small variant="ghost" label="Desfazer" onPress={onUndo} />
  </Row>
);
