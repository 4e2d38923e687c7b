import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { WAITLIST } from './rows';

export const { Provider: WaitlistProvider, use: useWaitlist } = createSyncedStore(WAITLIST);
