/*
 * Makes the one synced store of each kind described in `rows`; hooks that import it share the same
 * records through `use()`.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { ACCOUNTS, BILLS, BUDGETS, CARDS, GOALS, SETTINGS, TXS } from './rows';

export const accounts = createSyncedStore(ACCOUNTS);
export const cards = createSyncedStore(CARDS);
export const txs = createSyncedStore(TXS);
export const bills = createSyncedStore(BILLS);
export const budgets = createSyncedStore(BUDGETS);
export const goals = createSyncedStore(GOALS);
export const settingsStore = createSyncedStore(SETTINGS);
