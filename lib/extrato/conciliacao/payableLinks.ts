import type { Client } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { FEE_DAYS_AHEAD } from '@/lib/negocio/dinheiro/fees';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Finder, Target } from './finder';
import { linkOf } from './linkOf';
import { paidTogether } from './paidTogether';
import { earned, type Payable, refOf } from './payableOf';
import { payablesOf } from './payables';
import { namer } from './payers';
import type { ImportContext } from './records';

/** Without the client's name a payment must come within days; with it, within two months of what is owed. */
export const DAYS = 3;
export const DAYS_BY_NAME = 60;
/** Where nobody knows when something was noted as received, that was about when it came. */
const DAYS_AFTER_VISIT = 15;

/** What clients owe, and what they have paid already without a line that shows it. */
export const payablesFrom = (context: ImportContext, firstLine: Day): Payable[] =>
  payablesOf(context, addDays(firstLine, -DAYS_BY_NAME));

/** Finds the line that is as high as one of them, or as several that are paid together. */
export function payableLinks(payables: readonly Payable[], people: readonly Client[]): Finder {
  const names = new Map(people.map(({ id, name }) => [id, name]));
  const near = indexByAmount(
    [...payables.map((payable): Paid => [payable]), ...paidTogether(payables)].map((paid) =>
      offerOf(paid, names.get(paid[0].clientId ?? '') ?? ''),
    ),
    ({ amount }) => amount,
    ({ day }) => day,
  );
  const whoseOf = namer(people);

  return ({ row, type }, offer) => {
    if (row.amount <= 0 || payables.length === 0) return;
    const day = dayNumber(row.date);
    const found = near(row.amount, day - DAYS_BY_NAME, day + DAYS_BY_NAME)
      .map(({ item }) => item)
      .filter(({ byName, byChance }) => isIn(byName, day) || isIn(byChance, day));
    if (found.length === 0) return;
    const { named, isSure, isOther } = whoseOf(
      row.description,
      found.filter(({ byName }) => isIn(byName, day)).map(({ clientId }) => clientId),
    );
    for (const {
      clientId,
      byName,
      byChance,
      noted,
      isReceived,
      isNameless,
      likely,
      target,
      unsure,
    } of found) {
      const isNamed = named.has(clientId ?? '');
      // A line that names somebody who has something as high is for that.
      if (named.size > 0 && !isNamed) continue;
      const late = Math.min(3, ...noted.map((one) => Math.abs(day - one))) / 2;
      if (isNamed && isSure && isIn(byName, day)) {
        offer(target, likely + (isSure === 'whole' ? 4 : 3.5) - late);
        continue;
      }
      // Savings that come back are nobody's payment. A husband may pay, or somebody the app doesn't know; another client
      // pays for what is theirs.
      if (type === 'transferencia' || !isIn(byChance, day)) continue;
      if (isOther && clientId !== null && !isReceived) continue;
      offer(isReceived && !isNameless ? unsure : target, likely - late);
    }
  };
}

/** What one line may show. */
type Paid = readonly [Payable, ...Payable[]];
type Span = readonly [from: number, to: number];

const isIn = ([from, to]: Span, day: number): boolean => day >= from && day <= to;

function offerOf(paid: Paid, name: string) {
  const [first] = paid;
  const { clientId, isReceived, isNameless } = first;
  const target = paid.length > 1 ? targetOfAll(paid, name) : targetOf(first);
  const spans = paid.map(spansOf);
  return {
    amount: sum(paid.map(({ amount }) => amount)),
    day: paid.reduce((last, { day, notedOn = day }) => (notedOn > last ? notedOn : last), ''),
    clientId,
    isReceived,
    isNameless,
    likely: likely(first) - (paid.length > 1 ? 0.2 : 0),
    byName: within(spans.map(({ byName }) => byName)),
    byChance: within(spans.map(({ byChance }) => byChance)),
    noted: paid.flatMap(({ day, notedOn = day }) => [dayNumber(day), dayNumber(notedOn)]),
    target,
    unsure: { ...target, isUnsure: true },
  };
}

const within = (spans: readonly Span[]): Span => [
  Math.max(...spans.map(([from]) => from)),
  Math.min(...spans.map(([, to]) => to)),
];

/** The days on which the money may have come, if the line names who paid, and if only the amount speaks for it. */
function spansOf(payable: Payable): { byName: Span; byChance: Span } {
  const { kind, isReceived, isNameless, notedOn, visitOn = payable.day } = payable;
  const day = dayNumber(payable.day);
  const around: Span = [day - DAYS, day + DAYS];
  if (!isReceived) {
    const ahead = kind === 'club' ? FEE_DAYS_AHEAD : DAYS;
    return { byName: [day - ahead, day + DAYS_BY_NAME], byChance: around };
  }
  const last = notedOn ? dayNumber(notedOn) + DAYS : Math.max(day, dayNumber(visitOn)) + DAYS_AFTER_VISIT;
  return {
    byName: [day - DAYS, last],
    // Its own line is in the statement, whoever the bank names.
    byChance: isNameless ? around : [day, notedOn ? last : day + DAYS],
  };
}

/** A Pix that the counter has noted is surer than a debt that happens to be as high. */
function likely({ kind, isReceived, isNameless }: Payable): number {
  if (isReceived) return isNameless ? 4.5 : 3.5;
  return kind === 'appt' ? 4 : 3.5;
}

const targetOf = (payable: Payable): Target => ({
  kind: payable.kind,
  ids: [payable.id],
  slots: [slotOf(payable)],
  pays: payable.pays,
  label: () => (payable.isReceived ? `${payable.label} · já recebido` : payable.label),
  becomes: earned(payable),
});

function targetOfAll(paid: Paid, name: string): Target {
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
