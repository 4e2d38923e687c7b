/*
 * Presents whoever is next in the rotation, with today's number of visits served and the ways to
 * book with them or to open the queue. A null next means that nobody can take the turn, and a
 * warning stands in for the card.
 */
import { useRouter } from 'expo-router';

import { Button, Card, Row, T } from '@/components/ui';
import type { TurnEntry } from '@/lib/agenda/rotation';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';

export function NextTurn({ next }: { next: TurnEntry | null }) {
  const router = useRouter();
  const { newAppointment } = useActions();
  const { c } = useTheme();
  if (!next) {
    return (
      <T weight="700" tone="warn" style={{ marginBottom: 14 }}>
        Ninguém disponível agora.
      </T>
    );
  }
  // An entry can have a name but no usable id; the booking then opens without a memberId. A served
  // of 0 gets a sentence of its own, while 3 reads "3 atendimento(s) hoje".
  const { id, name, served } = next;
  return (
    <Card accent={c.accentInk}>
      <T size={12} weight="800" tone="accent" style={{ letterSpacing: 1 }}>
        PRÓXIMO DA VEZ
      </T>
      <T size={28} weight="800" accessibilityLabel={`Próximo da vez: ${name}`}>
        {name}
      </T>
      <T size={14} tone="muted" style={{ marginBottom: 12 }}>
        {served > 0 ? `${served} atendimento(s) hoje` : 'Ainda não atendeu hoje'}
      </T>
      <Row>
        <Button
          small
          icon="calendar-outline"
          label={`Agendar com ${name}`}
          onPress={() => newAppointment(id ? { memberId: id } : {})}
        />
        <Button
          small
          variant="secondary"
          icon="clientes"
          label="Fila"
          onPress={() => router.push('/recepcao')}
        />
      </Row>
    </Card>
  );
}
