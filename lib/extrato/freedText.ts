import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';

/** The lines of statements that stand for something else, and those whose record is gone, by id. */
export interface Lines {
  linked: string[];
  freed: string[];
}

export function linesOf({ txs }: Pick<MoneyRecords, 'txs'>): Lines {
  const incomes = txs.filter(({ importId, type }) => importId && type === 'receita');
  return {
    linked: incomes.flatMap(({ id, matchRef }) => (matchRef ? id : [])),
    // Without a category, unlike all that an import writes.
    freed: incomes.flatMap(({ id, matchRef, category }) => (matchRef || category ? [] : id)),
  };
}

/** What the person should know when what a line had settled goes. */
export function freedText(before: Lines, { freed }: Lines): string | null {
  const linked = new Set(before.linked);
  const count = freed.filter((id) => linked.has(id)).length;
  if (count === 0) return null;
  return count === 1
    ? 'Um recebimento do extrato voltou para as pendências.'
    : `${count} recebimentos do extrato voltaram para as pendências.`;
}
