/*
 * Offers the steps that a deposit can take from its present status: received, taken back or
 * returned. Each handler waits for the appointment to be updated and only then shows its message,
 * so a rejected update leaves the message out. The next set of buttons comes from the new status
 * of the appointment, not from state kept here.
 */
import { Button, Row } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { DEPOSIT_LABEL, depositReceived, depositTakenBack } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { celebrate } from '@/lib/toast/celebrate';
import { useToast } from '@/lib/toast/useToast';

/** `amount` is the deposit as the person reads it. */
export function DepositButtons({ a, amount }: { a: Appointment; amount: string }) {
  const { updateAppointment } = useOperations();
  const { show } = useToast();
  const { sp } = useTheme();
  const waiting = a.depositStatus === 'pendente' || a.depositStatus === 'informado';
  const paid = a.depositStatus === 'pago';
  // Once the whole visit is paid, the deposit can no longer be taken back here.
  const canUndo = paid && a.payment !== 'Pago';
  // A cancelled visit with a paid deposit can show both buttons, "Desfazer" and "Sinal devolvido",
  // as long as its payment is not "Pago".
  const canReturn = paid && a.status === 'Cancelado';
  if (!waiting && !canUndo && !canReturn) return null;

  const receive = async () => {
    await updateAppointment(a.id, depositReceived(a));
    celebrate();
    // A cancelled visit has no time to confirm, so the second sentence is dropped.
    show(`Sinal de ${amount} recebido.${a.status === 'Cancelado' ? '' : ' Horário confirmado.'}`);
  };
  const undo = async () => {
    // The change itself tells which status the deposit goes back to, and the message below is
    // worded from it.
    const before = depositTakenBack(a);
    await updateAppointment(a.id, before);
    const state = before.depositStatus === 'informado' ? 'a conferir' : DEPOSIT_LABEL.pendente;
    show(`Sinal voltou para “${state}”.`);
  };
  const giveBack = async () => {
    await updateAppointment(a.id, { depositStatus: 'devolvido' });
    show('Sinal marcado como devolvido.');
  };

  return (
    <DoubleTapGuard shown={a.depositStatus}>
      <Row style={{ marginTop: sp(8) }}>
        {waiting && (
          <Button
            small
            variant="success"
            icon="checkmark"
            label="Sinal recebido"
            onPress={() => void receive()}
          />
        )}
        {canUndo && <Button small variant="ghost" label="Desfazer" onPress={() => void undo()} />}
        {canReturn && (
          <Button small variant="secondary" label="Sinal devolvido" onPress={() => void giveBack()} />
        )}
      </Row>
    </DoubleTapGuard>
  );
}
