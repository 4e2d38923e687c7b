/*
 * Creates the shared quote store, which hooks reach through `quotes.use()`.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { QUOTES } from './rows';

export const quotes = createSyncedStore(QUOTES);
