/*
 * Shows the Pix code for what is still owed on a visit, or nothing where no such payment applies.
 */
import { T } from '@/components/ui/T';
import type { Booking } from '@/lib/publico/answers';
import { openDeposit } from '@/lib/publico/visit';

import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';

import { VisitPix } from './VisitPix';

/** Pays what is left of the price. */
export function PaymentCard({ visit }: { visit: Booking }) {
  const { pix, value, due } = visit;
  // An open deposit keeps this card away. So does a `due` of 0 or less: a visit with a price of
  // 100 and nothing left to pay draws no code.
  if (!pix || !value || openDeposit(visit) || due <= 0) return null;
  return (
    <Card>
      <Caption>PAGAMENTO</Caption>
      <T size={20} weight="800" heading={2}>
        Pague com Pix
      </T>
      <T>Abra o app do seu banco, escolha Pix › Ler QR Code, ou use o copia e cola.</T>
      <VisitPix pix={pix} amount={due} />
      <T size={13} tone="muted">
        Depois de pagar, o profissional confirma o recebimento.
      </T>
    </Card>
  );
}
