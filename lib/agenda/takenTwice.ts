import { newlySaying } from '@/lib/consequences/newsSince';
import type { Change } from '@/lib/consequences/records';
import { roomIn, tooMany } from '@/lib/consequences/tooMany';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment, Stamped } from '@/lib/data/records';

interface Shared<Payer> {
  /** The field of a visit that says what pays for it. */
  link: 'packageId' | 'clubMemberId';
  bought: readonly Payer[];
  /** What changed in them. */
  changes: readonly Change<Payer>[];
  /** How many visits it pays for. */
  most(payer: Payer): number;
  /** Visits with another one are counted apart. */
  periodOf?(visit: Appointment): string;
  isPaid(payer: Payer): boolean;
}

/**
 * Two phones may each have let the last session pay for a visit. The earliest visits keep theirs, the others are to be
 * paid.
 */
export function takenTwice<Payer extends Stamped>(
  visits: readonly Appointment[],
  news: readonly Change<Appointment>[],
  { link, bought, changes, most, periodOf = () => '', isPaid }: Shared<Payer>,
): { visit: Appointment; payer: Payer }[] {
  const isCovered = (visit: Appointment) => visit.status === 'Realizado' && visit[link];
  const fresh = newlySaying(news, isCovered);
  if (fresh.size === 0) return [];
  return bought.flatMap((payer) => {
    const room = roomIn(payer, changes, most);
    const covered = visits.filter((visit) => isCovered(visit) && visit[link] === payer.id);
    return [...groupBy(covered, periodOf).values()]
      .flatMap((together) => tooMany(together, room, ({ id }) => fresh.has(id)))
      .map((visit) => ({
        payer,
        visit: { ...visit, [link]: null, ...(isPaid(payer) && { payment: 'Pendente' as const }) },
      }));
  });
}
