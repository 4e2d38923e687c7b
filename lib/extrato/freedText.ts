import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';

/**
 * The lines of statements that stand for something else, and those whose record is gone. Their ids are one text, which is
 * quickly compared after each change of any record.
 */
export interface Lines {
  linked: string;
  freed: string;
}

export function linesOf({ txs }: Pick<MoneyRecords, 'txs'>): Lines {
  const incomes = txs.filter(({ importId, type }) => importId && type === 'receita');
  return {
    linked: incomes.flatMap(({ id, matchRef }) => (matchRef ? id : [])).join(' '),
    // Without a category, unlike all that an import writes.
    freed: incomes.flatMap(({ id, matchRef, category }) => (matchRef || category ? [] : id)).join(' '),
  };
}

/** What the person should know when what a line had settled goes. */
export function freedText(before: Lines, { freed }: Lines): string | null {
  if (freed === before.freed) return null;
  const linked = new Set(before.linked.split(' '));
  const count = freed.split(' ').filter((id) => id && linked.has(id)).length;
  if (count === 0) return null;
  return count === 1
    ? 'Um recebimento do extrato voltou para as pendências.'
    : `${count} recebimentos do extrato voltaram para as pendências.`;
}
