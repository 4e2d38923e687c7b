import { createBreath } from '@/lib/data/breath';

import type { ImportContext, PreviewLine, StatementLine } from '../records';

/** Each line of a statement as it would be written. It takes a moment: between its steps it awaits `breath`. */
export async function buildPreview(
  rows: readonly StatementLine[],
  { scope }: ImportContext,
  breath: () => Promise<void> = createBreath(),
): Promise<PreviewLine[]> {
  await breath();
  return rows.map((row, i) => ({
    i,
    row,
    type: row.amount > 0 ? 'receita' : 'despesa',
    category: 'Outros',
    scope,
    include: true,
  }));
}
