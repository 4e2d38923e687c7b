import { T } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import type { Booking } from '@/lib/publico/answers';
import { depositToReturn } from '@/lib/publico/visit';

import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';
import { ChatButton } from '../frame/ChatButton';

/** For who paid a deposit, and was refused or cancelled. */
export function RefundCard({ visit }: { visit: Booking }) {
  const amount = depositToReturn(visit);
  if (!amount) return null;
  return (
    <Card>
      <Caption>SINAL</Caption>
      <T>{`Combine a devolução do sinal de ${brl(amount)} com ${visit.professional}.`}</T>
      <ChatButton label="Falar no WhatsApp" phone={visit.contact} />
    </Card>
  );
}
