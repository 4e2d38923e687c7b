import { createDocumentList } from '@/lib/data/documents/documentList';
import { documentOperations } from '@/lib/data/documents/documentOperations';
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { syncDocs } from '@/lib/data/documents/syncedDocs';
import type { Stamped } from '@/lib/data/records';

import type { TestDevice } from './devices';

/** The documents of one kind on a phone. Takes what `createSyncedStore` takes. */
export async function openDocuments<T extends Stamped>({ account, client }: TestDevice, store: object) {
  const kind = store as DocumentKind<T>;
  const list = createDocumentList<T>(account, kind.key, () => undefined);
  await list.load();
  return {
    ...documentOperations(list, account),
    sync: () => syncDocs({ kind, list, account }, client, account.userId),
    /** What the documents say, by id: two phones that have the same have the same rows. */
    rows: () => Object.fromEntries(list.state().items.map((document) => [document.id, kind.toRow(document)])),
  };
}
