/*
 * Makes, edits, pauses and deletes a rule in a sheet that its parent opens by id. The rule is
 * looked up in the store from `open`, and `useRecordForm` holds what is typed for it or for a
 * blank one. `ofLines` narrows the sheet to rules for statement lines: the choice of kind goes
 * away, and the reader, the wording and the order of the categories change. Save, pause, delete
 * and cancel all end in `close`, which resets the form before it tells the parent.
 */
import {
  Button,
  ChoiceField,
  DeleteButton,
  ErrorText,
  Field,
  Row,
  SaveButtons,
  Sheet,
  T,
  TextLink,
} from '@/components/ui';
import { useRemove } from '@/lib/data/documents/useRemove';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { maskAmount } from '@/lib/format/money';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import { formOf, newForm, ofKind, readLineRule, readRuleForm } from '@/lib/pessoal/automacoes/ruleForm';
import { rules } from '@/lib/pessoal/automacoes/stores';
import { CAT_DESPESA, CAT_RECEITA } from '@/lib/pessoal/categories';
import { SCOPES } from '@/lib/pessoal/records';
import { goals } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  /** The id of a rule, or "nova" for one that is made; null closes the sheet. */
  open: string | null;
  /** Whether it is for lines of a statement: those only get a category. */
  ofLines: boolean;
  /**
   * The parent has to set `open` back to null here, as the sheet does not hide itself.
   */
  onClose: () => void;
};

/** The form of one rule. */
export function RuleSheet({ open, ofLines, onClose }: Props) {
  const { items, save, update } = rules.use();
  const remove = useRemove(rules);
  const { items: allGoals } = goals.use();
  const { show } = useToast();
  const { sp } = useTheme();
  // Undefined for "nova", and also for an id that is not in the store. The sheet shows only for
  // "nova" or a rule that was found, so it does not open on an unknown id.
  const rule = items.find(({ id }) => id === open);
  // For statement lines a new rule starts with no category and with the scope "negocio", in place
  // of what `newForm` gives. These come last in the spread so that they win.
  const blank = { ...newForm(allGoals), ...(ofLines && { category: '', scope: 'negocio' as const }) };
  // The reader follows `ofLines` too, so the two uses can ask for different things before a rule
  // counts as complete.
  const state = useRecordForm(rule, formOf, blank, ofLines ? readLineRule : readRuleForm);
  const { id, form, value, choice, type, field, errors } = state;
  // A goal that is done is offered only if this rule already points to it, so that an old rule
  // still shows its goal. Inside the filter `id` is the goal's, not the form's.
  const offered = allGoals.filter(({ id, done }) => !done || id === rule?.goalId);
  // Only the order differs: income first for statement lines, expenses first otherwise. The
  // options pass through a Set, so a name found in both lists is offered once, at its first place.
  const categories = ofLines ? [...CAT_RECEITA, ...CAT_DESPESA] : [...CAT_DESPESA, ...CAT_RECEITA];

  // RulesPanel keeps this component mounted while the sheet is shut, so typed text would not go
  // away by itself. Each way out therefore runs through here, the link to the goals included.
  const close = () => {
    state.reset();
    onClose();
  };
  const keep = () =>
    state.submit((typed) => {
      // The order of the spreads matters. A new rule gets `enabled: true`; an existing one
      // overrides that with its own value, so a paused rule stays paused after an edit. Typed
      // fields then replace the old ones, and the id comes last. For example, a paused rule for
      // "Uber" changed to "Táxi" is saved with "Táxi" and `enabled: false`.
      save({ enabled: true, ...rule, ...typed, id });
      close();
      show('Regra salva.');
    });
  // Pausing also closes the sheet, and `enabled` is the stored value from the rule passed in, so
  // one press flips it once.
  const turn = ({ id, enabled }: AutoRule) => {
    // What was typed goes along, unless something is missing in it.
    update(id, { ...value, enabled: !enabled });
    close();
  };
  // `id` is the form's, which for an existing rule is the record being edited; the button is drawn
  // only when there is such a rule.
  const drop = () => {
    remove(id, ofLines ? 'Regra apagada.' : 'Regra excluída.');
    close();
  };

  // The error for the category is put in the footer, next to the save buttons, where it shows
  // however far the fields are scrolled.
  return (
    <Sheet
      visible={open === 'nova' || !!rule}
      title={rule ? 'Editar regra' : 'Nova regra'}
      onClose={close}
      footer={
        <>
          <ErrorText text={errors.category ?? ''} />
          <SaveButtons label={ofLines ? 'Salvar' : 'Salvar regra'} onSave={keep} onCancel={close} />
          {rule && (
            <Row style={{ marginTop: sp(10) }}>
              <Button
                small
                variant="secondary"
                label={rule.enabled ? 'Pausar' : 'Ativar'}
                onPress={() => turn(rule)}
              />
              <DeleteButton small label={ofLines ? 'Apagar' : 'Excluir'} onPress={drop} />
            </Row>
          )}
        </>
      }
    >
      {!ofLines && (
        <ChoiceField
          label="Tipo"
          options={KINDS}
          value={form.kind}
          onChange={(kind) => type((now) => ofKind(kind, now))}
        />
      )}
      {form.kind === 'categoria' ? (
        <>
          <Field {...field('match')} {...(ofLines ? LINE_WORD : WORD)} />
          <ChoiceField {...choice('scope')} label={ofLines ? 'Escopo' : 'É do'} options={SCOPES} />
          <ChoiceField
            {...choice('category')}
            label={ofLines ? 'Categoria' : 'Usar a categoria'}
            options={[...new Set(categories)].map((name) => [name, name])}
          />
        </>
      ) : (
        <>
          {offered.length > 0 ? (
            <ChoiceField
              {...choice('goalId')}
              label="Guardar na meta"
              options={offered.map(({ id, name, done }) => [id, done ? `${name} · Meta concluída` : name])}
            />
          ) : (
            <TextLink to="/pessoal/metas" onLeave={close}>
              Crie uma meta primeiro em Pessoal › Metas.
            </TextLink>
          )}
          <Field
            {...field('pct', maskAmount)}
            label="Porcentagem (%)"
            placeholder="10"
            keyboardType="decimal-pad"
          />
          <ChoiceField
            {...choice('category')}
            label="De qual receita"
            options={[['', 'Qualquer receita'], ...CAT_RECEITA.map((name) => [name, name] as const)]}
          />
          <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
            Vale para receitas que você lança, não para “Recebi” nem para o extrato.
          </T>
        </>
      )}
    </Sheet>
  );
}

const KINDS = [
  ['categoria', 'Categorizar pela descrição'],
  ['guardar', 'Guardar % das receitas'],
] as const;
/**
 * Spread into the word field as a whole, so its label, example and limits change together with
 * `ofLines`.
 */
const WORD = { label: 'Se a descrição contém', placeholder: 'Ex.: Uber, iFood, Netflix', maxLength: 40 };
const LINE_WORD = {
  label: 'Se a descrição tiver',
  placeholder: 'ex.: atacadao, posto, fulano',
  autoCapitalize: 'none',
} as const;
