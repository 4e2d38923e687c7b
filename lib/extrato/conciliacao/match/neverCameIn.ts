import { PROLABORE } from '@/lib/pessoal/categories';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportContext, PreviewLine } from '../records';

/**
 * What the person took home of the business and typed at this account, though the days of its statement show nothing: the
 * money was there all along, and is an income of the household without an account.
 */
export function neverCameIn(
  lines: readonly PreviewLine[],
  { txs, accountId }: Pick<ImportContext, 'txs' | 'accountId'>,
): FinTransaction[] {
  if (!accountId) return [];
  const shown = new Set(lines.flatMap(({ like, match }) => [like?.id, ...(match?.ids ?? [])]));
  const days = lines.map(({ row }) => row.date).sort();
  const isMeant = ({ type, category, importId, matchRef, ...entry }: FinTransaction) =>
    type === 'receita' &&
    category === PROLABORE &&
    entry.accountId === accountId &&
    !importId &&
    !matchRef &&
    entry.date >= days[0]! &&
    entry.date <= days.at(-1)!;
  return txs.filter((entry) => isMeant(entry) && !shown.has(entry.id));
}
