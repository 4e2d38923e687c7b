import { iso, type Day } from '@/lib/format/dates';

import type { Package } from './records';

/** The day on which it counts, whenever it is paid. */
export const soldOn = ({ createdAt }: Pick<Package, 'createdAt'>): Day => iso(new Date(createdAt));
