import type { Account } from '@/lib/data/account';
import type { createBreath } from '@/lib/data/breath';
import { after } from '@/lib/data/clock';
import { writeDocuments, type Unsent } from '@/lib/data/documents/documents';
import { inPieces } from '@/lib/data/inPieces';
import type { Statements } from '@/native/sqlQueue';

import type { RestoreMode } from './backupFile';
import { restoreDocs, type Doc } from './restoreDocs';

const PIECE = 1000;

/**
 * Puts the documents of a backup into their list. To every other device it looks like changes and deletions made now:
 * so the backup holds, whatever they had. Gives the ids of those removed.
 */
export async function restoreList(
  tx: Statements,
  { clock }: Pick<Account, 'clock'>,
  store: string,
  incoming: Doc[],
  mode: RestoreMode,
  breath: ReturnType<typeof createBreath>,
): Promise<string[]> {
  const rows = <Row>(what: string) => tx.all<Row>(`select ${what} store = ?`, [store]);
  const current = await rows<{ id: string; updatedAt: number }>(
    'id, updated_at as updatedAt from documents where',
  );
  const deletions = await rows<{ id: string; at: number }>('id, at from deletions where');
  const marks = await rows<{ id: string; at: number; state: string | null }>(
    'id, at, state from unsent where',
  );
  const unsent = new Map(marks.map(({ id, state, at }) => [id, { ...readMark(state), at }]));
  const changedAt = new Map([
    ...deletions.map(({ id, at }) => [id, at] as const),
    ...current.map(({ id, updatedAt }) => [id, updatedAt] as const),
    ...marks.map(({ id, at }) => [id, at] as const),
  ]);

  const now = clock();
  const change = (id: string) => {
    const last = changedAt.get(id);
    const at = after(last, now);
    return { id, at, unsent: { ...(unsent.get(id) ?? { base: last || -1 }), at } };
  };
  const { taken, removed } = restoreDocs(current, incoming, mode);
  const changes = [
    ...removed.map((id) => {
      const { at, ...mark } = change(id);
      return { ...mark, document: null, deletedAt: at, toEnd: false };
    }),
    ...taken.map((given) => {
      const { at, ...mark } = change(given.id);
      const document = { createdAt: at, ...given, updatedAt: at };
      // The order of the backup, where nothing else stays.
      return { ...mark, document, deletedAt: undefined, toEnd: mode === 'replace' };
    }),
  ];
  for (const piece of inPieces(changes, PIECE)) {
    await writeDocuments(tx, store, piece);
    await breath();
  }
  return removed;
}

const readMark = (state: string | null): Omit<Unsent, 'at'> => ({
  base: -1,
  ...(JSON.parse(state ?? '{}') as Partial<Unsent>),
});
