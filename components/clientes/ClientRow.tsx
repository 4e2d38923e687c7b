/*
 * Draws one client as a card with the name, a badge if `clientBadge` gives one, and a line on
 * service and return days. Pressing the card opens the client's own screen. The card carries one
 * label for screen readers, made of the same texts.
 */
import { useRouter } from 'expo-router';
import { memo } from 'react';
import { View } from 'react-native';

import { Avatar, Badge, Card, Row, T, toneColor } from '@/components/ui';
import { clientBadge } from '@/lib/clientes/clientBadge';
import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import type { Day } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * `memo` compares both props by identity, so a list must hand on the same `info` object for a
 * client that has not changed; a fresh object with equal contents draws the row again.
 */
type Props = { info: ReturnInfo; today: Day };

/** A client in the client book. While someone types, only the rows that get another client are drawn again. */
export const ClientRow = memo(function ClientRow({ info, today }: Props) {
  const { c, sp } = useTheme();
  const router = useRouter();
  const { id, name, service, frequencyDays } = info.client;
  // There may be no badge; `filter(Boolean)` then keeps an empty piece out of the spoken label.
  const badge = clientBadge(info, today);
  const habit = `${service || 'Sem serviço'} · a cada ${counted(frequencyDays, 'dia')}`;
  return (
    <Card
      accessibilityLabel={[name, habit, badge?.label].filter(Boolean).join(', ')}
      onPress={() => router.push(`/cliente/${id}`)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingVertical: sp(10),
        marginBottom: sp(8),
      }}
    >
      <Avatar name={name} />
      <View style={{ flex: 1, gap: 2 }}>
        <Row style={{ justifyContent: 'space-between', rowGap: 4 }}>
          <T weight="700" numberOfLines={3} style={{ flexShrink: 1 }}>
            {name}
          </T>
          {badge && <Badge label={badge.label} color={toneColor(c, badge.tone)} />}
        </Row>
        <T size={13} tone="muted" numberOfLines={2}>
          {habit}
        </T>
      </View>
    </Card>
  );
});
