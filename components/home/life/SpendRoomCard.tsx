import { useRouter } from 'expo-router';

import { CountUp, Panel, Press, T } from '@/components/ui';
import { brl } from '@/lib/format/money';
import type { Life } from '@/lib/life/records';
import { spendRoom } from '@/lib/life/spendRoom';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the household can spend; nothing before it has an account. */
export function SpendRoomCard({ life }: { life: Life }) {
  const { push } = useRouter();
  const { c } = useTheme();
  if (life.input.accounts.every(({ archived }) => archived)) return null;
  const { short, label, value, line } = spendRoom(life.numbers);
  return (
    <Panel title="Dá para gastar" action="Contas" onAction={() => push('/contas')}>
      <Press
        label={`${label}: ${brl(value)}. ${line}`}
        onPress={() => push('/pessoal')}
        style={{ borderRadius: 8 }}
      >
        <T size={13} tone="muted">
          {label}
        </T>
        <CountUp
          value={value}
          format={brl}
          size={32}
          weight="800"
          style={{ letterSpacing: -0.6, ...(short && { color: c.danger }) }}
        />
        <T size={13} tone={short ? 'danger' : 'muted'}>
          {line}
        </T>
      </Press>
    </Panel>
  );
}
