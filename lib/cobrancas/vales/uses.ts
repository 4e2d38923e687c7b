import { changesIn } from '@/lib/data/documents/mergeByChange';
import type { Appointment } from '@/lib/data/records';

import type { GiftCard, GiftRedemption } from './records';

type Spent = Pick<GiftCard, 'redemptions'>;
type Visit = Pick<Appointment, 'id'>;

const takenBy = (card: Spent, { id }: Visit): GiftRedemption[] =>
  card.redemptions.filter(({ appointmentId }) => appointmentId === id);

/** The uses of a card with another one by this visit. */
export function withUse(card: Spent, visit: Visit, use: Pick<GiftRedemption, 'date' | 'amount'>) {
  const change = changesIn(takenBy(card, visit)) + 1;
  const others = card.redemptions.filter(
    ({ appointmentId, amount }) => appointmentId !== visit.id || amount > 0,
  );
  return [...others, { appointmentId: visit.id, ...use, ...(change > 0 && { change }) }];
}

/**
 * The uses of a card once the visit gave everything back. An empty one stays in its place: without it another phone,
 * which still knows the use, would bring it back.
 */
export function withoutUse(card: Spent, visit: Visit): GiftRedemption[] {
  const uses = takenBy(card, visit);
  const others = card.redemptions.filter((use) => !uses.includes(use));
  const last = uses.at(-1);
  return last ? [...others, { ...last, amount: 0, change: changesIn(uses) + 1 }] : others;
}
