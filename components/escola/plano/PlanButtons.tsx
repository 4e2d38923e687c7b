/*
 * Offers the buttons that fit the plan's situation, and one to the options that is there in every
 * case. A month without leftover gets the budget; the others get the reserve goal, and debt adds a
 * lesson to it. The goal button may also create the goal before it opens the list.
 */
import { useRouter } from 'expo-router';

import { Button, Row } from '@/components/ui';
import { uid } from '@/lib/data/ids';
import type { MoneyPlan } from '@/lib/escola/buildPlan';
import { newReserveGoal } from '@/lib/escola/reserveGoal';
import { goals } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  plan: MoneyPlan;
  /** Whether there is a goal for the emergency reserve. */
  hasGoal: boolean;
};

/** The next steps that fit the month. */
export function PlanButtons({ plan, hasGoal }: Props) {
  const { push } = useRouter();
  const { sp } = useTheme();
  const { save } = goals.use();
  const { show } = useToast();
  const openGoal = () => {
    // Without this check, each press would add another reserve goal. Either way the goals screen
    // opens afterwards.
    if (!hasGoal) {
      // The id stands after the spread, so the fresh one wins over any id the new goal might
      // bring.
      save({ ...newReserveGoal(plan), id: uid() });
      show('Meta "Reserva de emergência" criada.');
    }
    push('/pessoal/metas');
  };
  return (
    <Row style={{ marginBottom: sp(14) }}>
      {plan.situation === 'sem_sobra' && (
        <Button
          small
          icon="pie-chart-outline"
          label="Criar um orçamento"
          onPress={() => push('/pessoal/orcamento')}
        />
      )}
      {plan.situation === 'divida' && (
        <Button
          small
          icon="alert-circle-outline"
          label={'Lição "Dívida primeiro"'}
          onPress={() => push({ pathname: '/aprender/[licao]', params: { licao: 'divida-primeiro' } })}
        />
      )}
      {plan.situation !== 'sem_sobra' && (
        <Button
          small
          icon="flag-outline"
          label={hasGoal ? 'Ver meta Reserva' : 'Criar meta "Reserva de emergência"'}
          onPress={openGoal}
        />
      )}
      <Button
        small
        variant="secondary"
        icon="list-outline"
        label="Entender as opções"
        onPress={() => push('/aprender/opcoes')}
      />
    </Row>
  );
}
