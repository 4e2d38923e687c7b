/*
 * Scores the services out of 100 and lists the parts behind the score, along with any alerts. The
 * monthly goal from the profile goes into useHealth, which waits for the money forecast and then
 * hands appointments, returns and goal to businessHealth. One scale, toneOf, colours both the
 * total and each part, so equal scores look alike.
 */
import { useRouter } from 'expo-router';
import { useCallback, useMemo } from 'react';
import { View } from 'react-native';

import { Ico, Panel, ProgressBar, T, type Tone } from '@/components/ui';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { monthOf } from '@/lib/format/months';
import { useMoneyText } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { businessHealth } from '@/lib/life/businessHealth';
import type { BusinessHealth } from '@/lib/life/records';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { monthForecast } from '@/lib/negocio/monthForecast';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How the services go, out of 100; nothing while there is nothing to judge by. */
export function HealthCard() {
  const { push } = useRouter();
  // A goal that was never set or was removed counts as 0, which here means no goal. Only then does
  // the panel's action get a handler that leads to the goal settings.
  const goal = useProfile().profile.monthlyGoal ?? 0;
  const health = useHealth(goal);
  // Covers two cases: the forecast is not ready yet, or it is but no part could be scored.
  if (!health || health.parts.length === 0) return null;

  const { score, level, parts, alerts } = health;
  return (
    <Panel
      title="Saúde do negócio"
      action="Definir meta"
      onAction={goal > 0 ? undefined : () => push('/ajustes/meta')}
    >
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' }}>
        <T size={34} weight="800">
          {`${score}`}
        </T>
        <T size={14} tone="muted" style={{ flex: 1 }}>
          /100
        </T>
        <T size={16} weight="700" tone={toneOf(score)}>
          {level}
        </T>
      </View>
      {parts.map(({ key, ...part }) => (
        <Part key={key} {...part} />
      ))}
      {alerts.map((alert) => (
        <Alert key={alert} text={alert} />
      ))}
    </Panel>
  );
}

/**
 * Gives null until the sums are there, even without a goal, because the forecast is asked for
 * either way.
 */
function useHealth(goal: number): BusinessHealth | null {
  const { appointments: appts } = useData();
  const returns = useReturnInfo();
  const today = useToday();
  const month = monthOf(today);
  // The callback stays the same function until month or goal changes, so other renders do not hand
  // useSums a new one.
  const expected = useSums(
    useCallback((records: MoneyRecords) => monthForecast(records, month, goal).forecast, [month, goal]),
  );
  return useMemo(() => {
    if (expected === null) return null;
    // Without a goal the forecast is dropped: goal 0 and an expected 4000 pass on undefined, not
    // 4000.
    const forecast = goal > 0 ? expected : undefined;
    return businessHealth({ appts, returns, today, goal, forecast });
  }, [appts, returns, today, goal, expected]);
}

/**
 * The key is taken out because React keeps it for itself and does not pass it on as a prop.
 */
function Part({ label, score, detail }: Omit<BusinessHealth['parts'][number], 'key'>) {
  const moneyText = useMoneyText();
  const { c, sp } = useTheme();
  // The tone doubles as the name of a theme colour, except accent, which takes accentInk for the
  // bar. A score of 72 gives accent, so accentInk at 0.72 of the width; 85 gives c.green.
  const tone = toneOf(score);
  return (
    <View style={{ gap: 5, paddingVertical: sp(8) }}>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <T size={15} weight="600" style={{ flex: 1 }}>
          {label}
        </T>
        <T size={15} weight="700">{`${score}`}</T>
      </View>
      <ProgressBar value={score / 100} color={tone === 'accent' ? c.accentInk : c[tone]} label={label} />
      <T size={13} tone="muted">
        {moneyText(detail)}
      </T>
    </View>
  );
}

/**
 * The text itself serves as the list key in HealthCard, so two alerts should not read the same.
 */
function Alert({ text }: { text: string }) {
  const moneyText = useMoneyText();
  const { c, fs, sp } = useTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: sp(6) }}>
      <Ico name="alert-circle" size={fs(18)} color={c.warn} />
      <T size={14} tone="warn" style={{ flex: 1 }}>
        {moneyText(text)}
      </T>
    </View>
  );
}

/**
 * Both limits belong to the better tone: 80 is green, 79 and 60 are accent, 59 is warn. The narrow
 * return type lets the result index the theme colours.
 */
function toneOf(score: number): Extract<Tone, 'green' | 'accent' | 'warn'> {
  if (score >= 80) return 'green';
  return score >= 60 ? 'accent' : 'warn';
}
