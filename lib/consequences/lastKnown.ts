import { CLASS_GROUPS } from '@/lib/agenda/turmas/rows';
import { PACKAGES } from '@/lib/clientes/pacotes/rows';
import { CLUB_MEMBERS } from '@/lib/cobrancas/clube/rows';
import { GIFT_CARDS } from '@/lib/cobrancas/vales/rows';
import { groupBy } from '@/lib/data/groupBy';
import { MEDIA } from '@/lib/data/media/rows';
import type { Stamped } from '@/lib/data/records';
import { KINDS } from '@/lib/data/records/rows';
import type { Unsent } from '@/lib/data/sync/unsent';
import { SALES } from '@/lib/loja/rows';
import { EXPENSES } from '@/lib/negocio/rows';
import { BILLS, GOALS, TXS } from '@/lib/pessoal/rows';
import type { Sql } from '@/native/sqlQueue';

import type { Lists } from './records';

const STORES: Record<keyof Lists, { key: string }> = {
  ...KINDS,
  packages: PACKAGES,
  club: CLUB_MEMBERS,
  gifts: GIFT_CARDS,
  sales: SALES,
  txs: TXS,
  expenses: EXPENSES,
  bills: BILLS,
  goals: GOALS,
  classGroups: CLASS_GROUPS,
  media: MEDIA,
};

/** Gives the records as this device and the backend last had them alike. */
export type LastKnown = (lists: Lists) => Lists;

/**
 * What was done here without a network before the app was closed is still new to all others. To be called when the app
 * opens, before its first sync sends it.
 */
export async function lastKnown(sql: Sql): Promise<LastKnown> {
  const rows = await sql.all<{ store: string; id: string; state: string }>(
    'select store, id, state from unsent',
  );
  const marks = groupBy(rows, ({ store }) => store);
  return (lists) => {
    const changed = Object.entries(STORES).flatMap(([name, { key }]) => {
      const own = marks.get(key);
      return own ? [[name, before(lists[name as keyof Lists], own)]] : [];
    });
    return { ...lists, ...Object.fromEntries(changed) };
  };
}

function before(records: readonly Stamped[], marks: { id: string; state: string }[]): Stamped[] {
  const left = new Map(marks.map(({ id, state }) => [id, JSON.parse(state) as Unsent]));
  const known = records.flatMap((record) => {
    const { lost, base, was } = left.get(record.id) ?? { lost: true };
    left.delete(record.id);
    if (lost) return record;
    return base > 0 ? { ...record, ...was, updatedAt: base } : [];
  });
  // Of what was deleted, the mark keeps all.
  const deleted = [...left.values()].flatMap(({ base, was }) =>
    base > 0 && was ? (was as unknown as Stamped) : [],
  );
  return [...known, ...deleted];
}
