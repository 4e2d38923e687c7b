import { T } from '@/components/ui/T';
import type { QueueTicket } from '@/lib/publico/answers';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';

type Props = {
  ticket: QueueTicket;
  /** Not given while the queue is closed. */
  onAgain?: () => void;
};

/** After the queue: they were served, or have left. */
export function Over({ ticket, onAgain }: Props) {
  const wasServed = ticket.status === 'atendido';
  return (
    <Card>
      <T size={24} weight="800" heading={1} accessibilityLiveRegion="polite">
        {wasServed ? 'Atendimento concluído' : 'Você saiu da fila'}
      </T>
      {wasServed && <T>{`Obrigado, ${ticket.first_name}!`}</T>}
      {!wasServed && onAgain && <Button variant="secondary" label="Entrar de novo" onPress={onAgain} />}
    </Card>
  );
}
