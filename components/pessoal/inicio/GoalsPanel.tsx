/*
 * Shows up to three unfinished goals with the sum saved against the target. goalsOf supplies the
 * list and its order, goalPlan works out the progress as of today, and UseRow draws it.
 */
import { useRouter } from 'expo-router';

import { Panel, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { goalPlan } from '@/lib/pessoal/goals';
import { goalsOf } from '@/lib/pessoal/metas/goalList';
import { goals } from '@/lib/pessoal/stores';

import { UseRow } from './UseRow';

const SHOWN = 3;

/** The goals that are being saved for. */
export function GoalsPanel() {
  const { push } = useRouter();
  const { items } = goals.use();
  const today = useToday();
  const money = useMoney();
  // Finished goals are dropped before the cut, so they don't take up a place.
  const open = goalsOf(items, 'todas')
    .filter(({ done }) => !done)
    .slice(0, SHOWN);
  // The header goes by all goals, the hint by the open ones: with two goals, both reached, "Ver
  // tudo" stands above the hint.
  return (
    <Panel
      title="Metas"
      action={items.length > 0 ? 'Ver tudo' : 'Criar'}
      onAction={() => push('/pessoal/metas')}
    >
      {open.map((goal) => {
        const { saved, pct } = goalPlan(goal, today);
        const state = `${money(saved)} de ${money(goal.target)}`;
        return <UseRow key={goal.id} name={goal.name} state={state} pct={pct} />;
      })}
      {open.length === 0 && (
        <T size={14} tone="muted">
          Reserva de emergência, viagem, equipamento… guarde aos poucos e veja quanto falta.
        </T>
      )}
    </Panel>
  );
}
