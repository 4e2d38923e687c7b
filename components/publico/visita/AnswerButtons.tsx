/*
 * Offers the answers that a visit still allows. Confirming goes out at once through `onConfirm`,
 * while moving and cancelling hand their kind to `onWrite`, with which `AnswerArea` swaps these
 * buttons for the message form.
 */
import { T } from '@/components/ui/T';
import type { Booking } from '@/lib/publico/answers';
import { openDeposit } from '@/lib/publico/visit';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { ChatButton } from '../frame/ChatButton';

import type { MessageAnswer } from './MessageForm';

type Props = {
  visit: Booking;
  busy: boolean;
  onConfirm: () => void;
  onWrite: (answer: MessageAnswer) => void;
};

export function AnswerButtons({ visit, busy, onConfirm, onWrite }: Props) {
  const { professional, pending, can_cancel: canCancel, cancel_hours: hours, policy } = visit;
  // An open deposit takes away both the confirm button and the note that the professional will
  // confirm. This holds even where `DepositCard` draws nothing for lack of `pix`.
  const hasOpenDeposit = openDeposit(visit) !== null;
  // Past the limit for cancelling, the button gives way to the reason and a chat; asking for
  // another time stays possible.
  return (
    <Card>
      {pending && !hasOpenDeposit && <T>{`${professional} vai confirmar seu horário em breve.`}</T>}
      {!pending && !hasOpenDeposit && (
        <Button icon="check" label="Confirmar presença" loading={busy} onPress={onConfirm} />
      )}
      <Button
        variant="secondary"
        icon="agenda"
        label="Preciso remarcar"
        onPress={() => onWrite('remarcar')}
      />
      {canCancel ? (
        <Button variant="ghost" label="Cancelar horário" onPress={() => onWrite('cancelado')} />
      ) : (
        <>
          <T size={14} tone="muted" style={{ textAlign: 'center' }}>
            {`Cancelamento pelo link só até ${hours} h antes. Para cancelar agora, fale com ${professional}.`}
          </T>
          <ChatButton label="Falar no WhatsApp" phone={visit.contact} />
        </>
      )}
      {!!policy && (
        <T size={13} tone="muted" style={{ textAlign: 'center' }}>
          {`Política: ${policy}`}
        </T>
      )}
    </Card>
  );
}
