/*
 * Works out a savings plan from the person's month and shows what it could become. The stored
 * percentage goes into usePlan, and a new one chosen in the plan card goes back through setPct,
 * which leads to a new plan. The plan's monthly amount and the rates then feed the simulation.
 */
import { View } from 'react-native';

import { FirstThings } from '@/components/escola/plano/FirstThings';
import { MonthPanel } from '@/components/escola/plano/MonthPanel';
import { OptionsPanel } from '@/components/escola/plano/OptionsPanel';
import { PlanButtons } from '@/components/escola/plano/PlanButtons';
import { PlanCard } from '@/components/escola/plano/PlanCard';
import { PremisesPanel } from '@/components/escola/plano/PremisesPanel';
import { RatesBar } from '@/components/escola/RatesBar';
import { InfoBox, Screen, SkeletonList, T } from '@/components/ui';
import { simulate } from '@/lib/escola/simulate';
import { usePlan } from '@/lib/escola/usePlan';
import { useProgress } from '@/lib/escola/useProgress';
import { useRates } from '@/lib/escola/useRates';
import { DISCLAIMER } from '@/lib/escola/wording';

/** The school applied to the person's own month. */
export default function MeuDinheiro() {
  const { progress, setPct } = useProgress();
  const { rates, loading } = useRates();
  const { plan, current, reserveGoal, ready } = usePlan(progress.pct);
  // These two situations open the options panel, the simulation and the hint about missing rates
  // together.
  const saves = plan.situation === 'reserva' || plan.situation === 'proximo';
  // Null in the other situations, and the plan card is drawn then too, so it must accept null.
  const simulation = saves ? simulate(plan.monthly, rates) : null;
  // The hint waits until loading has ended, or it would flash while the rates are still on their
  // way. The disclaimer stands outside the ready switch and so shows during loading too.
  return (
    <Screen title="Com o seu dinheiro" subtitle="Escola do Dinheiro · seu mês de verdade" back bottomPad={24}>
      {ready ? (
        <>
          <MonthPanel month={current} plan={plan} />
          <FirstThings plan={plan} />
          <PlanCard plan={plan} saves={saves} simulation={simulation} onPct={setPct} />
          {saves && <OptionsPanel isReserveFull={plan.situation === 'proximo'} simulation={simulation} />}
          {simulation && <PremisesPanel monthly={plan.monthly} simulation={simulation} rates={rates} />}
          {saves && rates.selic === null && !loading && (
            <InfoBox
              tone="warn"
              icon="cloud-offline-outline"
              text="Para ver a simulação, conecte-se à internet uma vez para buscar as taxas do Banco Central."
            />
          )}
          <RatesBar rates={rates} />
          <PlanButtons plan={plan} hasGoal={!!reserveGoal} />
        </>
      ) : (
        <SkeletonList />
      )}
      <View role="group" aria-label="Aviso">
        <T size={12} tone="muted">
          {DISCLAIMER}
        </T>
      </View>
    </Screen>
  );
}
