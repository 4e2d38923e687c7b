import { createDocumentList } from '../documentList';
import { documentOperations } from '../documentOperations';
import type { DocumentKind } from '../documentRows';
import type { Stamped } from '../records';
import { syncDocs } from '../syncedDocs';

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
