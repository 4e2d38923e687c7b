/*
 * Shows the invites that are due as cards, each with its finished message and buttons to send it,
 * skip it or open the client. The cards keep no state: text and actions come from the invites
 * object, and the list follows its due. When nothing is due, an empty state tells what brings an
 * invite about.
 */
import { useRouter } from 'expo-router';

import { Badge, Button, Card, EmptyState, Row, Section, ShowMore, T, usePaged } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { FROM_APP } from '@/lib/agenda/noticeHours';
import type { InviteDue } from '@/lib/clientes/convites/invites';
import { fmtShort } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { KIND_NAME, type Invites } from './useInvites';

export function DueInvites({ invites }: { invites: Invites }) {
  const { push } = useRouter();
  const { due } = invites;
  // Called before the early return, so that the order of hooks holds when the last invite goes.
  const { shown, rest } = usePaged(due);
  if (due.length === 0) {
    return (
      <EmptyState
        art="clientes"
        title="Nenhum convite agora"
        text={`Quem fizer a 1ª visita (últimos 14 dias) ou chegar a 5, 10, 25… visitas aparece aqui. Você recebe um aviso às 9h${FROM_APP}.`}
        action={<Button small label="Ver Quem volta hoje?" onPress={() => push('/velmoras')} />}
      />
    );
  }
  // The guard gets the length of the whole list, not of the page. When one of 80 is sent, the page
  // may fill up again and show as many cards as before, while due falls from 80 to 79 and so still
  // tells that the cards have moved.
  return (
    <Section title="Para enviar">
      {/* Once one is sent the next moves up under the finger. */}
      <DoubleTapGuard shown={due.length}>
        {shown.map((invite) => (
          <DueInvite key={invite.key} invite={invite} invites={invites} />
        ))}
      </DoubleTapGuard>
      <ShowMore {...rest} noun="convites" />
    </Section>
  );
}

function DueInvite({ invite, invites }: { invite: InviteDue; invites: Invites }) {
  const { c } = useTheme();
  const { push } = useRouter();
  const { client, kind, n, lastService, lastDate } = invite;
  // Lower case because it stands inside the spoken labels: "Enviar boas-vindas para Ana".
  const name = KIND_NAME[kind].toLowerCase();
  // Screen readers hear the client's name on each button, as several cards carry the same words. A
  // blank phone disables only the WhatsApp button: skipping and opening the client need no number.
  // Without a last service the line reads "Atendimento" before the date.
  return (
    <Card>
      <Row style={{ justifyContent: 'space-between', marginBottom: 4 }}>
        <T weight="800" style={{ flexShrink: 1 }}>
          {client.name}
        </T>
        <Badge label={`${n}ª visita`} color={kind === 'marco' ? c.warn : c.accentInk} />
      </Row>
      <T size={13} tone="muted" style={{ marginBottom: 8 }}>
        {lastService || 'Atendimento'} · {fmtShort(lastDate)}
      </T>
      <T size={14} numberOfLines={3} style={{ marginBottom: 12 }}>
        {invites.textOf(invite)}
      </T>
      <Row>
        <Button
          small
          icon="whatsapp"
          label="WhatsApp"
          accessibilityLabel={`Enviar ${name} para ${client.name}`}
          disabled={!client.phone.trim()}
          onPress={() => invites.send(invite)}
        />
        <Button
          small
          variant="secondary"
          label="Pular"
          accessibilityLabel={`Pular ${name} de ${client.name}`}
          onPress={() => invites.skip(invite)}
        />
        <Button
          small
          variant="ghost"
          label="Ver cliente"
          accessibilityLabel={`Ver cliente ${client.name}`}
          onPress={() => push(`/cliente/${client.id}`)}
        />
      </Row>
    </Card>
  );
}
