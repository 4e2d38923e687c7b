import { groupBy } from '@/lib/data/groupBy';

import type { Families } from './families';
import type { Payable } from './payableOf';

export type Together = readonly [Payable, ...Payable[]];

/** Of more things of one day nobody could tell which were meant. */
const MOST = 5;

/** What one client or one family owes of one day, or has paid on one, may come in one sum: all of it, or some. */
export function paidTogether(
  payables: readonly Payable[],
  { familyOf }: Pick<Families, 'familyOf'>,
): Together[] {
  const all = payables.filter(({ clientId, isDeposit }) => clientId && !isDeposit);
  const days = groupBy(all, ({ clientId, isReceived, day, notedOn = day }) =>
    [familyOf(clientId) ?? clientId, isReceived, notedOn].join(' '),
  );
  return [...days.values()].flatMap((ofDay) =>
    ofDay.length <= MOST
      ? someOf(ofDay).filter(isSeveral)
      : [...groupBy(ofDay, ({ clientId }) => clientId).values()].filter(isSeveral),
  );
}

const isSeveral = (paid: Payable[]): paid is [Payable, ...Payable[]] => paid.length > 1;

/** Each choice of them. */
const someOf = (all: readonly Payable[]): Payable[][] =>
  all.reduce<Payable[][]>((some, one) => [...some, ...some.map((chosen) => [...chosen, one])], [[]]);
