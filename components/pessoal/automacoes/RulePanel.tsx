/*
 * Edits a rule, or makes one, of either of two kinds: one gives a category to entries whose
 * description contains a word, the other sets aside a percentage of income for a goal. `useForm`
 * starts from the rule or from a blank form and holds what is typed, and the chosen kind decides
 * which fields are drawn. On submit the typed values, read by `readRuleForm`, go to the rules
 * store, and then the toast is shown and the panel closes.
 */
import { useState } from 'react';

import { ChoiceField, Field, Panel, SaveButtons, T } from '@/components/ui';
import { uid } from '@/lib/data/ids';
import { useForm } from '@/lib/form/useForm';
import { maskAmount } from '@/lib/format/money';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import { formOf, newForm, ofKind, readRuleForm, RULE_CATEGORIES } from '@/lib/pessoal/automacoes/ruleForm';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { CAT_RECEITA } from '@/lib/pessoal/categories';
import { SCOPES } from '@/lib/pessoal/records';
import { goals } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * The first of each pair is the value held in `form.kind`, which the panel compares to pick its
 * fields; the second is only the label.
 */
const KINDS = [
  ['categoria', 'Categorizar pela descrição'],
  ['guardar', 'Guardar % das receitas'],
] as const;

/** The form of one rule; without `rule`, of a new one. */
export function RulePanel({ rule, onClose }: { rule?: AutoRule; onClose: () => void }) {
  const { save } = rules.use();
  const { items } = goals.use();
  const { show } = useToast();
  const { sp } = useTheme();
  // Given once, so that two taps make one rule.
  const [newId] = useState(uid);
  const { form, type, field, saving, submit } = useForm(rule ? formOf(rule) : newForm(items), readRuleForm);
  // Goals that are done are left out, except the one this rule already saves to, which would
  // otherwise be missing from its own choices. With goal A done and goal B not, a rule on A is
  // offered both, and a new rule only B.
  const offered = items.filter(({ id, done }) => !done || id === rule?.goalId);
  const keep = () =>
    submit((typed) => {
      // The id comes after the typed fields so that it wins over them: an edited rule is saved
      // under its own id, a new one under `newId`.
      save({ ...typed, id: rule?.id ?? newId, enabled: true });
      show('Regra salva.');
      onClose();
    });

  // A change of kind goes through `ofKind` with the form as it is now, instead of setting `kind`
  // alone. The two halves share `form.category` but offer different lists for it: RULE_CATEGORIES
  // in one, the income categories plus an empty value for any income in the other.
  return (
    <Panel title={rule ? 'Editar regra' : 'Nova regra'}>
      <ChoiceField
        label="Tipo"
        options={KINDS}
        value={form.kind}
        onChange={(kind) => type((now) => ofKind(kind, now))}
      />
      {form.kind === 'categoria' ? (
        <>
          <Field
            {...field('match')}
            label="Se a descrição contém"
            placeholder="Ex.: Uber, iFood, Netflix"
            maxLength={40}
          />
          <ChoiceField
            label="Usar a categoria"
            options={RULE_CATEGORIES.map((name) => [name, name])}
            value={form.category}
            onChange={(category) => type({ category })}
          />
          <ChoiceField
            label="É do"
            options={SCOPES}
            value={form.scope}
            onChange={(scope) => type({ scope })}
          />
        </>
      ) : (
        <>
          {offered.length > 0 ? (
            <ChoiceField
              label="Guardar na meta"
              options={offered.map(({ id, name, done }) => [id, done ? `${name} · Meta concluída` : name])}
              value={form.goalId}
              onChange={(goalId) => type({ goalId })}
            />
          ) : (
            <T tone="muted" style={{ marginBottom: sp(14) }}>
              Crie uma meta primeiro em Pessoal › Metas.
            </T>
          )}
          <Field
            {...field('pct', maskAmount)}
            label="Porcentagem (%)"
            placeholder="10"
            keyboardType="decimal-pad"
          />
          <ChoiceField
            label="De qual receita"
            options={[['', 'Qualquer receita'], ...CAT_RECEITA.map((name) => [name, name] as const)]}
            value={form.category}
            onChange={(category) => type({ category })}
          />
        </>
      )}
      <SaveButtons label="Salvar regra" saving={saving} onSave={() => void keep()} onCancel={onClose} />
    </Panel>
  );
}
