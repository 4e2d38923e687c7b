/*
 * Lays out the screen of one expense around the state of useExpenseForm, which the panels for
 * receipt and invoice read and change too. Reading a receipt is offered only for a new expense
 * that didn't come from a QR code. Photos are attached under `expenseId`, which exists before the
 * first save. Below the form stands either the deletion of a stored expense or the list of the
 * latest ones.
 */
import { useActions } from '@/components/agenda/ActionsProvider';
import { DateTimeInput } from '@/components/agenda/DateTimeInput';
import { PhotoSection } from '@/components/data/media/PhotoSection';
import { ToldRow } from '@/components/extrato/ToldRow';
import { backOr } from '@/components/home/backOr';
import { ChoiceField, DeleteButton, Field, InSight, Panel, SaveBar, Screen } from '@/components/ui';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import { FILLED } from '@/lib/negocio/expenseForm';
import { EXPENSE_CATEGORIES, type Expense } from '@/lib/negocio/records';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { txs } from '@/lib/pessoal/stores';

import { InvoicePanel } from './InvoicePanel';
import { LastExpenses } from './LastExpenses';
import { ReceiptPanel } from './ReceiptPanel';
import { useExpenseForm } from './useExpenseForm';

type Props = {
  id?: string;
  /** The QR code of its receipt, as it was scanned. */
  nfe?: string;
};

/** The screen on which an expense of the business is made, changed or deleted. */
export function ExpenseForm({ id, nfe }: Props) {
  const state = useExpenseForm(id, nfe);
  // `edited` is the stored expense, or empty for a new one; title, receipt panel and delete button
  // hang on it.
  const { form, choice, field, edited, expenseId } = state;
  const save = async () => {
    // The screen is left only when saving reports success; otherwise the form stays open with what
    // was typed.
    if (await state.save()) leave();
  };
  return (
    <Screen
      title={edited ? 'Editar despesa' : 'Nova despesa'}
      subtitle="Material, produtos, transporte…"
      back
      bottomPad={24}
      fab={<SaveBar label="Salvar despesa" onSave={save} />}
    >
      {!edited && !nfe && <ReceiptPanel state={state} />}
      <InSight news={form.status.startsWith(FILLED) ? form.status : null}>
        <Field {...field('value')} label="Valor (R$)" placeholder="0,00" keyboardType="decimal-pad" />
        <ChoiceField
          {...choice('category')}
          label="Categoria"
          options={EXPENSE_CATEGORIES.map((name) => [name, name])}
        />
        <Field
          {...field('description')}
          label="Descrição (opcional)"
          placeholder="Ex.: Tintas e descolorante"
        />
        <ToldRow meant={state.meant} />
        <DateTimeInput {...field('date')} kind="date" label="Data" />
      </InSight>
      <InvoicePanel state={state} />
      <Panel title="Recibo ou nota (foto ou PDF)">
        <PhotoSection
          ownerType="expense"
          ownerId={expenseId}
          kinds={['nota']}
          hint="Anexe a foto ou o PDF do recibo/nota fiscal. Fica guardado de forma privada na sua conta."
        />
      </Panel>
      {edited ? <DeleteExpense {...edited} /> : <LastExpenses />}
    </Screen>
  );
}

/**
 * Shared by saving and deleting, so both leave the screen the same way.
 */
const leave = () => backOr('/financeiro');

/**
 * Removes the expense together with the payments that were entered for it, after a confirmation.
 */
function DeleteExpense({ id, createdAt }: Expense) {
  const { removeExpense } = useExtras();
  const { removeTx } = usePessoal();
  const { current } = txs.use();
  const { confirm } = useActions();
  // A payment goes along only if it refers to this expense, wasn't imported from a statement, and
  // is no older than the expense. An entry that existed before and was merely linked later
  // therefore stays.
  const ask = () =>
    confirm('Excluir despesa?', 'Você poderá desfazer logo em seguida.', () => {
      // The payment of a bill that was only noted with it was none, either.
      const paid = current().filter(
        (entry) => entry.matchRef === `expense:${id}` && !entry.importId && entry.createdAt >= createdAt,
      );
      // Each removal returns its own undo. They are collected first and handed to `removeExpense`
      // as one callback, so that undoing the expense can bring its payments back as well.
      const opened = paid.map((payment) => removeTx(payment.id));
      removeExpense(id, () => opened.forEach((undo) => undo()));
      leave();
    });
  return <DeleteButton label="Excluir" onPress={ask} />;
}
