import { groupBy } from '@/lib/data/groupBy';
import { compare } from '@/lib/format/compare';
import { roundCents, sum } from '@/lib/format/money';
import { isWhole, waysToPay, type PaidDebt } from '@/lib/negocio/receber/waysToPay';

import type { StatementLine } from '../../records';

import { dayNumber } from './amountIndex';
import { linkOf } from './linkOf';
import type { Matching } from './matching';
import { slotOf } from './payableLinks';
import { earned, type Payable } from './payableOf';
import { DAYS, isIn, whenPaid } from './whenPaid';

type Paid = PaidDebt<Payable>[];

/**
 * Links the lines that pay several debts at once, or a part of what the client owes whom they name: the oldest first, the
 * last of them in part. What was noted as received may have come bit by bit, too. More than is owed is an income of its own.
 */
export function linkParts({ lines, payables, people, taken, admits }: Matching): void {
  // Of each what is left is noted here.
  const open = payables.flatMap((one) =>
    one.clientId && !one.isDeposit && !taken.has(slotOf(one)) ? { ...one } : [],
  );
  if (open.length === 0) return;
  open.sort((a, b) => compare(a.date, b.date));
  const ofClient = groupBy(open, ({ clientId }) => clientId);
  const ofFamily = groupBy(open, ({ clientId }) => people.familyOf(clientId));
  const owners = new Set(ofClient.keys());

  const byDay = lines
    .map((line, place) => ({ line, place }))
    .filter(
      ({ line: { row, type, match, dup } }) =>
        row.amount > 0 && !match && type === 'receita' && dup !== 'repetido',
    )
    .sort((a, b) => compare(a.line.row.date, b.line.row.date));

  const paidBy = ({ description, date, amount }: StatementLine): Paid | undefined => {
    const { named, families } = people.payersOf(description, owners);
    const isNear = (one: Payable) => one.amount > 0 && isIn(whenPaid(one).byName, dayNumber(date));
    // "MARCELO" is the one who owes as much.
    const [own = [], another] = [...named]
      .map((id) => ofClient.get(id)!.filter(isNear))
      .filter((near) => sum(near.map((one) => one.amount)) >= amount);
    const theirs = families.flatMap((family) => (family && ofFamily.get(family)) || []);
    const owed = theirs.filter((one) => !one.isReceived && isNear(one));
    const ahead = [...new Set([...[...named].flatMap((id) => ofClient.get(id)!), ...theirs])].filter((one) =>
      isOfMonth(one, dayNumber(date)),
    );
    // Only who is named pays in part.
    const forFamily = (debts: Payable[]) =>
      waysToPay(debts, amount, people.familyOf).find((way) => way.length > 1 && isWhole(way));
    return (another ? undefined : waysToPay(own, amount)[0]) ?? forFamily(owed) ?? forFamily(ahead);
  };
  for (const { line, place } of byDay) {
    const paid = paidBy(line.row);
    if (!paid) continue;
    const names = new Set(paid.map(({ row }) => people.nameOf(row.clientId)));
    const match = linkOf(paid, [...names].join(', '));
    if (!admits(match)) continue;
    lines[place] = { ...line, ...earned(paid[0]!.row), match };
    for (const { row, amount } of paid) {
      taken.add(slotOf(row));
      row.amount = roundCents(row.amount - amount);
    }
  }
}

/** Sessions of a whole month are paid at its beginning: those of the days around, and of four weeks to come. */
const isOfMonth = ({ isReceived, amount, date }: Payable, paidOn: number): boolean =>
  !isReceived && amount > 0 && isIn([paidOn - DAYS, paidOn + 31], dayNumber(date));
