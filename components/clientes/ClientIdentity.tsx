/*
 * Heads the page of a client with the avatar, the name and whatever else is known. Phone, last
 * visit, service and birthday are each left out when empty, while the badge with the return days
 * is always drawn, so the row of badges is never empty.
 */
import { View } from 'react-native';

import { Avatar, Badge, Row, T } from '@/components/ui';
import { formatBirthday } from '@/lib/clientes/birthday';
import { lastVisitLabel } from '@/lib/clientes/returnInfo';
import { useClientReturn } from '@/lib/clientes/useClientReturn';
import type { Client } from '@/lib/data/records';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ClientIdentity({ client }: { client: Client }) {
  const { c, sp } = useTheme();
  const lastVisit = lastVisitLabel(useClientReturn(client));
  // The `!!` before the optional values matters: an empty text would otherwise be left as a bare
  // string in a View, where React Native wants text only inside a Text.
  const { name, phone, service, frequencyDays, birthday } = client;
  return (
    <View style={{ alignItems: 'center', gap: 6, marginBottom: sp(18) }}>
      <Avatar name={name} size={64} />
      <T heading={2} size={22} weight="800" style={{ marginTop: 6, textAlign: 'center' }}>
        {name}
      </T>
      {!!phone && (
        <T tone="muted" selectable>
          {phone}
        </T>
      )}
      {!!lastVisit && (
        <T weight="600" style={{ textAlign: 'center' }}>
          {lastVisit}
        </T>
      )}
      <Row style={{ justifyContent: 'center', marginTop: 4 }}>
        {!!service && <Badge label={service} color={c.accentInk} />}
        <Badge label={`a cada ${counted(frequencyDays, 'dia')}`} color={c.muted} />
        {!!birthday && <Badge icon="gift-outline" label={formatBirthday(birthday)} color={c.muted} />}
      </Row>
    </View>
  );
}
