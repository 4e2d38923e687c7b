/*
 * Creates the store of club members that the hooks share.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { CLUB_MEMBERS } from './rows';

export const club = createSyncedStore(CLUB_MEMBERS);
