/*
 * Draws the entry screen and joins two hooks behind it: one holds the form and stores it, the
 * other guesses category and owner from the description. The form hook runs first, because the
 * guesser writes its findings back through that hook's `type`. Saving sends the typed fields
 * through `submit` to `store`, shows the text it gives, then leaves; deleting removes first,
 * leaves, and offers the way back in the toast. What is on the screen depends on the type of
 * entry, on whether one is edited, and on `notaOf`, which hides the type and money choices.
 */
import { ToldRow } from '@/components/extrato/ToldRow';
import { backOr } from '@/components/home/backOr';
import { Chip, ChoiceField, Choices, DeleteButton, Field, Row, SaveBar, Screen, T } from '@/components/ui';
import { maskDateBR } from '@/lib/format/dates';
import { isOnCard, type EntryPrefill } from '@/lib/pessoal/lancamento/entryForm';
import { removedText } from '@/lib/pessoal/lancamento/savedText';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { SCOPES, type FinTransaction, type Scope } from '@/lib/pessoal/records';
import { txs } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { CategorySection } from './CategorySection';
import { NotaSection } from './NotaSection';
import { SourceSection } from './SourceSection';
import { useCategoryGuess } from './useCategoryGuess';
import { useEntryForm, type EntryFormState } from './useEntryForm';

const TYPES = [
  ['despesa', 'Despesa'],
  ['receita', 'Receita'],
  ['transferencia', 'Transferência'],
] as const;

/** The screen on which an entry is made, changed or deleted. */
export function EntryForm({ id, prefill }: { id: string; prefill: EntryPrefill }) {
  const entry = useEntryForm(id, prefill);
  const { form, type, field, errors, edited, meant } = entry;
  // A category that came with the prefill counts as already picked, so typing a description does
  // not replace it. With `prefill.dito` set it stays open to guessing.
  const category = useCategoryGuess(entry, !!prefill.cat && !prefill.dito);
  const { show } = useToast();
  const { sp } = useTheme();
  const isTransfer = form.type === 'transferencia';
  const isIncome = form.type === 'receita';
  const cardName = entry.cards.find(([card]) => card === form.cardId)?.[1];
  // `store` is awaited before `leave`, so the form stays open if storing throws. The pair that
  // `store` resolves to is spread into `show`: the text first, then the options, which may hold an
  // undo. `category.isPicked` goes along so that a category the person chose is kept on saving.
  const save = () =>
    entry.submit(async (typed) => {
      show(...(await entry.store(typed, category.isPicked)));
      leave();
    });

  return (
    <Screen
      title={edited ? 'Editar lançamento' : 'Novo lançamento'}
      subtitle={prefill.cartao && isOnCard(form, edited) ? `Compra no cartão · ${cardName}` : undefined}
      back
      bottomPad={24}
      fab={<SaveBar error={errors.accountId ?? errors.toAccountId ?? errors.cardId} onSave={save} />}
    >
      {!edited && prefill.sugestao && !form.notaOf && (
        <T size={14} weight="600" tone="accent" style={{ marginBottom: sp(14) }}>
          {prefill.sugestao === 'nota' ? FROM_INVOICE : FROM_SHARED}
        </T>
      )}
      {isIncome && (form.notaOf || prefill.sugestao === 'nota') && <NotaSection form={form} type={type} />}
      {!form.notaOf && (
        <Row style={{ marginBottom: sp(14) }}>
          <Choices options={TYPES} value={form.type} onChange={category.chooseType} />
        </Row>
      )}
      <Field
        {...field('amount')}
        label="Valor (R$)"
        placeholder="0,00"
        keyboardType="decimal-pad"
        autoFocus={!edited}
      />
      <Field
        {...field('description')}
        onChangeText={category.describe}
        label="Descrição"
        placeholder={isIncome ? 'Ex.: Pró-labore de outubro' : 'Ex.: Mercado do mês'}
        maxLength={140}
      />
      <ToldRow meant={meant} />
      <Field {...field('date', maskDateBR)} label="Data" placeholder="DD/MM/AAAA" keyboardType="number-pad" />
      {!isTransfer && !meant?.isOn && (
        <CategorySection form={form} guess={category.guess} onPick={category.pick} />
      )}
      {!form.notaOf && <MoneySection {...entry} chooseScope={category.chooseScope} />}
      <Field {...field('note')} label="Observação" maxLength={300} multiline />
      {edited && <DeleteEntry entry={edited} />}
    </Screen>
  );
}

/** Which way the money goes, and whose it is. An invoice alone moves none. */
function MoneySection(entry: EntryFormState & { chooseScope: (scope: Scope) => void }) {
  // The owner choice is hidden for a transfer and while `meant.isOn`, the same condition under
  // which the screen drops the category. The paid chip is hidden for a transfer and a card
  // purchase, and hiding it leaves `form.paid` untouched. For income it reads "Recebido" or
  // "Pendente", for an expense "Pago" or "Pendente".
  const { form, type, edited, meant, chooseScope } = entry;
  const { sp } = useTheme();
  const isIncome = form.type === 'receita';
  const isTransfer = form.type === 'transferencia';
  return (
    <>
      <SourceSection {...entry} />
      {!isTransfer && !meant?.isOn && (
        <ChoiceField label="É do" options={SCOPES} value={form.scope} onChange={chooseScope} />
      )}
      {!isTransfer && !isOnCard(form, edited) && (
        <Row style={{ marginBottom: sp(14) }}>
          <Chip
            label={form.paid ? (isIncome ? 'Recebido' : 'Pago') : 'Pendente'}
            selected={form.paid}
            onPress={() => type({ paid: !form.paid })}
          />
        </Row>
      )}
    </>
  );
}

/**
 * Shown when `prefill.sugestao` is 'nota'; another suggestion gets the text below. Both constants
 * stand after the component that uses them, which works because they are read on render, once the
 * module has loaded.
 */
const FROM_INVOICE =
  'Nota fiscal emitida: entra como receita do negócio (conta no limite do MEI e na declaração anual).';
const FROM_SHARED = 'Sugestão do que você compartilhou. Confira o valor e a categoria antes de salvar.';

const leave = () => backOr('/pessoal');

function DeleteEntry({ entry }: { entry: FinTransaction }) {
  const { current } = txs.use();
  const { removeTx } = usePessoal();
  const { show } = useToast();
  // The undo has to be taken from `removeTx` and kept for the toast, which outlives this screen.
  // `current()` is called after the removal, so the text is worked out from the entries as they
  // stand then, not as they were at the last render.
  const drop = () => {
    const undo = removeTx(entry.id);
    leave();
    show(removedText(entry, current()), { undo });
  };
  return <DeleteButton label="Excluir lançamento" onPress={drop} />;
}
