/*
 * Makes the one gift card store that screens and tests share.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { GIFT_CARDS } from './rows';

export const giftCards = createSyncedStore(GIFT_CARDS);
