import { isPrepaid } from '@/lib/agenda/byItself';
import { coverChanges } from '@/lib/agenda/cover';
import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { addDays, iso, type Day } from '@/lib/format/dates';

import type { Package } from './records';

type Visits = readonly Appointment[];

export const usedSessions = ({ id }: Package, visits: Visits): number =>
  visits.filter(({ packageId, status }) => packageId === id && status === 'Realizado').length;

/** The sessions taken so far that are paid when the money for the package comes. */
export const unpaidSessions = ({ id }: Package, visits: Visits): Appointment[] =>
  visits.filter(({ packageId, payment }) => packageId === id && payment === 'Pendente');

/** The sessions of deleted packages that these had not paid. */
export const leftBy = (gone: ReadonlySet<string>, visits: Visits): Appointment[] =>
  visits.filter((visit) => gone.has(visit.packageId ?? '') && !isPrepaid(visit));

/**
 * The client's visits of the day of a sale that were done before it. They are paid by themselves, also when something
 * else about them is changed later.
 */
export const doneBefore = (
  { clientId }: Pick<Package, 'clientId'>,
  visits: Visits,
  day: Day,
): Appointment[] =>
  visits.filter(
    (visit) =>
      visit.clientId === clientId && visit.status === 'Realizado' && visit.date >= day && !visit.packageId,
  );

export const remainingSessions = (sold: Package, visits: Visits): number =>
  Math.max(0, sold.sessionsTotal - usedSessions(sold, visits));

export const isActive = (sold: Package, visits: Visits, today: Day): boolean =>
  (!sold.expiresOn || sold.expiresOn >= today) && remainingSessions(sold, visits) > 0;

/** The package from which the client's next visit is taken: the oldest that still has a session. */
export function packageFor(
  clientId: string,
  packages: readonly Package[],
  visits: Visits,
  today: Day,
): Package | undefined {
  return packages
    .filter((sold) => sold.clientId === clientId && isActive(sold, visits, today))
    .sort((a, b) => a.createdAt - b.createdAt)[0];
}

/**
 * The visits that take a session from a package or give one back. A package pays for nothing done before its sale.
 * `dayOf` gives the day on which a visit takes its session, where that is not today.
 */
export function packageChanges(
  packages: readonly Package[],
  visits: Visits,
  today: Day,
  dayOf: (visit: Appointment) => Day = () => today,
): Appointment[] {
  return coverChanges(visits, {
    link: 'packageId',
    bought: packages,
    isPaid: ({ paid }) => paid,
    payerOf(visit, own, covered) {
      const next = packageFor(visit.clientId, own, covered, dayOf(visit));
      const isLater =
        next && visit.updatedAt >= next.createdAt && visit.date >= iso(new Date(next.createdAt));
      return isLater ? next : undefined;
    },
  });
}

const ENDS_SOON = 7;

/**
 * Whom to offer the next package: those with a last session or few days left, and those used up. What moved last comes
 * first.
 */
export function endingPackages(packages: readonly Package[], visits: Visits, today: Day): Package[] {
  const sessions = visits.filter(({ packageId }) => packageId);
  const lastDays = new Map<string, Day>();
  for (const { packageId, date } of sessions) {
    if (date > (lastDays.get(packageId!) ?? '')) lastDays.set(packageId!, date);
  }
  const movedOn = ({ id, expiresOn, createdAt }: Package): Day =>
    [lastDays.get(id) ?? '', (expiresOn && expiresOn < today && expiresOn) || '', iso(new Date(createdAt))]
      .sort(compare)
      .at(-1)!;
  return packages
    .filter((sold) => {
      const left = remainingSessions(sold, sessions);
      if (left > 0) return left === 1 || (sold.expiresOn ?? '9') <= addDays(today, ENDS_SOON);
      return usedSessions(sold, sessions) > 0 && !packageFor(sold.clientId, packages, sessions, today);
    })
    .sort((a, b) => compare(movedOn(b), movedOn(a)));
}
