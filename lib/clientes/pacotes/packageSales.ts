import { iso } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';

import type { Package } from './records';

export const soldIn = (packages: readonly Package[], month: Month): Package[] =>
  packages.filter(({ createdAt }) => monthOf(iso(new Date(createdAt))) === month);

/** What the paid packages brought in the month of their sale. */
export const packageSalesIn = (packages: readonly Package[], month: Month): number =>
  sum(
    soldIn(packages, month)
      .filter(({ paid }) => paid)
      .map(({ price }) => price),
  );
