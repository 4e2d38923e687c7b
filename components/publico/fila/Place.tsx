/*
 * Shows a queue ticket in a card: the status 'chamado' brings the call to come forward, while
 * every other status brings the position with the wait. Both variants stand inside one polite live
 * region, so a screen reader can announce the change when a new ticket arrives through the props.
 * Nothing is kept here; leaving is left to the caller's onLeave.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { waitLabel } from '@/lib/agenda/fila/waitLabel';
import type { QueueTicket } from '@/lib/publico/answers';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';

type Props = { ticket: QueueTicket; onLeave: () => Promise<void> };

/** Where somebody stands in the queue, or that it is their turn. */
export function Place({ ticket, onLeave }: Props) {
  return (
    <Card>
      <View aria-live="polite" style={{ alignItems: 'center', gap: 6 }}>
        <T size={13} weight="700" tone="accent" style={{ letterSpacing: 1, textAlign: 'center' }}>
          {ticket.professional.toUpperCase()}
        </T>
        {ticket.status === 'chamado' ? <Called name={ticket.first_name} /> : <Waiting ticket={ticket} />}
      </View>
      <Button variant="ghost" label="Sair da fila" onPress={onLeave} />
    </Card>
  );
}

function Called({ name }: { name: string }) {
  return (
    <>
      <T size={32} weight="900" heading={1} style={CENTRED}>
        {`É a sua vez, ${name}!`}
      </T>
      <T size={18} style={CENTRED}>
        Pode se aproximar.
      </T>
    </>
  );
}

function Waiting({
  ticket: { first_name: name, position, wait_min: wait, service },
}: {
  ticket: QueueTicket;
}) {
  // Position 1 or lower reads as being next, and the wait is then left out. At position 3 the line
  // is waitLabel(wait), followed by the service if the ticket has one.
  const turn = position <= 1 ? 'Você é o próximo.' : waitLabel(wait);
  return (
    <>
      <T size={14} style={CENTRED}>{`${name}, sua posição`}</T>
      <T size={72} weight="900" heading={1}>{`${position}º`}</T>
      <T tone="muted" style={CENTRED}>
        {service ? `${turn} · ${service}` : turn}
      </T>
      <T size={13} tone="muted" style={CENTRED}>
        Esta tela atualiza sozinha. Pode guardar o link.
      </T>
    </>
  );
}

const CENTRED = { textAlign: 'center' } as const;
