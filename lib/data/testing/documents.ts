/*
 * Opens the document list of one kind on a test device and gives its operations, a sync of its own
 * and its rows. The list is loaded before the syncer is registered and before anything is
 * returned. The registered syncer and the direct `sync` share one `docs` object, so both work on
 * the same list.
 */
import { createDocumentList } from '@/lib/data/documents/documentList';
import { documentOperations } from '@/lib/data/documents/documentOperations';
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import type { OnUnwritten } from '@/lib/data/documents/documentWriter';
import type { Stamped } from '@/lib/data/records';
import { askForNews, NOTHING } from '@/lib/data/sync/news';
import { followedTable, syncDocs } from '@/lib/data/sync/syncRecords';

import type { TestDevice } from './devices';

/** The documents of one kind on a phone. Takes what `createSyncedStore` takes. */
export async function openDocuments<T extends Stamped>(
  { account, client, syncers }: Pick<TestDevice, 'account' | 'client' | 'syncers'>,
  kind: DocumentKind<T>,
  onUnwritten: OnUnwritten = () => undefined,
) {
  const list = createDocumentList<T>(account, kind.key, onUnwritten);
  await list.load();
  const docs = { kind, shelf: list, account };
  syncers.registerSyncer(kind.key, (...run) => syncDocs(docs, ...run), followedTable(docs));
  return {
    ...documentOperations(list, account, kind),
    async sync() {
      const login = { client, userId: account.userId };
      // Asks about this one kind. If the answer has no entry for its key, `NOTHING` stands in, so
      // `syncDocs` gets news either way.
      const newsOf = await askForNews(account, login, new Map([[kind.key, followedTable(docs)]]));
      return syncDocs(docs, client, account.userId, newsOf(kind.key) ?? NOTHING);
    },
    /** What the documents say, by id: two phones that have the same have the same rows. */
    rows: () => Object.fromEntries(list.state().items.map((document) => [document.id, kind.toRow(document)])),
  };
}
