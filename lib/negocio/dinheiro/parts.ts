import { same } from '@/lib/data/same';
import type { Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';

/** Money that came in for something sold. A `type`, for it is stored as JSON. */
export type Part = {
  /** Of the entry whose bank line shows it, else its own. */
  id: string;
  on: Day;
  amount: number;
};

/** Null where nothing was noted; an empty list says that nothing came, such as for a session of a paid package. */
export type Parts = Part[] | null | undefined;

interface Sold {
  parts?: Parts;
}

/** A record that is paid by all that came in for it, or still open. */
export interface Paid {
  parts: Part[];
  isPaid: boolean;
}

/** What came in when somebody said "Pago": all that was still open on that day, maybe nothing. */
export const REST = 'resto';

const isRest = ({ id }: Part): boolean => id === REST;

/**
 * What came in without that. It says nothing in a visit that was called off, and may stand in an open record: another
 * phone had not heard that "Pago" was taken back.
 */
export const beside = (parts: Parts): Part[] => parts?.filter((part) => !isRest(part)) ?? [];

const AT_TILL = 'venda:';

/** The part of a visit that a sale at the till has paid. Its money counts with the sale. */
export const tillPart = (saleId: string): string => AT_TILL + saleId;

const isOfTill = ({ id }: Part): boolean => id.startsWith(AT_TILL);

/** What sales at the till have paid, by their ids. */
export const paidAtTill = (parts: Parts): [saleId: string, amount: number][] =>
  parts?.filter(isOfTill).map(({ id, amount }) => [id.slice(AT_TILL.length), amount]) ?? [];

/** All of that. */
export const atTill = (parts: Parts): number => amountOf(parts?.filter(isOfTill) ?? []);

const amountOf = (parts: readonly Part[]): number => sum(parts.map(({ amount }) => amount));

/** What came in for a price that is still open, never more than it. */
export const soFar = (parts: Parts, price: number): number => Math.min(price, amountOf(beside(parts)));

/** What the app shows line by line: the parts that brought something. */
export const partsShown = (parts: Parts, isPaid: boolean): Part[] =>
  (isPaid ? (parts ?? []) : beside(parts)).filter((part) => part.amount > 0 && !isOfTill(part));

/** A part came in for what is open. Once they reach the price, it is paid. */
export function receive(parts: Parts, price: number, part: Part): Paid {
  const all = [...beside(parts).filter(({ id }) => id !== part.id), part];
  return isRest(part) ? { parts: all, isPaid: true } : joined(all, price);
}

/** The same for parts that came in on several phones. */
export function joined(all: Part[], price: number): Paid {
  const isPaid = all.length > 0 && amountOf(all) >= price;
  return { parts: isPaid ? [...all, { id: REST, on: all.at(-1)!.on, amount: 0 }] : all, isPaid };
}

/** What came in for something open when it is all of its price: several phones may each have received a part. */
export const wholeIn = (parts: Parts, price: number): Paid | null =>
  price > 0 && soFar(parts, price) === price ? joined(beside(parts), price) : null;

/** Takes exactly these parts back, whatever came since. Null when there is none of them. */
export function giveBack(parts: Parts, price: number, ids: readonly string[]): Paid | null {
  const left = (parts ?? []).filter(({ id }) => !ids.includes(id));
  if (left.length === (parts ?? []).length) return null;
  const isPaid = left.some(isRest) && amountOf(left) >= price;
  return { parts: isPaid ? left : opened(left), isPaid };
}

/**
 * What stays in a record that the app itself opens again because too little came: the rest becomes a part like others,
 * with an id that all phones come to.
 */
export const opened = <Given extends Parts>(parts: Given): Given =>
  parts
    ?.filter((part) => !isRest(part) || part.amount > 0)
    .map((part, place) => (isRest(part) ? { ...part, id: `${REST} ${part.on} ${place}` } : part)) as Given;

/** How what came in for a paid record compares with its price, where the one was changed without knowing of the other. */
export function paidBeyond(parts: Parts, price: number): number {
  return parts?.some(isRest) ? roundCents(amountOf(parts) - price) : 0;
}

/**
 * Bank lines had paid it, and one phone took them back without having heard that another received all of it by hand: that
 * stays. Null for everything else.
 */
export function receivedByHand(
  { parts }: Sold,
  price: number,
  { mine, theirs, before }: { mine: Sold; theirs: Sold; before?: Sold },
): Paid | null {
  const restOf = (one?: Sold) => one?.parts?.find(isRest);
  const rest = [mine, theirs].map(restOf).find((one) => one && one.amount >= price);
  const isByHand = price > 0 && restOf(before)?.amount === 0;
  return rest && isByHand ? { parts: [...beside(parts), rest], isPaid: true } : null;
}

/** What a record says of its payment. */
export interface Priced {
  price: number;
  isPaid: boolean;
  parts?: Parts;
}

/**
 * The parts after somebody has changed a record. "Pago" adds what was still open on that day, "Pendente" takes it away
 * again, and everything where that alone would pay the price: but for a sale at the till, which stays what it was. Who
 * corrects the price of something paid was paid so much.
 */
export function partsAfter(before: Priced, { price, isPaid, parts }: Priced, today: Day): Parts {
  if (!same(before.parts ?? null, parts ?? null)) return parts;
  const others = beside(parts);
  const left = roundCents(Math.max(0, price - amountOf(others)));
  if (isPaid && !before.isPaid) return [...others, { id: REST, on: today, amount: left }];
  if (!isPaid && before.isPaid) return left > 0 ? others : others.filter(isOfTill);
  if (isPaid && price !== before.price)
    return parts?.map((part) => (isRest(part) ? { ...part, amount: left } : part));
  return parts;
}
