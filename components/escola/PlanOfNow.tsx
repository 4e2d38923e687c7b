import { usePlan } from '@/lib/escola/usePlan';
import { useProgress } from '@/lib/escola/useProgress';
import { useRates } from '@/lib/escola/useRates';

import { MoneyCard } from './MoneyCard';

/** The plan of this month on a home; nothing before there is anything to make a plan of. */
export function PlanOfNow() {
  const { progress } = useProgress();
  const { rates } = useRates();
  const { plan, hasData, ready } = usePlan(progress.pct);
  return ready && hasData && <MoneyCard plan={plan} rates={rates} />;
}
