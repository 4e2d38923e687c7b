import type { Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { fold } from '@/lib/format/search';

import type { GiftCard } from './records';

export type GiftState = 'ativo' | 'usado' | 'vencido';

type Spent = Pick<GiftCard, 'amount' | 'redemptions'>;

export const giftUsed = ({ redemptions }: Pick<GiftCard, 'redemptions'>): number =>
  sum(redemptions.map(({ amount }) => amount));

export const giftBalance = (card: Spent): number => roundCents(Math.max(0, card.amount - giftUsed(card)));

export const giftExpired = ({ expires }: Pick<GiftCard, 'expires'>, today: Day): boolean =>
  Boolean(expires && expires < today);

/** A card without balance is used, also after its last day. */
export function giftState(card: Spent & Pick<GiftCard, 'expires'>, today: Day): GiftState {
  if (giftBalance(card) === 0) return 'usado';
  return giftExpired(card, today) ? 'vencido' : 'ativo';
}

/** What the cards that can still be used are good for. */
export const balanceToUse = (cards: readonly GiftCard[], today: Day): number =>
  sum(cards.filter((card) => giftState(card, today) === 'ativo').map(giftBalance));

/** The cards that can be used today, first those that may be this client's. */
export function usableCards(cards: readonly GiftCard[], client: string, today: Day): GiftCard[] {
  const name = fold(firstName(client));
  const isTheirs = ({ recipient }: GiftCard) => name !== '' && fold(recipient).startsWith(name);
  return cards
    .filter((card) => giftState(card, today) === 'ativo')
    .sort((a, b) => Number(isTheirs(b)) - Number(isTheirs(a)));
}

/** What changes in a card whose money has come. */
export const paidOn = ({ method }: Pick<GiftCard, 'method'>, day: Day) =>
  ({ paid: true, method: method ?? 'pix', soldAt: day }) satisfies Partial<GiftCard>;
