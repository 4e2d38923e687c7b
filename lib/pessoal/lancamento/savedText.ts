import { withoutInstallment } from '@/lib/extrato/leitura/installment';
import { brl } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';

import { budgetCrossing, budgetUsage } from '../budgets';
import type { FinBudget, FinTransaction } from '../records';

/**
 * What to say once a new entry is saved: that it takes its category to a limit, or only that it is done. `saved` are its
 * parts, `before` all entries as they were.
 */
export function savedText(saved: FinTransaction[], before: FinTransaction[], budgets: FinBudget[]): string {
  const [first] = saved;
  const budget = budgets.find(({ category }) => category === first?.category);
  if (first && budget && first.type === 'despesa' && first.scope === 'pessoal') {
    const [use] = budgetUsage([budget], before, monthOf(first.date));
    const spent = use?.spent ?? 0;
    const crossing = budgetCrossing(spent, first.amount, budget.amount);
    const amounts = `${brl(spent + first.amount)} de ${brl(budget.amount)}`;
    if (crossing === 100) return `Lançado. ${budget.category} passou do orçamento do mês (${amounts}).`;
    if (crossing === 80) return `Lançado. ${budget.category} chegou a 80% do orçamento do mês.`;
  }
  return saved.length > 1 ? `Compra lançada em ${saved.length}x.` : 'Lançamento salvo.';
}

/** What to say once an entry is deleted: of one part of a purchase, that the others stay. */
export function removedText(gone: FinTransaction, entries: readonly FinTransaction[]): string {
  const { installment, cardId } = gone;
  if (!installment) return 'Lançamento excluído.';
  const [, count] = installment.split('/');
  const what = withoutInstallment(gone.description);
  const others = new Set(
    entries
      .filter((entry) => entry.cardId === cardId && entry.installment !== installment)
      .filter((entry) => withoutInstallment(entry.description) === what)
      .flatMap((entry) => (entry.installment?.endsWith(`/${count}`) ? entry.installment : [])),
  ).size;
  const left = others === 1 ? ' A outra continua.' : others > 1 ? ` As outras ${others} continuam.` : '';
  return `Parcela ${installment} excluída.${left}`;
}
