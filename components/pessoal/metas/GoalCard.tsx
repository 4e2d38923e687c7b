/*
 * Draws one goal with its progress and next step, and below them either a button or the deposit
 * form. A single `goalPlan` for today feeds the amounts, the bar, the sentence and the suggested
 * deposit, so they agree with one another. The card keeps no state: `isSaving` comes from the
 * parent, which learns through `onSaving` when to change it.
 */
import { View } from 'react-native';

import { Button, Panel, ProgressBar, T } from '@/components/ui';
import { isoToBr } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { goalPlan, type GoalPlan } from '@/lib/pessoal/goals';
import type { FinGoal } from '@/lib/pessoal/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { DepositForm } from './DepositForm';

type Props = {
  goal: FinGoal;
  /** Whether money is being put into it. */
  isSaving: boolean;
  onEdit: () => void;
  /**
   * Called with true by the button and with false when the deposit form closes, after saving as
   * well as after cancelling.
   */
  onSaving: (isSaving: boolean) => void;
};

/** One goal: how far it is, and what it takes to get there. */
export function GoalCard({ goal, isSaving, onEdit, onSaving }: Props) {
  const { name, scope, done, target } = goal;
  const { c, sp } = useTheme();
  const money = useMoney();
  const plan = goalPlan(goal, useToday());
  // A finished goal named "Forno" with the scope "negocio" reads "Negócio · Forno · concluída".
  // Any other scope reads "Casa".
  const title = `${scope === 'negocio' ? 'Negócio' : 'Casa'} · ${name}${done ? ' · concluída' : ''}`;
  return (
    <Panel title={title} action="Editar" onAction={onEdit}>
      <View style={{ gap: sp(8), paddingBottom: sp(8) }}>
        <T size={26} weight="800">
          {money(plan.saved)}
        </T>
        <T size={14} tone="muted">{`de ${money(target)} · ${plan.pct}%`}</T>
        <ProgressBar value={plan.pct / 100} color={done ? c.green : c.accentInk} />
        <T size={14}>{nextStep(goal, plan, money)}</T>
      </View>
      {isSaving ? (
        <DepositForm goal={goal} perMonth={plan.perMonth} onClose={() => onSaving(false)} />
      ) : (
        <Button
          small
          // Reached by a slip of the finger, it can be corrected.
          variant={done ? 'secondary' : 'primary'}
          icon={done ? 'swap-vertical-outline' : 'add'}
          label={done ? 'Corrigir ou retirar' : 'Guardar dinheiro'}
          onPress={() => onSaving(true)}
        />
      )}
    </Panel>
  );
}

/**
 * Tells what comes next, from the most settled case to the least: a finished goal is only
 * congratulated, whatever its deadline.
 */
function nextStep({ done, deadline }: FinGoal, plan: GoalPlan, money: (amount: number) => string): string {
  if (done) return 'Meta alcançada!';
  // Without a deadline or a monthly plan only the missing amount can be told. The checks for null
  // also let the line below use both numbers.
  if (!deadline || plan.perMonth === null || plan.months === null) return `Faltam ${money(plan.left)}`;
  return `Guarde ${money(plan.perMonth)}/mês até ${isoToBr(deadline)} (${counted(plan.months, 'mês', 'meses')})`;
}
