/*
 * Creates one synced store for each kind of row as the module loads, so that all who import one
 * share it.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { CASH, MOVES, PRODUCTS, SALES, SUPPLIERS, TEAM } from './rows';

export const products = createSyncedStore(PRODUCTS);
export const moves = createSyncedStore(MOVES);
export const sales = createSyncedStore(SALES);
export const suppliers = createSyncedStore(SUPPLIERS);
export const cash = createSyncedStore(CASH);
export const team = createSyncedStore(TEAM);
