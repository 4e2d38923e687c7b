/*
 * Sets, changes or removes the monthly limit of one category in the `budgets` store. On saving,
 * the typed category decides between updating a stored limit and adding a new one, so the form for
 * a new limit can also end in an update. Saving and removing both finish with `onClose`.
 */
import { ChoiceField, DeleteButton, Field, Panel, SaveButtons } from '@/components/ui';
import { changesOf } from '@/lib/data/changesOf';
import { stableIds } from '@/lib/data/stableUuid';
import { useForm } from '@/lib/form/useForm';
import { categoriesFor, formOf, readBudgetForm } from '@/lib/pessoal/budgetForm';
import type { FinBudget } from '@/lib/pessoal/records';
import { budgets } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

/** The form of one category's limit; without `budget`, of a new one. */
export function BudgetPanel({ budget, onClose }: { budget?: FinBudget; onClose: () => void }) {
  // `items` serves the list of categories on the screen; `current()` is asked at the moment of
  // saving.
  const { items, current, save, update, remove } = budgets.use();
  const { show } = useToast();
  const { choice, field, submit } = useForm(formOf(budget), readBudgetForm);

  const keep = () =>
    submit((typed) => {
      // A new limit for a category that already has one changes that one. If "Lazer" is stored
      // with 200 and 300 is typed for it, the record keeps its id and no second limit appears.
      const stored = budget ?? current().find(({ category }) => category === typed.category);
      if (stored) update(stored.id, changesOf(typed, stored));
      // Two phones that set one for the same category have one limit, not two.
      else save({ ...typed, id: stableIds(current())(`limite|${typed.category}`) });
      onClose();
      show('Orçamento salvo.');
    });
  // Takes the id from the button, where `budget` is known to exist.
  const drop = (id: string) => {
    remove(id);
    onClose();
  };

  return (
    <Panel title={budget ? 'Editar limite' : 'Novo limite'}>
      <ChoiceField
        {...choice('category')}
        label="Categoria"
        options={categoriesFor(budget, items).map((name) => [name, name])}
      />
      <Field {...field('amount')} label="Limite por mês (R$)" placeholder="0,00" keyboardType="decimal-pad" />
      <SaveButtons label="Salvar limite" onSave={keep} onCancel={onClose} />
      {budget && <DeleteButton label="Remover limite" onPress={() => drop(budget.id)} />}
    </Panel>
  );
}
