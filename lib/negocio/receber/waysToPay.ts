import { groupBy } from '@/lib/data/groupBy';
import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';

import type { MoneyRow } from '../dinheiro/records';

/** What money may pay; or what was noted as received, and money shows. It does one or the other. */
export interface Debt {
  kind: string;
  amount: number;
  date: Day;
  isReceived?: boolean;
  /** The day on which somebody noted it. */
  notedOn?: Day;
  /** Null where anybody may pay. */
  clientId: string | null;
  isDeposit?: boolean;
}

/** One debt, and how much of it a payment pays. */
export interface PaidDebt<One = MoneyRow> {
  row: One;
  amount: number;
}
type Way<One> = PaidDebt<One>[];
type FamilyOf = (clientId: string | null) => string | undefined;

/**
 * All ways in which an amount pays some of these debts, the surest first: one as high; some of one day; some that follow each
 * other; the oldest and a part of the last; a part of any. Of each, one client's come before a family's. None where it is
 * more than all of them.
 */
export function waysToPay<One extends Debt>(
  debts: readonly One[],
  amount: number,
  familyOf: FamilyOf = () => undefined,
): Way<One>[] {
  // Most lines of a bank are more than what is open.
  if (sum(debts.map((one) => one.amount)) < amount) return [];
  const open = [...debts].sort((a, b) => compare(a.date, b.date));
  const ofEach = (ownerOf: FamilyOf) => {
    const owned = open.filter((one) => isShared(one) && ownerOf(one.clientId));
    return groupBy(owned, ({ clientId, isReceived }) => `${isReceived} ${ownerOf(clientId)}`).values();
  };
  const owners = [...ofEach((clientId) => clientId ?? undefined), ...ofEach(familyOf)];
  const asHigh = [...open.map((one) => [one]), ...ofOneDay(open, familyOf).sort(ofOneClientFirst)]
    .filter((some) => sum(some.map((one) => one.amount)) === amount)
    .map((some) => some.map((row) => ({ row, amount: row.amount })));
  // What begins in the middle of a day comes to an amount by chance.
  const inTurn = owners.flatMap((theirs) =>
    theirs.flatMap(({ date }, place) =>
      date === theirs[place - 1]?.date ? [] : [inOrder(theirs.slice(place), amount) ?? []],
    ),
  );
  const ways = [
    ...asHigh,
    ...inTurn.filter(isWhole),
    ...owners.map((theirs) => inOrder(theirs, amount) ?? []),
    ...open.filter((one) => mayBePart(one) && one.amount > amount).map((row) => [{ row, amount }]),
  ].filter(({ length }) => length > 0);
  // Many are found in several of these ways.
  return [...new Map(ways.map((way) => [way.map(({ row }) => open.indexOf(row)).join(), way])).values()];
}

/** Whether nothing of these debts is left. */
export const isWhole = (way: Way<Pick<Debt, 'amount'>>): boolean =>
  way.every(({ row, amount }) => amount === row.amount);

/** Spends an amount on debts in this order, of the last one in part; undefined when some of it is left. */
export function inOrder<One extends Debt>(debts: readonly One[], amount: number): Way<One> | undefined {
  let left = amount;
  const paid = debts.flatMap((row): Way<One> => {
    if (left <= 0 || (!mayBePart(row) && row.amount > left)) return [];
    const part = Math.min(left, row.amount);
    left = roundCents(left - part);
    return [{ row, amount: part }];
  });
  return left === 0 && paid.length > 0 ? paid : undefined;
}

export type Several<One> = [One, ...One[]];

/** Of more things of one day nobody could tell which were meant. */
const MOST = 5;

/** What one client or one family has open of one day, or noted on one, may come in one sum: all of it, or some. */
export function ofOneDay<One extends Debt>(debts: readonly One[], familyOf: FamilyOf): Several<One>[] {
  const days = groupBy(debts.filter(isShared), ({ clientId, isReceived, date, notedOn = date }) =>
    [familyOf(clientId) ?? clientId, isReceived, notedOn].join(' '),
  );
  return [...days.values()]
    .flatMap((ofDay) =>
      ofDay.length <= MOST ? someOf(ofDay) : [...groupBy(ofDay, ({ clientId }) => clientId).values()],
    )
    .filter((some): some is Several<One> => some.length > 1);
}

/** Each choice of them. */
export const someOf = <One>(all: readonly One[]): One[][] =>
  all.reduce<One[][]>((some, one) => [...some, ...some.map((chosen) => [...chosen, one])], [[]]);

const ofOneClientFirst = <One extends Debt>(a: readonly One[], b: readonly One[]): number =>
  clientsOf(a) - clientsOf(b);
const clientsOf = (some: readonly Debt[]): number => new Set(some.map(({ clientId }) => clientId)).size;

/** Whether it may be paid in one sum with others. */
const isShared = ({ clientId, isDeposit }: Debt): boolean => !!clientId && !isDeposit;

/** Deposits, gift cards and months of the club are paid whole or not at all. */
const mayBePart = ({ kind, isDeposit }: Debt): boolean => !isDeposit && kind !== 'gift' && kind !== 'club';
