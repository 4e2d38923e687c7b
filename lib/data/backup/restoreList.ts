import type { Account } from '@/lib/data/account';
import { piecemeal } from '@/lib/data/breath';
import { after } from '@/lib/data/clock';
import { writeDocuments, type DocumentChange } from '@/lib/data/documents/documents';
import { readDocuments } from '@/lib/data/documents/readDocuments';
import type { Stamped } from '@/lib/data/records';
import { edited, isUnchanged } from '@/lib/data/sync/unsent';
import type { Statements } from '@/native/sqlQueue';

import type { RestoreMode } from './backupFile';
import { restoreDocs, type Doc } from './restoreDocs';

/**
 * Puts the documents of a backup into their list. To every other device it looks like changes and deletions made now;
 * what the backup has as it is here is none. Gives the ids of those removed.
 */
export async function restoreList(
  tx: Statements,
  { clock }: Pick<Account, 'clock'>,
  store: string,
  incoming: Doc[],
  mode: RestoreMode,
): Promise<string[]> {
  const known = await readDocuments<Stamped>(tx, store);
  const now = clock();
  // In the order of the backup, where nothing else stays.
  const toEnd = mode === 'replace';
  const change = (id: string, given: Doc | null): DocumentChange | [] => {
    const here = known.get(id) ?? { record: null, at: 0 };
    const at = after(here.at, now);
    const isSame = given && here.record && isUnchanged(here.record, given);
    if (isSame && !toEnd) return [];
    const copyOf = mode === 'merge' ? given?.updatedAt : undefined;
    const record = given && { createdAt: at, ...given, updatedAt: at };
    return { id, ...(isSame ? here : edited(here, { record, at, copyOf })), toEnd };
  };

  const current = [...known.values()].flatMap(({ record }) => record ?? []);
  const { taken, removed } = restoreDocs(current, incoming, mode);
  const changes = [
    ...removed.map((id) => change(id, null)),
    ...taken.map((given) => change(given.id, given)),
  ];
  await piecemeal(changes.flat(), (piece) => writeDocuments(tx, store, piece));
  return removed;
}
