import type { Client } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Target } from './finder';
import { linkOf } from './linkOf';
import { paidTogether, type Together } from './paidTogether';
import { earned, type Payable, refOf } from './payableOf';
import { payablesOf } from './payables';
import { payerFinder } from './payers';
import type { ImportContext, PreviewLine } from './records';
import { common, DAYS_BY_NAME, isIn, whenPaid } from './whenPaid';

/** What clients owe, and what they have paid already without a line that shows it. */
export const payablesFrom = (context: ImportContext, firstLine: Day): Payable[] =>
  payablesOf(context, addDays(firstLine, -DAYS_BY_NAME));

/** Says the same of each line. */
export interface PayableTarget extends Target {
  kind: Payable['kind'];
  label: () => string;
}

/** Finds the line that is as high as one of them, or as several that are paid together. */
export function payableLinks(
  payables: readonly Payable[],
  people: readonly Client[],
): (line: Pick<PreviewLine, 'row' | 'type'>, offer: (target: PayableTarget, score: number) => void) => void {
  const names = new Map(people.map(({ id, name }) => [id, name]));
  const sums = [...payables.map((payable): Together => [payable]), ...paidTogether(payables)];
  const near = indexByAmount(
    sums.map((paid) => offerOf(paid, names.get(paid[0].clientId ?? '') ?? '')),
    ({ amount }) => amount,
    ({ day }) => day,
  );
  const payersOf = payerFinder(people);

  return ({ row, type }, offer) => {
    if (row.amount <= 0 || payables.length === 0) return;
    const day = dayNumber(row.date);
    const found = near(row.amount, day - DAYS_BY_NAME, day + DAYS_BY_NAME)
      .map(({ item }) => item)
      .filter(({ byName, byAmount }) => isIn(byName, day) || isIn(byAmount, day));
    if (found.length === 0) return;
    const owners = found.filter(({ byName }) => isIn(byName, day)).map(({ clientId }) => clientId);
    const { named, surety, isOther } = payersOf(row.description, new Set(owners));
    for (const one of found) {
      const isNamed = named.has(one.clientId ?? '');
      // A line that names somebody who has something as high is for that.
      if (named.size > 0 && !isNamed) continue;
      const score = one.likely - Math.min(3, ...one.days.map((about) => Math.abs(day - about))) / 2;
      if (isNamed && surety > 0 && isIn(one.byName, day)) {
        offer(one.target, score + surety);
        continue;
      }
      // A husband may pay, or somebody the app doesn't know; another client pays for what is theirs.
      const isOthers = isOther && one.clientId !== null && !one.isReceived;
      // Savings that come back are nobody's payment.
      if (isOthers || type === 'transferencia' || !isIn(one.byAmount, day)) continue;
      offer(one.unsure ?? one.target, score);
    }
  };
}

/** What one line may show, ready to be compared with thousands of them. */
function offerOf(paid: Together, name: string) {
  const [first] = paid;
  const { clientId, isReceived, isNameless } = first;
  const target = paid.length > 1 ? targetOfAll(paid, name) : targetOf(first);
  const spans = paid.map(whenPaid);
  return {
    clientId,
    isReceived,
    target,
    unsure: isReceived && !isNameless ? { ...target, isUnsure: true } : null,
    likely: likely(first),
    amount: sum(paid.map(({ amount }) => amount)),
    /** By which it is found. */
    day: paid.reduce((last, { day, notedOn = day }) => (notedOn > last ? notedOn : last), ''),
    /** About which the money came. */
    days: paid.flatMap(({ day, notedOn = day }) => [dayNumber(day), dayNumber(notedOn)]),
    byName: common(spans.map(({ byName }) => byName)),
    byAmount: common(spans.map(({ byAmount }) => byAmount)),
  };
}

/** A Pix that the counter has noted is surer than a visit that happens to be as high, and that than what was noted. */
function likely({ kind, isReceived, isNameless }: Payable): number {
  if (isReceived) return isNameless ? 4.5 : 3.9;
  return kind === 'appt' ? 4 : 3.5;
}

const targetOf = (payable: Payable): PayableTarget => ({
  kind: payable.kind,
  ids: [payable.id],
  slots: [slotOf(payable)],
  pays: payable.pays,
  label: () => (payable.isReceived ? `${payable.label} · já recebido` : payable.label),
  becomes: earned(payable),
});

function targetOfAll(paid: Together, name: string): PayableTarget {
  const { kind, ids, pays, label } = linkOf(
    paid.map((payable) => [payable, payable.amount]),
    name,
  );
  return { kind, ids, pays, slots: paid.map(slotOf), label: () => label, becomes: earned(paid[0]) };
}

/** What no second line can settle: a deposit and the rest of a price, and each part that was noted, are paid apart. */
export const slotOf = ({ kind, id, isDeposit, isReceived, notedOn, amount }: Payable): string =>
  [refOf({ kind, id }), isDeposit && 'deposit', isReceived && notedOn && `${notedOn} ${amount}`]
    .filter(Boolean)
    .join(':');
