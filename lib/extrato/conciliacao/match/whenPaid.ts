import { FEE_DAYS_AHEAD } from '@/lib/negocio/dinheiro/fees';

import { dayNumber } from './amountIndex';
import type { Payable } from './payableOf';

/** Without the client's name a payment must come within days; with it, from a week before what is owed to two months after. */
export const DAYS = 3;
const DAYS_AHEAD = 7;
export const DAYS_BY_NAME = 60;
/** Where nobody knows when something was noted as received, that was about when it came. */
const DAYS_AFTER_VISIT = 15;

/** Days as numbers, both included. */
export type Span = readonly [from: number, to: number];

export const isIn = ([from, to]: Span, day: number): boolean => day >= from && day <= to;

/** The days on which several are paid together. */
export const common = (spans: readonly Span[]): Span => [
  Math.max(...spans.map(([from]) => from)),
  Math.min(...spans.map(([, to]) => to)),
];

/** When the line may come that names who pays, and when one of which only the amount speaks for it. */
export function whenPaid(payable: Payable): { byName: Span; byAmount: Span } {
  const { kind, isReceived, isNameless, notedOn, visitOn = payable.date } = payable;
  const day = dayNumber(payable.date);
  const around: Span = [day - DAYS, day + DAYS];
  if (!isReceived) {
    const ahead = kind === 'club' ? FEE_DAYS_AHEAD : DAYS_AHEAD;
    return { byName: [day - ahead, day + DAYS_BY_NAME], byAmount: around };
  }
  // Later money is for something else.
  const last = notedOn ? dayNumber(notedOn) + DAYS : Math.max(day, dayNumber(visitOn)) + DAYS_AFTER_VISIT;
  return {
    byName: [day - DAYS, last],
    // It has a line of its own, whomever the bank names.
    byAmount: isNameless ? around : [day, notedOn ? last : day + DAYS],
  };
}
