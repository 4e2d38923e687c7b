import type { Appointment } from '@/lib/data/records';

/**
 * Stands in the `packageId` or `clubMemberId` of a visit that is paid for by itself although its client has bought
 * ahead. No package and no club takes such a visit again by itself.
 */
export const BY_ITSELF = 'avulso';

/** A package or the month of a club pays for this visit: its own price is neither owed nor received. */
export const isPaidAhead = ({
  packageId,
  clubMemberId,
}: Pick<Appointment, 'packageId' | 'clubMemberId'>): boolean =>
  [packageId, clubMemberId].some((link) => Boolean(link) && link !== BY_ITSELF);
