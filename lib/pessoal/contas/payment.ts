import type { Draft } from '@/lib/data/documents/documentOperations';
import { stableUuid } from '@/lib/data/stableUuid';
import { cut } from '@/lib/format/cut';
import { brl } from '@/lib/format/money';

import type { BillShare, FinBill, FinTransaction } from '../records';

import { MOST_NAMES, sharesOf } from './split';

/** Known by the payment and their place in it, so that they go with it. */
const shareId = (paymentId: string, place: number): string => stableUuid(`${paymentId}|${place}`);

type Paid = Pick<FinTransaction, 'id' | 'date' | 'amount' | 'accountId' | 'scope' | 'description'>;

/** What others owe of a bill once it is paid, whichever way that was. */
export const owedBy = (payment: Paid, { name: description, split, amount }: FinBill) =>
  owedShares({ ...payment, description }, sharesOf(split ?? [], amount, payment.amount));

/** The parts that others have in a payment, as money to receive. */
export const owedShares = (
  { id, date, description, accountId, scope }: Paid,
  shares: BillShare[],
): (Draft<FinTransaction> & { id: string })[] =>
  shares.map((part, place) => ({
    id: shareId(id, place),
    date,
    description: cut(`Parte de ${part.name} — ${description}`, 120),
    amount: part.share,
    type: 'receita',
    category: 'Reembolso',
    accountId,
    toAccountId: null,
    cardId: null,
    billId: null,
    paid: false,
    scope,
  }));

/** Whose part of a bill an entry is; undefined when it is none. */
export const sharedWith = ({ type, description }: FinTransaction): string | undefined =>
  type === 'receita' ? /^Parte de (.+?) — /.exec(description)?.[1] : undefined;

/** What others still owe of a payment. */
export function sharesOwed(paymentId: string, entries: readonly FinTransaction[]): FinTransaction[] {
  const ids = new Set(Array.from({ length: MOST_NAMES }, (_, place) => shareId(paymentId, place)));
  return entries.filter(({ id, paid }) => !paid && ids.has(id));
}

/** Tells the others what to pay. They have to read the amounts, whatever the person hides on the own screen. */
export const splitText = ({ name }: FinBill, shares: BillShare[], paid: number): string =>
  [`${name}: ${brl(paid)} dividido.`, ...shares.map((part) => `${part.name}: ${brl(part.share)}`)].join('\n');
