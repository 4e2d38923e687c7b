/*
 * One button for two papers, and `paid` decides which: a receipt for money that came in, or a
 * charge for what is still due. Both go through the same call to shareReceipt and differ in amount
 * and Pix data. A visit that calls for neither renders nothing. The press does the work; rendering
 * only decides on button and label.
 */
import { Button } from '@/components/ui';
import { pixForAppointment } from '@/lib/cobrancas/appointmentPix';
import { amountDue } from '@/lib/cobrancas/deposit';
import { chargedFor } from '@/lib/cobrancas/noShowFee';
import { payLink } from '@/lib/cobrancas/payLink';
import { useAuth } from '@/lib/conta/AuthProvider';
import type { Appointment, Client } from '@/lib/data/records';
import { fmtBR, today } from '@/lib/format/dates';
import { trackMilestone } from '@/lib/home/events/track';
import { shareReceipt } from '@/lib/impressos/shareReceipts';
import { useLetterhead } from '@/lib/impressos/useLetterhead';
import { useIsOwed } from '@/lib/negocio/dinheiro/useIsOwed';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** The receipt of a paid visit, or the charge for one that is not. */
export function ReceiptButton({ a, cl }: { a: Appointment; cl?: Client }) {
  const { user } = useAuth();
  const { pix } = useProfile().profile;
  const { sp } = useTheme();
  const { show } = useToast();
  const from = useLetterhead();

  const owed = useIsOwed(a);
  const { received } = visitMoney(a);
  // This is the payment label alone. A visit can be 'Pago' with nothing received, which is why the
  // next check looks at `received` too.
  const paid = a.payment === 'Pago';
  // Whoever pays by package, club or gift card has paid for that.
  if (paid ? a.status !== 'Realizado' || received === 0 : !owed) return null;

  const print = async () => {
    // Not awaited, so the receipt doesn't wait for it. A charge doesn't count for this milestone.
    if (paid) void trackMilestone(user?.id, 'primeiro_recibo', 'servicos');
    const { date, time } = a;
    // A charge may go out without a code, and then it has no payLink either. A receipt never has
    // one.
    const code = paid ? null : pixForAppointment(pix, a);
    // The number is the start of the visit's id in capitals: '3f2a9c1b-77d0' gives '3F2A9C1B', and
    // a shorter id is used whole. If sharing fails, the catch turns the error into a toast, so the
    // press doesn't end in an unhandled rejection.
    await shareReceipt({
      ...from,
      number: a.id.slice(0, 8).toUpperCase(),
      client: cl?.name ?? '',
      phone: cl?.phone,
      service: chargedFor(a),
      // A receipt is for all that came in, a charge for what is left of the price.
      value: paid ? received : amountDue(a),
      date,
      time,
      paidAt: fmtBR(today()),
      paid,
      pix: code,
      pixRecipient: pix?.name,
      payLink: code ? payLink(APP_URL, code) : undefined,
    }).catch(() => show('Não foi possível gerar o PDF.'));
  };
  return (
    <Button
      variant="secondary"
      icon="document-text-outline"
      label={paid ? 'Gerar recibo (PDF)' : 'Gerar cobrança com Pix (PDF)'}
      onPress={print}
      style={{ marginBottom: sp(14) }}
    />
  );
}
