import { joinedAt } from '@/lib/data/clock';
import { contentOf, type DocumentKind } from '@/lib/data/documents/documentRows';
import type { Stamped } from '@/lib/data/records';
import { same } from '@/lib/data/same';

import { join, type Fields } from './join';
import { difference, type Here } from './unsent';

/** The backend's version of a record. */
export interface There<T extends Stamped> {
  /** Of a deleted one what it said last, if that is known. */
  content: T | null;
  deleted: boolean;
  at: number;
  /** The times of the versions before it. */
  before?: number[] | undefined;
}

interface Met<T extends Stamped> extends Here<T> {
  /** Something that was typed here does not hold, because the backend's version has decided it. */
  isOverruled?: boolean;
}

/** What becomes of a record when the backend's version of it is read: the same object when nothing does. */
export function meet<T extends Stamped>(kind: DocumentKind<T>, here: Here<T>, there: There<T>): Met<T> {
  const { record: mine, unsent } = here;
  const { content, deleted, at: version, before } = there;
  const taken = { record: deleted ? null : content, at: version };
  // Also of what was never here a deletion is noted: who is typed anew is somebody else then.
  if (!unsent) return version <= here.at ? here : taken;
  if (version <= unsent.base) return here;

  const saysTheSame = (one: T, other: T) => same(kind.toRow(one), kind.toRow(other));
  /** Another device may have made a change in the same millisecond. */
  const isThere = (was: Fields) =>
    deleted || !mine ? deleted && !mine : content && saysTheSame({ ...mine, ...was }, content);
  const own = unsent.sent?.findLast(
    ({ at, was, isCopy }) =>
      before?.includes(at) || (isCopy ? at <= version : at === version && isThere(was)),
  );
  // Or nothing has changed here since that one.
  const isUntouched = own && mine && !deleted && Object.keys(own.was).length === 0;
  if (own?.at === unsent.at || isUntouched) return taken;

  // In the same millisecond, what was typed here stands.
  const isMineLater = unsent.at >= version;
  const was = own?.was ?? unsent.was;
  const keep = (record: T | null, at: number): Here<T> => {
    const since = content ? difference(content, record) : was;
    const mark = { at, base: version, ...(since && { was: since }), ...(unsent.lost && { lost: true }) };
    return { record: record && { ...record, updatedAt: at }, at, unsent: mark };
  };
  const isWhole = !mine || deleted || unsent.refused || (unsent.lost && !was);
  // Between a deletion and an edit the later one wins. What the backend refused, or lost, yields to any later version.
  if (isWhole && !isMineLater) return taken;
  if (!mine || (unsent.lost && !was)) return keep(mine, Math.max(unsent.at, version + 1));

  // Of a deletion known by its time alone, the answer to what is sent will tell the rest.
  if (!content) return here;

  const base = was && { ...mine, ...was };
  const versions = {
    mine: contentOf(kind, mine),
    theirs: contentOf(kind, content),
    base: base && contentOf(kind, base),
    isMineLater,
  };
  const fields = join(versions, kind.shape);
  const made = (kind.readOnly ?? []).map(([field]) => [field, content[field as keyof T]]);
  // The types can't follow that the fields of two records make one.
  const together = { ...content, ...fields, ...Object.fromEntries(made) } as T;
  const decided = kind.decided?.(together, { mine, theirs: content, before: base }) ?? {};
  const isOverruled = Object.entries(decided).some(([name, value]) => !same(fields[name], value));
  const joined = { ...together, ...decided };
  if (!deleted && saysTheSame(joined, content)) return { ...taken, isOverruled };
  const isMine = unsent.at > version && saysTheSame(joined, mine);
  return { ...keep(joined, isMine ? unsent.at : joinedAt(unsent.at, version)), isOverruled };
}
