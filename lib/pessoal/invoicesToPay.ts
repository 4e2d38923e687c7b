import type { Day } from '@/lib/format/dates';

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
