/*
 * Wraps the saving and removing of expenses so that each ends in a toast, with a way to undo a
 * removal.
 */
import type { DocumentOperations, Draft } from '@/lib/data/documents/documentOperations';
import type { Toasts } from '@/lib/toast/useToast';

import type { Expense } from './records';

export interface ExpenseOperations {
  saveExpense(expense: Draft<Expense>): Expense;
  /** `andBack` belongs to its "Desfazer". */
  removeExpense(id: string, andBack?: () => void): void;
}

/** Both tell the person what was done. */
export const expenseOperations = (
  expenses: DocumentOperations<Expense>,
  show: Toasts['show'],
): ExpenseOperations => ({
  saveExpense(expense) {
    // Has to be asked before saving: afterwards the id would be in the list either way, and a new
    // expense would be announced as updated.
    const isThere = expenses.current().some(({ id }) => id === expense.id);
    const saved = expenses.save(expense);
    show(isThere ? 'Despesa atualizada.' : 'Despesa registrada.');
    return saved;
  },
  removeExpense(id, andBack) {
    const removed = expenses.remove(id);
    // Offered only when something was removed, so there is a record to restore. The expense
    // returns first, then the caller's own step runs.
    const undo = () => {
      expenses.restore(removed!);
      andBack?.();
    };
    if (removed) show('Despesa excluída.', { undo });
  },
});
