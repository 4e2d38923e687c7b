import type { Stamped } from '@/lib/data/records';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import type { Row } from '@/lib/data/sync/sendRows';

import type { Change } from './documentList';
import type { Content } from './documentOperations';
import type { Unsent } from './documents';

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
  /** Joins a document that two devices changed without knowing of each other. Otherwise the later change wins whole. */
  merge?(earlier: T, later: T): T;
  /** True while a document stays on this device. A deletion always goes. */
  isHeldBack?(document: T): boolean;
}

/** A change as it is sent. A document that can be joined names the version that it builds on. */
export function rowOf<T extends Stamped>(
  kind: DocumentKind<T>,
  { id, at, document, base, lost }: Change<T> & Unsent,
): Row {
  const times = { id, deleted: !document, updated_at: at };
  if (!document) return times;
  const values = document as unknown as Record<string, unknown>;
  // The backend gets back what it had made itself, such as the address that a client knows.
  const made = lost ? (kind.readOnly ?? []).filter(([field]) => values[field] ?? false) : [];
  return {
    ...kind.toRow(document),
    ...Object.fromEntries(made.map(([field, column]) => [column, values[field]])),
    ...(kind.merge && { synced_at: base }),
    ...times,
    created_at: document.createdAt,
  };
}

/** What the backend itself wrote into a row. */
export const madeIn = <T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): Partial<T> | undefined =>
  kind.readOnly &&
  (Object.fromEntries(kind.readOnly.map(([field, column]) => [field, row[column]])) as Partial<T>);

export const changeOf = <T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): Change<T> => ({
  id: row.id,
  at: row.updated_at,
  document: row.deleted ? null : documentOf(kind, row),
});

export function documentOf<T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): T {
  const stamps = { id: row.id, createdAt: row.created_at, updatedAt: row.updated_at };
  // The types can't follow that content with id and times is a document.
  return { ...kind.fromRow(row), ...stamps } as unknown as T;
}
