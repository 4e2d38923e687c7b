import type { Account } from '@/lib/data/account';
import { piecemeal } from '@/lib/data/breath';
import { TABLES, type RecordOf, type Table } from '@/lib/data/records';
import { recordsIn } from '@/lib/data/records/recordsIn';
import { KINDS } from '@/lib/data/records/rows';
import type { Statements } from '@/native/sqlQueue';

import type { BackupFile, RestoreMode } from './backupFile';
import { restoreDocs } from './restoreDocs';

/** Puts clients and visits of a backup into their tables. What changes is sent as changed now. */
export async function restoreRecords(
  tx: Statements,
  { clock }: Pick<Account, 'clock'>,
  backup: Pick<BackupFile, Table>,
  mode: RestoreMode,
): Promise<void> {
  const records = recordsIn(tx, clock, { clients: new Map(), appointments: new Map() });
  for (const table of TABLES) await restore(table, backup[table]);

  async function restore<T extends Table>(table: T, given: RecordOf[T][]): Promise<void> {
    const here = await tx.all<{ id: string; updatedAt: number }>(
      `select id, coalesce(updated_at, 0) as updatedAt from ${table}`,
    );
    const { taken, removed } = restoreDocs(here, given, mode);
    await piecemeal(removed, (ids) => records.remove(table, ids));
    await piecemeal(taken, async (piece) => {
      const known = await records.read(
        table,
        piece.map(({ id }) => id),
      );
      await records.take(
        table,
        piece.map((record) => withOwnLinks(table, record, known.get(record.id)?.record)),
        mode === 'merge',
      );
    });
  }
}

/** A link leads to the account that made it, and to its Pix key. This one's own stay, or come with the next sync. */
function withOwnLinks<T extends Table>(table: T, given: RecordOf[T], here?: RecordOf[T] | null): RecordOf[T] {
  const keys = (KINDS[table].pageKeys ?? []) as (keyof RecordOf[T])[];
  return { ...given, ...Object.fromEntries(keys.map((key) => [key, here?.[key]])) };
}
