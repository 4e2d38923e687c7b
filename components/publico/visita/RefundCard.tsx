/*
 * Tells the client whom to ask for money back and offers a chat with them, or draws nothing when
 * `toReturn` finds no sum.
 */
import { T } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import type { Booking } from '@/lib/publico/answers';
import { toReturn } from '@/lib/publico/visit';

import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';
import { ChatButton } from '../frame/ChatButton';

/** For who paid ahead, and was refused or cancelled. */
export function RefundCard({ visit }: { visit: Booking }) {
  const paid = toReturn(visit);
  if (!paid) return null;
  // `isDeposit` changes caption and sentence together: SINAL with "do sinal", or PAGAMENTO without
  // it.
  const { amount, isDeposit } = paid;
  return (
    <Card>
      <Caption>{isDeposit ? 'SINAL' : 'PAGAMENTO'}</Caption>
      <T>{`Combine a devolução ${isDeposit ? 'do sinal ' : ''}de ${brl(amount)} com ${visit.professional}.`}</T>
      <ChatButton label="Falar no WhatsApp" phone={visit.contact} />
    </Card>
  );
}
