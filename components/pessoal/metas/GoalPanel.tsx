/*
 * Creates, edits and deletes a goal in the `goals` store. `useRecordForm` starts from the given
 * goal or from an empty form for `area`, and supplies the id under which the record is saved or
 * removed. Deposits are not edited here, but they are carried along and decide whether the goal
 * counts as done. Each way out ends in `onClose`.
 */
import { ChoiceField, DeleteButton, Field, FieldRow, Panel, SaveButtons } from '@/components/ui';
import { useRemove } from '@/lib/data/documents/useRemove';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { maskDateBR } from '@/lib/format/dates';
import { goalSaved } from '@/lib/pessoal/goals';
import { formOf, newForm, readGoalForm } from '@/lib/pessoal/metas/goalForm';
import { GOAL_AREAS } from '@/lib/pessoal/metas/goalList';
import type { FinGoal, Scope } from '@/lib/pessoal/records';
import { goals } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  goal?: FinGoal;
  /** The area in which a new goal begins. */
  area: Scope;
  onClose: () => void;
};

/** The form of one goal; without `goal`, of a new one. */
export function GoalPanel({ goal, area, onClose }: Props) {
  const { save } = goals.use();
  const remove = useRemove(goals);
  const { show } = useToast();
  const { id, form, choice, field, submit } = useRecordForm(goal, formOf, newForm(area), readGoalForm);

  const keep = () =>
    submit((typed) => {
      // The form knows nothing of deposits, so they are taken from the goal; otherwise an edit
      // would hand over a record without them. A new goal starts with an empty list.
      const { deposits } = goal ?? { deposits: [] };
      // `done` is worked out anew at each save, because the target may have changed. With 500
      // saved, a target of 500 is reached; raised to 800, the goal is open again.
      save({ ...typed, id, deposits, done: goalSaved({ deposits }) >= typed.target });
      onClose();
      show('Meta salva.');
    });
  // Reached only from the delete button, which is shown only for an existing goal.
  const drop = () => {
    remove(id, 'Meta excluída.');
    onClose();
  };

  return (
    <Panel title={goal ? 'Editar meta' : 'Nova meta'}>
      <ChoiceField {...choice('scope')} label="Área da meta" options={GOAL_AREAS} />
      <Field
        {...field('name')}
        label="Nome"
        placeholder={
          form.scope === 'negocio' ? 'Ex.: Capital de giro, equipamento novo' : 'Ex.: Reserva de emergência'
        }
        maxLength={80}
        autoFocus={!goal}
      />
      <FieldRow style={{ alignItems: 'flex-start' }}>
        <Field {...field('target')} label="Valor alvo (R$)" placeholder="0,00" keyboardType="decimal-pad" />
        <Field
          {...field('deadline', maskDateBR)}
          label="Prazo (opcional)"
          placeholder="DD/MM/AAAA"
          keyboardType="number-pad"
        />
      </FieldRow>
      <SaveButtons label="Salvar meta" onSave={keep} onCancel={onClose} />
      {goal && <DeleteButton label="Excluir meta" onPress={drop} />}
    </Panel>
  );
}
