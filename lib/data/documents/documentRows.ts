import type { Content, Stamped } from '@/lib/data/records';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import type { Row } from '@/lib/data/sync/sendRows';
import type { Outgoing } from '@/lib/data/sync/unsent';

import type { Shape } from './shape';

/** What two devices made of a record, and what it was before; undefined when nobody knows. */
export interface Sides<T extends Stamped> {
  mine: T;
  theirs: T;
  before: T | undefined;
}

/** How the documents of one kind travel. */
export interface DocumentKind<T extends Stamped> {
  /** Names the list on this device and its syncer. */
  key: string;
  table: string;
  /** The table's own columns; id, owner and times are added. */
  toRow(document: T): object;
  /** What the document says; id and times are added. */
  fromRow(row: SyncedRow): Content<T>;
  /** What only the backend writes: fields with their columns. */
  readOnly?: (readonly [field: string, column: string])[];
  /** Which of these open a page to whoever has them: no backup brings them into another account. */
  pageKeys?: readonly string[];
  /** How it is joined when two devices changed it without knowing of each other. */
  shape?: Shape<T>;
  /** What else changes when a person changes a document here. */
  alongWith?(before: T, now: T): Partial<T>;
  /** What holds of a joined record whatever was typed here, since it was typed without having seen the other side. */
  decided?(joined: T, sides: Sides<T>): Partial<T>;
  /** True while a document stays on this device. A deletion always goes. */
  isHeldBack?(document: T): boolean;
}

/** A change as it is sent, with the version that it builds on. */
export function rowOf<T extends Stamped>(kind: DocumentKind<T>, { id, record, unsent }: Outgoing<T>): Row {
  const { at, base, lost } = unsent;
  const times = { id, deleted: !record, updated_at: at, synced_at: base };
  if (!record) return times;
  const values = record as unknown as Record<string, unknown>;
  // The backend gets back what it had made itself, such as the address that a client knows. What it never had comes out of
  // a backup, with what clients have said.
  const isSent = (field: string) => lost || (base === -1 && !kind.pageKeys?.includes(field));
  const made = (kind.readOnly ?? []).filter(([field]) => isSent(field) && (values[field] ?? false));
  return {
    ...kind.toRow(record),
    ...Object.fromEntries(made.map(([field, column]) => [column, values[field]])),
    ...times,
    created_at: record.createdAt,
  };
}

/** What the backend itself wrote into a row. */
export function madeIn<T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): Partial<T> {
  if (!kind.readOnly) return {};
  const content = kind.fromRow(row) as Partial<T>;
  const made = kind.readOnly.map(([field]) => [field, content[field as keyof T]]);
  return Object.fromEntries(made.filter(([, value]) => value !== undefined)) as Partial<T>;
}

export function documentOf<T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): T {
  const stamps = { id: row.id, createdAt: row.created_at, updatedAt: row.updated_at };
  // The types can't follow that content with id and times is a document.
  return { ...kind.fromRow(row), ...stamps } as unknown as T;
}

/** The fields of a document as they are once the backend has had them. */
export function contentOf<T extends Stamped>(kind: DocumentKind<T>, document: T): Record<string, unknown> {
  const { id, createdAt, updatedAt } = document;
  const stamps = { id, deleted: false, created_at: createdAt, updated_at: updatedAt, synced_at: 0 };
  return { ...kind.fromRow({ ...kind.toRow(document), ...stamps }) };
}
