/*
 * Makes, changes, pauses or deletes one category rule. `open` decides which: an id found in the
 * store edits that rule, "nova" starts an empty one. What is typed lives in `useForm` until it is
 * saved, and each way out goes through `close`, which clears the form before the parent is told.
 */
import { useState } from 'react';

import { Button, ChoiceField, DeleteButton, ErrorText, Field, Row, Sheet } from '@/components/ui';
import { uid } from '@/lib/data/ids';
import { CATEGORIES, formOf, readCategoryRule } from '@/lib/extrato/categoryRule';
import { useForm } from '@/lib/form/useForm';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { SCOPES } from '@/lib/pessoal/records';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  /** The id of a rule, or "nova" for one that is made; null closes the sheet. */
  open: string | null;
  onClose: () => void;
};

/** The form of one rule. */
export function RuleSheet({ open, onClose }: Props) {
  const { items, save, update, remove } = rules.use();
  const { show } = useToast();
  const { sp } = useTheme();
  // Stays undefined for "nova", and also for an id that is no longer in the store; in that last
  // case the sheet is not visible.
  const rule = items.find(({ id }) => id === open);
  // Given before it is saved, so that two taps make one rule.
  const [newId, setNewId] = useState(uid);
  const { form, value, type, field, errors, saving, submit, reset } = useForm(formOf(rule), readCategoryRule);

  // The fresh id matters after a save: with the old one, the next new rule would carry the id of
  // the rule just made.
  const close = () => {
    reset();
    setNewId(uid());
    onClose();
  };
  const keep = () =>
    submit((typed) => {
      // A found rule gets only the typed fields, so its switch keeps its state. A new one needs
      // the rest as well: it starts enabled, with no goal and no percentage.
      if (rule) update(rule.id, typed);
      else save({ ...typed, id: newId, kind: 'categoria', goalId: null, pct: null, enabled: true });
      close();
      show('Regra salva.');
    });
  // If the form can be read, what was typed is saved together with the switch, so pausing does not
  // throw away an edit. `enabled` comes last in order to win over the spread, and spreading a
  // missing value adds nothing.
  const turn = ({ id, enabled }: AutoRule) => {
    // Without its word a rule would be of no use, or one for everything: then only the switch is turned.
    update(id, { ...(value && form), enabled: !enabled });
    close();
  };
  const drop = ({ id }: AutoRule) => {
    remove(id);
    close();
    show('Regra apagada.');
  };

  // The error for the category stands in the footer because its choice field is given none; the
  // one for the word goes with `field('match')`. Pausing and deleting are offered only for a rule
  // that exists.
  return (
    <Sheet
      visible={open === 'nova' || !!rule}
      title={rule ? 'Editar regra' : 'Nova regra'}
      onClose={close}
      footer={
        <>
          <ErrorText text={errors.category ?? ''} />
          <Button icon="checkmark" label="Salvar" loading={saving} onPress={() => void keep()} />
          {rule && (
            <Row style={{ marginTop: sp(10) }}>
              <Button
                small
                variant="secondary"
                label={rule.enabled ? 'Pausar' : 'Ativar'}
                onPress={() => turn(rule)}
              />
              <DeleteButton small label="Apagar" onPress={() => drop(rule)} />
            </Row>
          )}
        </>
      }
    >
      <Field
        {...field('match')}
        label="Se a descrição tiver"
        placeholder="ex.: atacadao, posto, fulano"
        autoCapitalize="none"
      />
      <ChoiceField label="Escopo" options={SCOPES} value={form.scope} onChange={(scope) => type({ scope })} />
      <ChoiceField
        label="Categoria"
        options={CATEGORIES.map((name) => [name, name])}
        value={form.category}
        onChange={(category) => type({ category })}
      />
    </Sheet>
  );
}
