import { contentOf, type DocumentKind } from '@/lib/data/documents/documentRows';
import type { Stamped } from '@/lib/data/records';
import { same } from '@/lib/data/same';

import { join } from './join';
import { difference, type Here } from './unsent';

/** What the backend has of a record. */
export interface There<T extends Stamped> {
  /** Null when it was deleted. */
  record: T | null;
  at: number;
  /** The times of the versions before it. */
  before?: number[] | undefined;
}

/** What becomes of a record when the backend's version of it is read: the same object when nothing does. */
export function meet<T extends Stamped>(kind: DocumentKind<T>, here: Here<T>, there: There<T>): Here<T> {
  const { record: mine, unsent } = here;
  const { record: theirs, at: version, before } = there;
  const taken = { record: theirs, at: version };
  // A deletion of what was never here is no change.
  if (!unsent) return version <= here.at || (!mine && !theirs) ? here : taken;
  if (version <= unsent.base) return here;

  const saysTheSame = (one: T, other: T | null) => other && same(kind.toRow(one), kind.toRow(other));
  const own = unsent.sent?.findLast(
    ({ at, was }) =>
      before?.includes(at) || (at === version && mine && saysTheSame({ ...mine, ...was }, theirs)),
  );
  if (own?.at === unsent.at || (!mine && !theirs)) return taken;

  // In the same millisecond, what was typed here stands.
  const isMineLater = unsent.at >= version;
  const was = own?.was ?? unsent.was;
  const keep = (record: T | null, at: number): Here<T> => {
    const since = theirs ? difference(theirs, record) : was;
    const mark = { at, base: version, ...(since && { was: since }), ...(unsent.lost && { lost: true }) };
    return { record: record && { ...record, updatedAt: at }, at, unsent: mark };
  };
  // Between a deletion and an edit the later one wins; and into what the backend has merely lost nothing was typed.
  if (!mine || !theirs || (unsent.lost && !was))
    return isMineLater ? keep(mine, Math.max(unsent.at, version + 1)) : taken;
  if (unsent.refused && !isMineLater) return taken;

  const versions = {
    mine: contentOf(kind, mine),
    theirs: contentOf(kind, theirs),
    base: was && contentOf(kind, { ...mine, ...was }),
    isMineLater,
  };
  const made = (kind.readOnly ?? []).map(([field]) => [field, theirs[field as keyof T]]);
  // The types can't follow that the fields of two documents make one.
  const joined = { ...theirs, ...join(versions, kind.shape), ...Object.fromEntries(made) } as T;
  if (saysTheSame(joined, theirs)) return taken;
  const isMine = unsent.at > version && saysTheSame(joined, mine);
  return keep(joined, isMine ? unsent.at : Math.max(unsent.at, version) + 1);
}
