/*
 * Sets the status and payment of a visit by hand, and offers to reschedule, edit or delete it. A
 * choice goes to `move` or `pay`, which pass special cases on to `complete` or `included.settle`
 * and send the rest straight to the data operations. Deleting goes through `confirm` first.
 */
import { View } from 'react-native';

import { backOr } from '@/components/home/backOr';
import { Button, Choices, DeleteButton, Panel } from '@/components/ui';
import { conflictsWith } from '@/lib/agenda/horarios/conflicts';
import { isActive } from '@/lib/agenda/isActive';
import { useShop } from '@/lib/agenda/useShop';
import { useGiftPayment } from '@/lib/cobrancas/vales/useGiftPayment';
import { STATUS_LABEL, STATUSES, type Appointment, type Payment, type Status } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';

import { useActions } from '../ActionsProvider';
import { useConflictLine } from '../form/Conflicts';
import { useIncluded } from '../useIncluded';
import { usePaymentOptions } from '../usePaymentOptions';

/** Any status and payment, also those that the next steps don't offer, and what changes the visit itself. */
export function VisitState({ a }: { a: Appointment }) {
  const { setStatus, setPayment, deleteAppointment } = useOperations();
  const { complete, confirm, editAppointment, reschedule } = useActions();
  const payments = usePaymentOptions();
  const included = useIncluded();
  const { giveBackWith } = useGiftPayment();
  // Worked out on each render because hooks can't wait for the press. Only `move` reads it, and
  // only for a visit that becomes active again.
  const taken = useConflictLine(conflictsWith(useShop(), a), false);
  const move = (status: Status) => {
    // Completing has its own path, so only a change to 'Realizado' goes there. The same status
    // reported again falls through to setStatus.
    if (status === 'Realizado' && a.status !== status) return void complete(a);
    // Its hour may have been given away since.
    const isReopened = isActive({ status }) && !isActive(a);
    // The conflict is a warning, not a bar: the status is set either way, and the text just goes
    // along with it.
    void setStatus(a.id, status, isReopened && taken ? `Atenção: conflito de horário. ${taken}.` : undefined);
  };
  const pay = (payment: Payment) => {
    // Compares the visit as it would be with the new payment to the visit as it is. If `included`
    // finds a meaning in that, it settles the payment itself, and setPayment is not called as
    // well.
    const meant = included.meant({ ...a, payment }, a);
    if (meant) void included.settle(a, meant);
    else void setPayment(a.id, payment);
  };
  // Nothing is left or deleted until `confirm` runs the function given last.
  const remove = () =>
    confirm('Excluir agendamento?', 'Os lembretes também serão cancelados.', () => {
      // First, because nothing is left to be shown here.
      backOr('/agenda');
      // The callback keeps hold of `a`, so the visit can still be handed to giveBackWith when its
      // record is no longer in the data.
      void deleteAppointment(a.id, () => giveBackWith([a]));
    });
  return (
    <>
      <Panel title="Status">
        <Choices
          options={STATUSES.map((status) => [status, STATUS_LABEL[status]])}
          value={a.status}
          onChange={move}
        />
      </Panel>
      <Panel title="Pagamento">
        <Choices options={payments} value={a.payment} onChange={pay} />
      </Panel>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        {a.status !== 'Realizado' && (
          <Button
            stacked
            variant="secondary"
            icon="calendar-outline"
            label="Remarcar"
            onPress={() => reschedule(a)}
            style={{ flex: 1 }}
          />
        )}
        <Button
          stacked
          variant="secondary"
          icon="create-outline"
          label="Editar"
          onPress={() => editAppointment(a.id)}
          style={{ flex: 1 }}
        />
        <DeleteButton stacked label="Excluir" onPress={remove} style={{ flex: 1 }} />
      </View>
    </>
  );
}
