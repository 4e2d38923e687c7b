import { iso } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';

import type { Package } from './records';

/** What the paid packages brought in the month of their sale. */
export const packageSalesIn = (packages: readonly Package[], month: Month): number =>
  sum(
    packages
      .filter(({ paid, createdAt }) => paid && monthOf(iso(new Date(createdAt))) === month)
      .map(({ price }) => price),
  );
