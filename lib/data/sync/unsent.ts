import type { Stamped } from '@/lib/data/records';
import { same } from '@/lib/data/same';

import type { Fields } from './join';

/** A change that the backend does not have, as far as this device knows. */
export interface Unsent {
  /** Time of the change. */
  at: number;
  /** Time of the backend's version that it builds on; -1 without any. */
  base: number;
  /** What the fields changed since then held in that version; of a deletion all of them. Absent when nobody knows. */
  was?: Fields;
  /**
   * The last versions that were sent and may have arrived, though no answer came; `was` is as above. A copy came out of a
   * backup, and whatever the backend has from that time on builds on it.
   */
  sent?: { at: number; was: Fields; isCopy?: true }[];
  /** The backend did not take it: any later version takes its place. */
  refused?: boolean;
  /** The backend had it, and lost it. */
  lost?: boolean;
  /** Other devices make the same record by themselves: they have to hear of its deletion, even if it was never sent. */
  everywhere?: boolean;
}

/** What this device has of a record. */
export interface Here<T extends Stamped> {
  /** Null when it was deleted, or was never here. */
  record: T | null;
  /**
   * Time of the last change that this device knows of, a deletion being one; 0 without any, and below it when the record
   * was deleted before any other device could hear of it.
   */
  at: number;
  unsent?: Unsent | undefined;
}

/** A record as it was when it was sent. */
export type Outgoing<T extends Stamped> = Here<T> & { id: string; unsent: Unsent };

/** Where this device keeps the records of one kind. */
export interface Shelf<T extends Stamped> {
  /** What the backend does not have. */
  unsent(): Promise<Outgoing<T>[]>;
  /**
   * Puts in the place of each record what `next` makes of it as it is at that moment; the same object leaves it alone.
   * Ends when the device has kept it all, and gives how many records have changed.
   */
  update(ids: string[], next: (here: Here<T>, id: string) => Here<T>): Promise<number>;
  /** The backend's versions that this device knows, of these or of all records, deleted ones too; 0 or less for none. */
  versions(ids?: string[]): Promise<{ id: string; at: number; deleted: boolean }[]>;
}

/** A change made here. */
export interface Edit<T extends Stamped> {
  /** Null to delete it. */
  record: T | null;
  at: number;
  /** The record is one that was removed here, as it was then. */
  isBack?: boolean;
  /** Other devices make the same record by themselves. */
  everywhere?: boolean;
  /** Out of a backup that takes nobody's place: the time of the version that it is. */
  copyOf?: number | undefined;
}

const MOST_SENT = 3;

/** What was known of records when they were removed here: it counts again when they are brought back. */
const removed = new WeakMap<Stamped, Unsent | undefined>();

/** Brings back what was removed here, as if that had not happened. Who changed it meanwhile has changed it. */
function broughtBack<T extends Stamped>(record: T, at: number): Here<T> {
  const mark = removed.get(record) ?? { base: record.updatedAt, was: {} };
  return { record: { ...record, updatedAt: at }, at, unsent: { ...mark, at } };
}

export function edited<T extends Stamped>(here: Here<T>, edit: Edit<T>): Here<T> {
  const { record, at, isBack, everywhere, copyOf } = edit;
  const { record: before, unsent } = here;
  if (record && isBack) return broughtBack(record, at);
  if (before && !record) removed.set(before, unsent);
  // Made and deleted before it was ever sent: nobody else has to know.
  if (!record && unsent?.base === -1 && !unsent.sent && !unsent.lost && !unsent.everywhere)
    return { record, at: -at };
  const since = (was: Fields) => difference({ ...before, ...was }, record);
  const mark: Unsent = { at, base: unsent?.base ?? (here.at > 0 ? here.at : -1) };
  const was = unsent ? unsent.was : before && {};
  if (was) mark.was = since(was);
  // Made out of no other record, it is alike on every device, and what is changed in it can be told.
  else if (everywhere && at === 1) mark.was = {};
  if (unsent?.sent) mark.sent = unsent.sent.map((one) => ({ ...one, was: since(one.was) }));
  // What this device knows of it says more than the backup.
  else if (copyOf && here.at === 0) mark.sent = [{ at: copyOf, was: {}, isCopy: true }];
  if (unsent?.lost) mark.lost = true;
  if (unsent?.everywhere ?? everywhere) mark.everywhere = true;
  return { record, at, unsent: mark };
}

/** Before a version is sent: even if no answer comes, it may be the backend's own. */
export function leaving<T extends Stamped>(
  here: Here<T>,
  { record, unsent: { at, was = {} } }: Outgoing<T>,
): Here<T> {
  const { unsent } = here;
  if (!unsent || unsent.sent?.some((one) => one.at === at)) return here;
  const sent = [...(unsent.sent ?? []), { at, was: difference(record ?? was, here.record) }];
  return { ...here, unsent: { ...unsent, sent: sent.slice(-MOST_SENT) } };
}

/** The backend has the version of that time, with what it wrote into it by itself. */
export function arrived<T extends Stamped>(here: Here<T>, at: number, made: Partial<T> = {}): Here<T> {
  const { unsent } = here;
  const record = here.record && !isWithin(made, here.record) ? { ...here.record, ...made } : here.record;
  const since = unsent?.sent?.find((one) => one.at === at);
  if (!unsent || unsent.at === at) return { record, at: here.at };
  return { record, at: here.at, unsent: since ? { at: unsent.at, base: at, was: since.was } : unsent };
}

/** The backend has answered, and has not taken it. */
export function passed<T extends Stamped>(here: Here<T>, outgoing: Outgoing<T>, isRefused: boolean): Here<T> {
  const { unsent } = here;
  const { at, sent: before = [] } = outgoing.unsent;
  if (!unsent) return here;
  // It may have arrived the time before, when no answer came.
  const sent = unsent.sent?.filter((one) => one.at !== at || before.some((earlier) => earlier.at === at));
  const refused = unsent.refused ?? (isRefused && unsent.at === at);
  return {
    ...here,
    unsent: { ...unsent, sent: sent?.length ? sent : undefined, refused: refused || undefined },
  };
}

/** The backend has lost this version, and has an earlier one or none. */
export function missed<T extends Stamped>(here: Here<T>, base: number): Here<T> {
  return { ...here, unsent: { ...(here.unsent ?? { at: here.at }), base, lost: true } };
}

const STAMPS = new Set<string>(['id', 'createdAt', 'updatedAt'] satisfies (keyof Stamped)[]);

/** What the fields that differ held before; all of them when the record is gone. */
export function difference(before: object, now: object | null): Fields {
  const [old, next] = [before as Fields, now as Fields | null];
  if (!next) return old;
  const was: Fields = {};
  for (const name of Object.keys({ ...old, ...next }))
    if (!STAMPS.has(name) && !same(old[name], next[name])) was[name] = old[name] ?? null;
  return was;
}

export const isUnchanged = (before: object, now: object): boolean =>
  Object.keys(difference(before, now)).length === 0;

const isWithin = (fields: object, record: object): boolean =>
  Object.entries(fields).every(([name, value]) => same(value, (record as Fields)[name]));
