/*
 * Binds the operations to the app's stores and records; each call builds a new object.
 */
import { useStores } from '@/lib/data/stores';
import { useRecords } from '@/lib/data/useRecords';

import { resolveOperations, type ResolveOperations } from './resolve';

export const useResolve = (): ResolveOperations => resolveOperations(useStores(), useRecords());
