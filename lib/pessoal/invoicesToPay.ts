import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';

import { billsDue } from './bills';
import { openInvoices } from './invoices';
import type { FinBill, FinCard, FinTransaction } from './records';

/** Something to pay on a day: a bill, or the invoice of a card. */
export type Due = Pick<FinBill, 'name' | 'amount' | 'nextDue'>;

interface Cards {
  today: Day;
  cards?: readonly FinCard[];
  txs: readonly FinTransaction[];
}

/** The open invoices until a day, late ones too, to be told beside the bills: who is asked for both pays both. */
export const invoicesToPay = ({ cards = [], txs, today }: Cards, until: Day): Due[] =>
  openInvoices(cards, txs, today, until).map(({ card, due, open }) => ({
    name: `Fatura ${card.name}`,
    amount: open,
    nextDue: due,
  }));

/** Where it is paid: only bills are in use or not. */
export const placeToPay = (due: Due) => ('active' in due ? '/contas' : '/cartoes');

/** What is to be paid until a day, bills and invoices, the earliest first; late ones too. */
export const toPayUntil = (household: Cards & { bills: readonly FinBill[] }, until: Day): Due[] =>
  [...billsDue(household.bills, until, 0), ...invoicesToPay(household, until)].sort((a, b) =>
    compare(a.nextDue, b.nextDue),
  );
