import { createContext, useContext, useEffect, useState, type PropsWithChildren } from 'react';

import { useAccount, type Account } from '@/lib/data/account';
import { dbNameFor } from '@/lib/data/account/accountSwitch';
import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import { backend } from '@/lib/data/sync/backend';
import { besides } from '@/lib/data/sync/besides';
import { registerSyncer } from '@/lib/data/sync/syncers';
import { expenseOperations, type ExpenseOperations } from '@/lib/negocio/expenseOperations';
import type { Expense } from '@/lib/negocio/records';
import { expenses } from '@/lib/negocio/stores';
import { useToast, type Toasts } from '@/lib/toast/useToast';
import { openSql } from '@/native/sql';

import { mediaOperations, type MediaOperations } from './mediaOperations';
import { createMediaStore } from './mediaStore';
import type { MediaItem } from './records';
import { media } from './stores';
import { receive, syncPhotos, type Attached } from './syncPhotos';

export interface Extras extends Omit<MediaOperations, 'importMedia'>, ExpenseOperations {
  /** What is in an attachment, as a data URI. Null as long as it is neither here nor to be had. */
  readMedia(item: MediaItem): Promise<string | null>;
  /** Puts these in the place of all attachments and expenses. */
  importExtras(attachments: (MediaItem & { data: string })[], spent: Expense[]): Promise<void>;
}

/** Holds the contents of attachments, for `useExtras`. */
export function ExtrasProvider({ children }: PropsWithChildren) {
  const account = useAccount();
  return account ? <Opened account={account}>{children}</Opened> : children;
}

const Context = createContext<Extras | null>(null);

/** What is done with attachments and expenses. The lists themselves have hooks of their own. */
export function useExtras(): Extras {
  const extras = useContext(Context);
  if (!extras) throw new Error('useExtras needs an ExtrasProvider above it, and someone who has signed in');
  return extras;
}

function Opened({ account, children }: PropsWithChildren<{ account: Account }>) {
  const { show } = useToast();
  const [attachments, spent] = [media.use(), expenses.use()];
  // Made once, as all that it is made of stays the same while the account is open.
  const [{ attached, extras }] = useState(() => open(account, attachments, spent, show));
  const { ready } = attachments;

  useEffect(() => () => void attached.contents.close(), [attached]);
  useEffect(() => {
    // Before the list is read, every photo here would look like one that was deleted.
    if (!ready) return;
    const { userId } = attached.account;
    const transfer = besides(() => syncPhotos(attached, backend));
    return registerSyncer('photos', async (_, user) => (user === userId ? transfer() : 0));
  }, [attached, ready]);

  return <Context value={extras}>{children}</Context>;
}

function open(
  account: Account,
  attachments: DocumentOperations<MediaItem>,
  spent: DocumentOperations<Expense>,
  show: Toasts['show'],
): { attached: Attached; extras: Extras } {
  const file = dbNameFor('velmora-media.db');
  const contents = createMediaStore(() => openSql(file));
  const { importMedia, ...operations } = mediaOperations(attachments, contents, account, show);
  return {
    attached: { account, media: attachments, contents },
    extras: {
      ...operations,
      ...expenseOperations(spent, show),
      readMedia: async (item) => (await contents.readMedia(item.id)) ?? receive({ contents }, backend, item),
      async importExtras(given, list) {
        await importMedia(given);
        spent.replaceAll(list);
      },
    },
  };
}
