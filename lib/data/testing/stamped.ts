import type { Stamped } from '@/lib/data/records';

/** What every record has, for those that tests make up. */
export const stamped = (id: string): Stamped => ({ id, createdAt: 0, updatedAt: 0 });
