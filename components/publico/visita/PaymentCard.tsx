import { T } from '@/components/ui/T';
import type { Booking } from '@/lib/publico/answers';
import { amountToPay, openDeposit } from '@/lib/publico/visit';

import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';

import { VisitPix } from './VisitPix';

/** Pays what is left of the price. */
export function PaymentCard({ visit }: { visit: Booking }) {
  const amount = amountToPay(visit);
  if (!visit.pix || !visit.value || openDeposit(visit) || amount <= 0) return null;
  return (
    <Card>
      <Caption>PAGAMENTO</Caption>
      <T size={20} weight="800" heading={2}>
        Pague com Pix
      </T>
      <T>Abra o app do seu banco, escolha Pix › Ler QR Code, ou use o copia e cola.</T>
      <VisitPix pix={visit.pix} amount={amount} />
      <T size={13} tone="muted">
        Depois de pagar, o profissional confirma o recebimento.
      </T>
    </Card>
  );
}
