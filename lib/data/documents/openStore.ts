import type { Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';
import { registerSyncer } from '@/lib/data/sync/syncers';
import { followedTable, syncDocs } from '@/lib/data/sync/syncRecords';

import { createDocumentList, type DocumentState } from './documentList';
import { documentOperations, type DocumentOperations } from './documentOperations';
import type { DocumentKind } from './documentRows';
import type { OnUnwritten } from './documentWriter';

/** The documents of one kind, as a screen has them. */
export type Documents<T extends Stamped> = DocumentState<T> & DocumentOperations<T>;

export interface OpenStore<T extends Stamped> {
  operations: DocumentOperations<T>;
  /** The same object until the list changes. */
  documents(): Documents<T>;
  subscribe(listener: () => void): () => void;
  /** Reads the list, and takes part in every sync until the function that it gives is called. */
  start(onFailure: (error: Error) => void): () => void;
}

/** The store of one kind of documents, for one account on this device. */
export function openStore<T extends Stamped>(
  kind: DocumentKind<T>,
  account: Account,
  onUnwritten: OnUnwritten,
): OpenStore<T> {
  const list = createDocumentList<T>(account, kind.key, onUnwritten);
  const operations = documentOperations(list, account, kind);
  let state = list.state();
  let documents = { ...state, ...operations };
  return {
    operations,
    documents() {
      if (state !== list.state()) {
        state = list.state();
        documents = { ...state, ...operations };
      }
      return documents;
    },
    subscribe: list.subscribe,
    start(onFailure) {
      list.load().catch(onFailure);
      const docs = { kind, shelf: list, account };
      return registerSyncer(kind.key, (...run) => syncDocs(docs, ...run), followedTable(docs));
    },
  };
}
