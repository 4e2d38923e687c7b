/*
 * Handles the fee of a missed appointment in two stages. Before there is a fee, a button offers
 * the one that the booking rules give; afterwards a line tells whether it is owed or paid, and may
 * let it be removed. Charging stores the fee first, then looks at what is due and passes the
 * appointment on if something is.
 */
import { Button, DeleteButton, Row, T } from '@/components/ui';
import { feeOffered, withFee, withoutFee } from '@/lib/cobrancas/visitPrice';
import type { Appointment } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  a: Appointment;
  /** Takes the appointment that has become a charge. */
  onCharge: (charged: Appointment) => void;
};

/** Turns a missed appointment into a charge for the fee that the booking rules name. */
export function NoShowFee({ a, onCharge }: Props) {
  const { updateAppointment } = useOperations();
  const { profile } = useProfile();
  const { show } = useToast();
  const money = useMoney();
  const { sp } = useTheme();
  // Hooks are called above this line, so the early returns below do not change their order.
  if (a.status !== 'No-show') return null;

  // A fee of 0 counts as none and leads on to the offer.
  if (a.noShowFee) {
    const remove = async () => {
      await updateAppointment(a.id, withoutFee(a));
      show('Taxa removida.');
    };
    return (
      <Row style={{ marginBottom: sp(14) }}>
        <T size={14} weight="700" tone="warn">
          {`Taxa de falta: ${money(a.noShowFee)} · ${visitMoney(a).due > 0 ? 'em Cobranças' : 'paga'}`}
        </T>
        {a.payment === 'Pendente' && (
          <DeleteButton small label="Remover taxa" onPress={() => void remove()} />
        )}
      </Row>
    );
  }

  const fee = feeOffered(profile.booking, a);
  // Without a fee to offer, or with one of 0, there is no button.
  if (!fee) return null;
  const charge = async () => {
    // When the update gives nothing back, neither the message nor `onCharge` follows.
    const change = await updateAppointment(a.id, withFee(a, fee));
    if (!change) return;
    // A deposit may have paid it already.
    const isOwed = visitMoney(change.appointment).due > 0;
    // Whether it is owed is read from the updated appointment, since `a` is still the one from
    // before the fee.
    show(`Taxa de ${money(fee)} ${isOwed ? 'em Cobranças' : 'já paga'}.`);
    if (isOwed) onCharge(change.appointment);
  };
  return (
    <Button
      variant="secondary"
      icon="cash-outline"
      label={`Cobrar taxa de falta (${money(fee)})`}
      onPress={() => void charge()}
      style={{ marginBottom: sp(14) }}
    />
  );
}
