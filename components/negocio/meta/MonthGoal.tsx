/*
 * Lets the user type, pick or remove the monthly goal kept in the profile. Chips only fill in the
 * form; the profile changes when the save button passes the form through readGoal, or when the
 * goal is removed. Both ways end in save, which also shows the message.
 */
import { Button, Card, Chip, DeleteButton, Field, Row, T } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useForm } from '@/lib/form/useForm';
import { brl } from '@/lib/format/money';
import { amountStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { readGoal, suggestedGoal } from '@/lib/negocio/meta/monthGoal';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * Each amount is used twice, as the chip's label through brl and as the plain text put in the
 * field.
 */
const ROUND_GOALS = [3000, 5000, 8000, 12000];

/** How much the business is to bring each month. */
export function MonthGoal() {
  const { profile, update } = useProfile();
  const { isLocked } = useAreaLock();
  const { show } = useToast();
  const { sp } = useTheme();
  const money = useMoney();
  const stored = profile.monthlyGoal ?? 0;
  const { form, type, field, reset, submit } = useForm({ goal: amountStr(stored) }, readGoal);
  // While this is null the suggestion is left out, and it is also held back when the services area
  // is locked.
  const suggested = useSums(suggestedGoal);

  // Null stands for no goal and is stored as such; a number replaces the former goal.
  const save = (monthlyGoal: number | null) => {
    update({ monthlyGoal });
    show(monthlyGoal === null ? 'Meta removida.' : 'Meta salva. Acompanhe na Início.');
  };
  // Calls save directly instead of through submit, so whatever is in the field is not read as a
  // goal.
  const remove = () => {
    reset();
    save(null);
  };
  // Selection compares text, not amounts: "5000" lights up the 5000 chip, "5000,00" does not.
  const chip = (goal: number, label: string) => (
    <Chip
      key={goal}
      label={label}
      selected={form.goal === String(goal)}
      onPress={() => type({ goal: String(goal) })}
    />
  );
  return (
    <Card>
      <Field {...field('goal')} label="Meta mensal (R$)" placeholder="Ex.: 5000" keyboardType="decimal-pad" />
      <Row style={{ marginBottom: sp(14) }}>{ROUND_GOALS.map((goal) => chip(goal, brl(goal)))}</Row>
      {suggested !== null && !isLocked('servicos') && (
        <Row style={{ marginBottom: sp(14) }}>
          <T size={14} tone="muted">
            Sugestão (média dos últimos 3 meses + 10%):
          </T>
          {chip(suggested, money(suggested))}
        </Row>
      )}
      <Button icon="checkmark" label="Salvar meta" onPress={() => submit(save)} />
      {stored > 0 && <DeleteButton label="Remover meta" onPress={remove} />}
    </Card>
  );
}
