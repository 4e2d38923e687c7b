import { fmtBR, type Day } from '@/lib/format/dates';

import type { Package } from './records';

export const isExpired = ({ expiresOn }: Pick<Package, 'expiresOn'>, today: Day): boolean =>
  Boolean(expiresOn && expiresOn < today);

/** Follows what is said of a package; empty for one without an end. */
export const endText = (sold: Package, today: Day, written: (day: Day) => string = fmtBR): string =>
  !sold.expiresOn
    ? ''
    : isExpired(sold, today)
      ? ` · venceu ${fmtBR(sold.expiresOn)}`
      : ` · vence ${written(sold.expiresOn)}`;

export const leftText = (left: number): string => `${left === 1 ? 'resta' : 'restam'} ${left}`;
