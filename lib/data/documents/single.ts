import type { Content, Stamped } from '@/lib/data/records';

import type { DocumentOperations, Draft } from './documentOperations';

// Settings are one document. Where there are several, such as after a restored backup, the one changed last counts.

/** Every device begins with the same document, so that what two of them change before they meet is joined. */
const FIRST = 'settings';

/** The document that counts, or `defaults` while there is none. */
export const liveOf = <T extends Stamped>(documents: readonly T[], defaults: T): T =>
  documents.reduce((live, other) => (other.updatedAt > live.updatedAt ? other : live), defaults);

/** Changes some fields of the document that counts. */
export function saveLive<T extends Stamped>(
  store: DocumentOperations<T>,
  defaults: T,
  fields: Partial<Content<T>>,
): void {
  const id = liveOf(store.current(), defaults).id || FIRST;
  // The types can't follow that a document with other values of its own fields is one still.
  const first = { ...defaults, id } as unknown as Draft<T> & { id: string };
  store.saveDerived([first], 0);
  // It is made anew where a backup without any has removed it.
  if (!store.update(id, fields)) store.save({ ...first, ...fields });
}
