import type { Stamped } from '@/lib/data/records';

import type { Content, DocumentOperations, Draft } from './documentOperations';

// Settings are one document. Two devices may each have made one before they met: the one changed last counts.

/** The document that counts, or `defaults` while there is none. */
export const liveOf = <T extends Stamped>(documents: T[], defaults: T): T =>
  documents.reduce((live, other) => (other.updatedAt > live.updatedAt ? other : live), defaults);

/** Changes some fields of the document that counts. The first change makes it. */
export function saveLive<T extends Stamped>(
  store: DocumentOperations<T>,
  defaults: T,
  fields: Partial<Content<T>>,
): void {
  const { id } = liveOf(store.current(), defaults);
  if (id) store.update(id, fields);
  // The types can't follow that a document with other values of its own fields is one still.
  else store.save({ ...defaults, ...fields } as unknown as Draft<T>);
}
