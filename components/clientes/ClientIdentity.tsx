import { View } from 'react-native';

import { Avatar, Badge, Row, T } from '@/components/ui';
import { formatBirthday } from '@/lib/clientes/birthday';
import type { Client } from '@/lib/data/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ClientIdentity({ client }: { client: Client }) {
  const { c, sp } = useTheme();
  const { name, phone, service, frequencyDays, birthday } = client;
  return (
    <View style={{ alignItems: 'center', gap: 6, marginBottom: sp(18) }}>
      <Avatar name={name} size={84} />
      <T heading={2} size={22} weight="800" style={{ marginTop: 6, textAlign: 'center' }}>
        {name}
      </T>
      <T tone="muted" selectable>
        {phone}
      </T>
      <Row style={{ justifyContent: 'center', marginTop: 4 }}>
        {!!service && <Badge label={service} color={c.accent} />}
        <Badge label={`a cada ${frequencyDays} dias`} color={c.muted} />
        {!!birthday && <Badge icon="gift-outline" label={formatBirthday(birthday)} color={c.muted} />}
      </Row>
    </View>
  );
}
