import { createContext, useContext, useEffect, useState, type PropsWithChildren } from 'react';

import { useAccount, type Account } from '@/lib/data/account';
import { dbNameFor } from '@/lib/data/account/accountSwitch';
import { backend } from '@/lib/data/sync/backend';
import { useSyncState } from '@/lib/data/sync/syncState';
import { useOwnSyncer } from '@/lib/data/sync/useOwnSyncer';
import { expenseOperations, type ExpenseOperations } from '@/lib/negocio/expenseOperations';
import { expenses } from '@/lib/negocio/stores';
import { useToast } from '@/lib/toast/useToast';
import { deleteSql, openSql } from '@/native/sql';

import { mediaOperations, type MediaOperations } from './mediaOperations';
import { createMediaStore, type MediaStore } from './mediaStore';
import type { MediaItem } from './records';
import { media } from './stores';
import { makeRoom, receive, syncPhotos } from './syncPhotos';

export interface Extras extends MediaOperations, ExpenseOperations {
  /** What is in an attachment, as a data URI. Null as long as it is neither here nor to be had. */
  readMedia(item: MediaItem): Promise<string | null>;
  /** What this device has of that. */
  contents: MediaStore;
}

/** Holds the contents of attachments, for `useExtras`. */
export function ExtrasProvider({ children }: PropsWithChildren) {
  const account = useAccount();
  return account ? <Opened account={account}>{children}</Opened> : children;
}

// Who signs out is led away from a screen that is drawn once more: it must not break, and nobody can press anything there.
const Context = createContext({} as Extras);

/** What is done with attachments and expenses. The lists themselves have hooks of their own. */
export const useExtras = (): Extras => useContext(Context);

function Opened({ account, children }: PropsWithChildren<{ account: Account }>) {
  const { show } = useToast();
  const [attachments, spent] = [media.use(), expenses.use()];
  // Made once, as all that it is made of stays the same while the account is open.
  const [{ contents, extras }] = useState(() => {
    const nameOf = { media: dbNameFor('velmora-media.db'), fetched: dbNameFor('velmora-cloud.db') };
    const contents = createMediaStore(
      (file) => openSql(nameOf[file]),
      (file) => deleteSql(nameOf[file]),
    );
    const extras: Extras = {
      contents,
      ...mediaOperations(attachments, contents, account, show),
      ...expenseOperations(spent, show),
      readMedia: async (item) =>
        (await contents.readMedia(item.id)) ?? receive({ account, contents }, backend, item),
    };
    return { contents, extras };
  });

  useEffect(() => () => void contents.close(), [contents]);
  // What was typed matters more than photos that the backend has.
  const isFull = useSyncState().lastSync?.full === true;
  useEffect(() => {
    if (isFull) void makeRoom({ account, contents }).catch(() => undefined);
  }, [isFull, account, contents]);
  // Before the list is read, every photo here would look like one that was deleted.
  useOwnSyncer('photos', async () =>
    attachments.ready ? syncPhotos({ account, media: attachments, contents }, backend) : 0,
  );

  return <Context value={extras}>{children}</Context>;
}
