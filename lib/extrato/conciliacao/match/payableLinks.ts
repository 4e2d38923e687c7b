import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { ofOneDay, type Several } from '@/lib/negocio/receber/waysToPay';

import type { ImportContext, PreviewLine } from '../records';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Target } from './finder';
import { linkOf } from './linkOf';
import type { Nearness, Sign } from './order';
import { earned, type Payable, refOf } from './payableOf';
import { payablesOf } from './payables';
import type { People } from './payers';
import { common, DAYS_BY_NAME, isIn, whenPaid } from './whenPaid';

/** Days in which the line of a payment may come. */
const BRIEF = 10;
const LONG = 2 * DAYS_BY_NAME;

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
  people: People,
): (line: Pick<PreviewLine, 'row' | 'type'>, offer: (target: PayableTarget, near: Nearness) => void) => void {
  const alone = payables.map((payable): Several<Payable> => [payable]);
  const offers = [...alone, ...ofOneDay(payables, people.familyOf)].map((paid) => offerOf(paid, people));
  const [amountOf, fromOf] = [({ amount }: Offer) => amount, ({ from }: Offer) => from];
  // Most were noted on their day, and concern a few lines: those of months are looked for apart.
  const isBrief = ({ from, to }: Offer) => to - from <= BRIEF;
  const brief = indexByAmount(offers.filter(isBrief), amountOf, fromOf);
  const long = indexByAmount(
    offers.filter((one) => !isBrief(one)),
    amountOf,
    fromOf,
  );

  return ({ row, type }, offer) => {
    if (row.amount <= 0 || payables.length === 0) return;
    const day = dayNumber(row.date);
    const found = [...long(row.amount, day - LONG, day), ...brief(row.amount, day - BRIEF, day)]
      .map(({ item }) => item)
      .filter(({ byName, byAmount }) => isIn(byName, day) || isIn(byAmount, day));
    if (found.length === 0) return;
    const owners = found.filter(({ byName }) => isIn(byName, day)).map(({ clientId }) => clientId);
    const { named, by, isOther, families } = people.payersOf(row.description, new Set(owners));
    for (const one of found) {
      const isNamed = named.has(one.clientId ?? '');
      // A line that names somebody who has something as high is for that.
      if (named.size > 0 && !isNamed) continue;
      const days = Math.min(...one.days.map((about) => Math.abs(day - about)));
      const what = one.isReceived ? 'noted' : 'owed';
      if (isNamed && by && isIn(one.byName, day)) {
        offer(one.target, { sign: NAMED[by][what], days });
        continue;
      }
      // Savings that come back are nobody's payment.
      if (type === 'transferencia' || !isIn(one.byAmount, day)) continue;
      const isOfFamily = one.family && families.includes(one.family) && !isNamed;
      // A husband may pay, or a mother of another name for brother and sister; another client pays for what is theirs.
      const mayBeAnybodys = one.isReceived || !(isOther && (one.clientId !== null || !one.isOfOne));
      if (!isOfFamily && !mayBeAnybodys) continue;
      offer(one.unsure ?? one.target, { sign: isOfFamily ? NAMED.family[what] : one.sign, days });
    }
  };
}

type Offer = ReturnType<typeof offerOf>;

/** What one line may show, ready to be compared with thousands of them. */
function offerOf(paid: Several<Payable>, { nameOf, familyOf }: People) {
  const [first] = paid;
  const { isReceived, isNameless } = first;
  const clients = [...new Set(paid.map(({ clientId }) => clientId))];
  const isOfOne = clients.length === 1;
  const target = paid.length > 1 ? targetOfAll(paid, clients.map(nameOf).join(', ')) : targetOf(first);
  const spans = paid.map(whenPaid);
  const byName = common(spans.map((span) => span.byName));
  const byAmount = common(spans.map((span) => span.byAmount));
  return {
    /** Null for a family, and where anybody may have paid. */
    clientId: isOfOne ? first.clientId : null,
    isOfOne,
    family: familyOf(first.clientId),
    isReceived,
    target,
    unsure: isReceived && !isNameless ? { ...target, isUnsure: true } : null,
    sign: signOf(first),
    amount: sum(paid.map(({ amount }) => amount)),
    /** About which the money came. */
    days: paid.flatMap(({ date, notedOn = date }) => [dayNumber(date), dayNumber(notedOn)]),
    byName,
    byAmount,
    from: Math.min(byName[0], byAmount[0]),
    to: Math.max(byName[1], byAmount[1]),
  };
}

const NAMED = {
  name: { noted: 'noted of its client', owed: 'owed by its client' },
  part: { noted: 'noted, by a part of the name', owed: 'owed, by a part of the name' },
  family: { noted: 'noted of the family', owed: 'owed by the family' },
} as const;

/** What a line is that names nobody. */
function signOf({ kind, isReceived, isNameless }: Payable): Sign {
  if (isReceived) return isNameless ? 'Pix of the counter' : 'noted';
  return kind === 'appt' ? 'open visit' : 'owed';
}

const targetOf = (payable: Payable): PayableTarget => ({
  kind: payable.kind,
  ids: [payable.id],
  slots: [slotOf(payable)],
  pays: payable.pays,
  label: () => (payable.isReceived ? `${payable.label} · já recebido` : payable.label),
  becomes: earned(payable),
});

function targetOfAll(paid: Several<Payable>, name: string): PayableTarget {
  const { kind, ids, shows, pays, label } = linkOf(
    paid.map((row) => ({ row, amount: row.amount })),
    name,
  );
  return { kind, ids, shows, pays, slots: paid.map(slotOf), label: () => label, becomes: earned(paid[0]) };
}

/** What no second line can settle: a deposit and the rest of a price, and each part that was noted, are paid apart. */
export const slotOf = ({ kind, id, isDeposit, isReceived, notedOn, amount }: Payable): string =>
  [refOf({ kind, id }), isDeposit && 'deposit', isReceived && notedOn && `${notedOn} ${amount}`]
    .filter(Boolean)
    .join(':');
