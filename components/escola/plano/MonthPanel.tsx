/*
 * Shows the parts of the month and, for an irregular income with a known average, a note on the
 * last three months. The average comes with the plan and is merely put into words here.
 */
import { Panel, T } from '@/components/ui';
import type { MoneyPlan } from '@/lib/escola/buildPlan';
import type { MonthMoney } from '@/lib/escola/monthMoney';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MonthParts } from '../MonthParts';

/** What this month leaves over, and what that means where the income changes much. */
export function MonthPanel({ month, plan }: { month: MonthMoney; plan: MoneyPlan }) {
  const { sp } = useTheme();
  const money = useMoney();
  const { irregular, avg3 } = plan;
  // The sign goes into the verb, so the amount is printed without a minus: -150 reads as
  // "faltaram" with 150, while 0 counts as "sobraram".
  const average = (left: number) => (left < 0 ? `faltaram ${money(-left)}` : `sobraram ${money(left)}`);
  return (
    <Panel title="Seu mês">
      <MonthParts month={month} />
      {irregular && avg3 !== null && (
        <T size={13} tone="muted" style={{ marginTop: sp(8) }}>
          {`Sua renda varia de um mês para o outro. Na média dos últimos 3 meses ${average(avg3)} por mês. Usamos o menor valor entre o mês atual e essa média para a conta ficar mais realista.`}
        </T>
      )}
    </Panel>
  );
}
