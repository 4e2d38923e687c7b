/*
 * Shows the coming visit in large type, with the two things to do about it: remind the client or
 * mark it as done. Pressing the details opens the appointment; the buttons hand the visit to the
 * shared actions. Visit and client are both required, so the parent must have found the client
 * first.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { useActions } from '@/components/agenda/ActionsProvider';
import { Button, Press, T } from '@/components/ui';
import type { Appointment, Client } from '@/lib/data/records';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The visit to get ready for, with what is done about it most. */
export function NextVisit({ visit, client }: { visit: Appointment; client: Client }) {
  const { push } = useRouter();
  const { c, fs, sp } = useTheme();
  // Both actions come from the provider and take the whole visit, not its id.
  const { remind, complete } = useActions();
  const money = useMoney();
  // Empty parts are dropped before joining, so a visit without a service shows its amount alone,
  // with no stray separator.
  const about = [visit.service, money(visit.value)].filter(Boolean).join(' · ');
  // The details and the buttons are siblings, not nested, so pressing Lembrar or Concluir does not
  // also open the appointment. The name column's basis goes through fs, and together with flexWrap
  // this is what pushes the time to the next line as the letters grow.
  return (
    <View
      style={{
        gap: sp(12),
        padding: sp(14),
        marginTop: sp(4),
        marginBottom: sp(8),
        borderRadius: 16,
        backgroundColor: c.accentSoft,
      }}
    >
      <Press
        label={`Próximo: ${client.name}, ${visit.time}. ${about}`}
        onPress={() => push({ pathname: '/agendamento/[id]', params: { id: visit.id } })}
        // In large letters the time goes below the name.
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          columnGap: 12,
          borderRadius: 8,
        }}
      >
        <View style={{ flexGrow: 1, flexShrink: 1, flexBasis: fs(130) }}>
          <T size={12} weight="800" tone="accent" style={{ letterSpacing: 0.8 }}>
            PRÓXIMO
          </T>
          <T size={18} weight="800" numberOfLines={3}>
            {client.name}
          </T>
          <T size={14} tone="muted">
            {about}
          </T>
        </View>
        <T size={28} weight="800" style={{ fontVariant: ['tabular-nums'], letterSpacing: -0.5 }}>
          {visit.time}
        </T>
      </Press>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        <Button
          small
          variant="secondary"
          icon="whatsapp"
          label="Lembrar"
          accessibilityLabel={`Lembrar: enviar lembrete WhatsApp para ${client.name}`}
          onPress={() => remind(visit)}
          style={{ flex: 1 }}
        />
        <Button
          small
          icon="checkmark"
          label="Concluir"
          accessibilityLabel="Concluir: marcar como concluído"
          onPress={() => void complete(visit)}
          style={{ flex: 1 }}
        />
      </View>
    </View>
  );
}
