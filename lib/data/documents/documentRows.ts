import type { Stamped } from '@/lib/data/records';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import type { Row } from '@/lib/data/sync/sendRows';

import type { Change } from './documentList';
import type { Content } from './documentOperations';

/** How the documents of one kind travel. */
export interface DocumentKind<T extends Stamped> {
  /** Names the list on this device and its syncer. */
  key: string;
  table: string;
  /** The table's own columns; id, owner and times are added. */
  toRow(document: T): object;
  /** What the document says; id and times are added. */
  fromRow(row: SyncedRow): Content<T>;
  /** Joins a document that two devices changed without knowing of each other. Otherwise the later change wins whole. */
  merge?(earlier: T, later: T): T;
  /** True while a document stays on this device. A deletion always goes. */
  isHeldBack?(document: T): boolean;
}

export const rowOf = <T extends Stamped>(kind: DocumentKind<T>, { id, at, document }: Change<T>): Row => ({
  ...(document && { ...kind.toRow(document), created_at: document.createdAt }),
  id,
  deleted: !document,
  updated_at: at,
});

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
