import type { DocumentOperations, Draft } from '@/lib/data/documents/documentOperations';
import type { Stamped } from '@/lib/data/records';

/** Changes some documents, and gives what takes that back. */
export type DocumentChange = () => () => void;

export const changeOf =
  <T extends Stamped>(
    store: DocumentOperations<T>,
    saved: (Draft<T> & { id: string })[],
    removed: readonly string[] = [],
  ): DocumentChange =>
  () => {
    const ids = new Set([...saved.map(({ id }) => id), ...removed]);
    const before = store.current().filter(({ id }) => ids.has(id));
    store.removeMany([...removed]);
    store.saveMany(saved);
    return () => {
      store.removeMany([...ids]);
      // The types can't follow that a document is a draft of itself.
      store.saveMany(before as unknown as Draft<T>[]);
    };
  };

/**
 * Changes documents of several lists and `visits` at the same moment, which makes it one transaction: the device keeps
 * all of it or nothing. Documents show their change before that, so that a failure takes it back.
 */
export async function keepTogether(
  documents: readonly DocumentChange[],
  visits: () => Promise<void>,
): Promise<void> {
  const takeBack = documents.map((change) => change());
  try {
    await visits();
  } catch (error) {
    for (const back of takeBack) back();
    throw error;
  }
}
