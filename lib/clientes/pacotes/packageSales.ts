import { iso, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import type { Package } from './records';

/** Those of a day or of a month. */
export const soldIn = (packages: readonly Package[], period: Day | Month): Package[] =>
  packages.filter(({ createdAt }) => iso(new Date(createdAt)).startsWith(period));

/** What the paid ones brought when they were sold. */
export const packageSalesIn = (packages: readonly Package[], period: Day | Month): number =>
  sum(
    soldIn(packages, period)
      .filter(({ paid }) => paid)
      .map(({ price }) => price),
  );
