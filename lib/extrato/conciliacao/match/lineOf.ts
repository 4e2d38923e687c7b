import type { FinTransaction } from '@/lib/pessoal/records';

/** An imported line as the statement had it. */
export const lineOf = (line: FinTransaction) => ({
  row: { ...line, amount: line.type === 'receita' ? line.amount : -line.amount, key: line.importId! },
  type: line.type,
  category: line.category ?? '',
});
