/*
 * Shows the advice for the month and, when the plan is to save, a picker for the share with the
 * amount it comes to. The card keeps no state: a pick goes up through onPct, and the new amount
 * appears once the parent passes a plan made with it.
 */
import { Card, T } from '@/components/ui';
import type { MoneyPlan } from '@/lib/escola/buildPlan';
import { planBody, planHeadline, shareOf } from '@/lib/escola/planText';
import type { SavingsSimulation } from '@/lib/escola/simulate';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PctPicker } from '../PctPicker';

type Props = {
  plan: MoneyPlan;
  /** Whether the plan is to save. */
  saves: boolean;
  /**
   * Handed on to planBody as it is, null included.
   */
  simulation: SavingsSimulation | null;
  /**
   * Gets one of the shares PctPicker offers, as a whole number: 5, 10 or 20.
   */
  onPct: (pct: number) => void;
};

/** What to do with the month's leftover, and how much of it to save. */
export function PlanCard({ plan, saves, simulation, onPct }: Props) {
  const { c, sp } = useTheme();
  const money = useMoney();
  return (
    <Card accent={c.green} style={{ gap: sp(8) }}>
      <T weight="800">{planHeadline(plan, money)}</T>
      <T size={15}>{planBody(plan, money, simulation)}</T>
      {saves && (
        <>
          <T size={14} weight="700">
            Quanto separar da sobra:
          </T>
          <PctPicker value={plan.pct} onChange={onPct} />
          <T size={14}>{`${shareOf(plan, 'da sobra')} = ${money(plan.monthly)} por mês`}</T>
        </>
      )}
    </Card>
  );
}
