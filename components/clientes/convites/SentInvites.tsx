/*
 * Lists the invites that were sent or skipped, each with a button that takes it back. Both sorts
 * share the list, and a skipped one is told apart by its label and muted colour.
 */
import { View } from 'react-native';

import { Badge, Button, Card, EmptyState, Section, ShowMore, T, usePaged } from '@/components/ui';
import type { SentInvite } from '@/lib/clientes/convites/inviteLog';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { KIND_NAME, type Invites } from './useInvites';

/**
 * Takes the result of useInvites itself as its props. undo can be pulled out of that object
 * because it doesn't use this.
 */
export function SentInvites({ sent, undo }: Invites) {
  const { c } = useTheme();
  const { shown, rest } = usePaged(sent);
  if (sent.length === 0) {
    return (
      <EmptyState
        icon="paper-plane-outline"
        title="Nada enviado ainda"
        text="Os convites que você enviar ou pular ficam aqui por 30 dias."
      />
    );
  }
  // One client can appear several times, say for visits 5 and 10, so the key needs the kind and
  // the number besides the id.
  return (
    <Section title="Enviados nos últimos 30 dias">
      {shown.map((invite) => (
        <Card
          key={`${invite.client.id} ${invite.kind} ${invite.n}`}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}
        >
          <View style={{ flex: 1, alignItems: 'flex-start', gap: 6 }}>
            <T weight="700">{invite.client.name}</T>
            <Badge label={labelOf(invite)} color={invite.skipped ? c.muted : c.accentInk} />
          </View>
          <Button
            small
            variant="secondary"
            label="Desfazer"
            accessibilityLabel={`Desfazer convite de ${invite.client.name}`}
            onPress={() => undo(invite)}
          />
        </Card>
      ))}
      <ShowMore {...rest} noun="convites" />
    </Section>
  );
}

/**
 * Skipping goes before the kind: a skipped tenth visit reads "Pulado", a sent one "Marco 10ª".
 */
function labelOf({ kind, n, skipped }: SentInvite): string {
  if (skipped) return 'Pulado';
  return kind === 'marco' ? `${KIND_NAME.marco} ${n}ª` : KIND_NAME.boasvindas;
}
