import type { Appointment } from '@/lib/data/records';

/**
 * Stands in the `packageId` or `clubMemberId` of a visit that is paid for by itself although its client has bought
 * ahead. No package and no club takes such a visit again by itself.
 */
export const BY_ITSELF = 'avulso';

type Links = Pick<Appointment, 'packageId' | 'clubMemberId'>;

/** A package or the month of a club pays for this visit: its own price is neither owed nor received. */
export const isPaidAhead = ({ packageId, clubMemberId }: Links): boolean =>
  [packageId, clubMemberId].some((link) => Boolean(link) && link !== BY_ITSELF);

/** The money for a package or the club has come in, and pays for this visit: nobody gave anything for it alone. */
export const isPrepaid = (visit: Links & Pick<Appointment, 'payment' | 'parts'>): boolean =>
  isPaidAhead(visit) && visit.payment === 'Pago' && visit.parts?.length === 0;

/** What paid for a visit, in a word; null when it is paid for by itself. */
export const paidWith = (links: Links): 'Clube' | 'Pacote' | null => {
  if (!isPaidAhead(links)) return null;
  return isPaidAhead({ clubMemberId: links.clubMemberId }) ? 'Clube' : 'Pacote';
};

/** What else changes when a visit that something else paid for is to be paid for by itself: nothing takes it again. */
export const madeByItself = ({ packageId, clubMemberId }: Links): Links => ({
  ...(packageId && { packageId: BY_ITSELF }),
  ...(clubMemberId && { clubMemberId: BY_ITSELF }),
});
