/*
 * Shows the amount that spendRoom works out from life.numbers, with a line that explains it. The
 * amount, the line and the spoken label come from that one result, so they agree.
 */
import { useRouter } from 'expo-router';

import { CountUp, Panel, Press, T } from '@/components/ui';
import { useMoney, useMoneyText } from '@/lib/format/useMoney';
import type { Life } from '@/lib/life/records';
import { spendRoom } from '@/lib/life/spendRoom';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the household can spend; nothing before it has an account. */
export function SpendRoomCard({ life }: { life: Life }) {
  const money = useMoney();
  const moneyText = useMoneyText();
  const { push } = useRouter();
  const { c } = useTheme();
  // Also true for an empty list, so no accounts and only archived ones both hide the card; a
  // single open account is enough to show it.
  if (life.input.accounts.every(({ archived }) => archived)) return null;
  // When short is true, the amount and its line both take the danger colour.
  const { short, label, value, ...room } = spendRoom(life.numbers);
  const line = moneyText(room.line);
  return (
    <Panel title="Dá para gastar" action="Contas" onAction={() => push('/contas')}>
      <Press
        label={`${label}: ${money(value)}. ${line}`}
        onPress={() => push('/pessoal')}
        style={{ borderRadius: 8 }}
      >
        <T size={13} tone="muted">
          {label}
        </T>
        <CountUp
          value={value}
          format={money}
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
