import type { Day } from '@/lib/format/dates';
import { dayIn, monthOf } from '@/lib/format/months';
import { dueDays } from '@/lib/pessoal/bills';
import { isCardPurchase } from '@/lib/pessoal/entries';
import { openInvoices } from '@/lib/pessoal/invoices';
import { dasBill, openMonth } from '@/lib/pessoal/mei/das';
import type { FinBill, FinCard, FinSettings, FinTransaction } from '@/lib/pessoal/records';

import { monthsFrom, type CashFlowItem, type Span } from './cashFlowItem';

// What entries, bills, cards and settings let expect, of the household and of the business.

/** Of entries still to be paid or received. Purchases on a card go out with its invoice. */
export const openEntries = (txs: readonly FinTransaction[], { today, end }: Span): CashFlowItem[] =>
  txs
    .filter((tx) => !tx.paid && tx.type !== 'transferencia' && !isCardPurchase(tx) && tx.date <= end)
    .map(({ date, type, amount, description }) => {
      const [kind, name, way] =
        type === 'receita' ? (['receita', 'Receita', 1] as const) : (['despesa', 'Despesa', -1] as const);
      return { date: later(date, today), amount: way * amount, label: description || name, kind };
    });

export const bills = (list: readonly FinBill[], span: Span): CashFlowItem[] =>
  list
    .filter(({ active }) => active)
    .flatMap((bill) =>
      dueDays(bill, span.end).map((day) => ({
        date: later(day, span.today),
        amount: -bill.amount,
        label: bill.name,
        kind: 'conta',
      })),
    );

export const invoices = (
  cards: readonly FinCard[],
  txs: readonly FinTransaction[],
  { today, end }: Span,
): CashFlowItem[] =>
  openInvoices(cards, txs, today, end).map(({ card, due, open }) => ({
    date: later(due, today),
    amount: -open,
    label: `Fatura ${card.name}`,
    kind: 'fatura',
  }));

interface Taxed {
  settings?: FinSettings | null;
  txs: readonly FinTransaction[];
  bills: readonly FinBill[];
}

/** The monthly tax of a MEI, where it is neither entered already, paid or not, nor a bill. */
export function taxes({ settings, txs, bills }: Taxed, { today, end }: Span): CashFlowItem[] {
  if (!settings?.meiEnabled || !(settings.dasValue > 0)) return [];
  const { dasDay, dasValue } = settings;
  const open = openMonth(txs, settings, monthOf(today));
  return monthsFrom(open, 5)
    .filter((month) => !dasBill(bills, month))
    .map((month) => dayIn(month, Math.min(28, dasDay)))
    .filter((day) => day <= end)
    .map((day) => ({ date: later(day, today), amount: -dasValue, label: 'DAS MEI', kind: 'das' }));
}

const later = (day: Day, other: Day): Day => (day > other ? day : other);
