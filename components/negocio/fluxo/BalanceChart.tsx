/*
 * Draws balances as bars on both sides of a middle line, scaled to the largest amount in either
 * direction. The bars are plain absolutely positioned views, and a single spoken label carries all
 * dates and amounts for screen readers. The dates below mark the ends of the period.
 */
import { View, type ViewStyle } from 'react-native';

import { T } from '@/components/ui';
import { fmtShort, type Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { CashFlowPoint } from '@/lib/negocio/fluxo/projectFlow';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Half of it, 60, is the room on each side of the line, so the longest bar of 58 keeps 2 free.
 */
const HEIGHT = 120;
/** The longest bar, above or below the line in the middle. */
const LONGEST = 58;

type Props = { bars: readonly CashFlowPoint[]; from: Day; to: Day };

/** What there will be, week by week: up from the line, or down in red. */
export function BalanceChart({ bars, from, to }: Props) {
  const { c } = useTheme();
  const money = useMoney();
  // The floor of 1 prevents a division by zero when all balances are 0 or there are no bars.
  const scale = Math.max(1, ...bars.map(({ balance }) => Math.abs(balance)));
  const spoken = bars.map(({ date, balance }) => `${fmtShort(date)} ${money(balance)}`).join(', ');
  return (
    <View>
      <View accessible role="img" aria-label={`Gráfico do saldo: ${spoken}`} style={CHART}>
        <View style={[LINE, { backgroundColor: c.border }]} />
        {bars.map(({ date, balance }) => {
          // A bar hangs from the line by `top` or stands on it by `bottom`. With balances 200 and
          // -50 the scale is 200: the first rises 58, the second drops 14.5. A zero balance still
          // gets a height of 2.
          const isBelow = balance < 0;
          return (
            <View key={date} style={SLOT}>
              <View
                style={{
                  position: 'absolute',
                  width: '100%',
                  maxWidth: 28,
                  [isBelow ? 'top' : 'bottom']: HEIGHT / 2,
                  height: Math.max(2, (LONGEST * Math.abs(balance)) / scale),
                  borderRadius: 4,
                  backgroundColor: isBelow ? c.danger : c.accentInk,
                }}
              />
            </View>
          );
        })}
      </View>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        {[from, to].map((day) => (
          <T key={day} size={12} tone="muted">
            {fmtShort(day)}
          </T>
        ))}
      </View>
    </View>
  );
}

const CHART: ViewStyle = { height: HEIGHT, flexDirection: 'row', gap: 6, marginVertical: 6 };
const SLOT: ViewStyle = { flex: 1, height: HEIGHT, alignItems: 'center' };
const LINE: ViewStyle = { position: 'absolute', left: 0, right: 0, top: HEIGHT / 2, height: 1 };
