/*
 * Turns the rows of a card machine's report into the records that `commitSales` writes, without
 * storing them. Each row becomes a card sale, those not typed may also become shop sales, and the
 * fees become one expense a month. New card sales and earlier ones still waiting are then compared
 * with the known entries, and those found paid out get the id of that entry.
 */
import type { Change } from '@/lib/data/allRecords';
import { groupBy } from '@/lib/data/groupBy';
import type { Content } from '@/lib/data/records/index';
import { cut } from '@/lib/format/cut';
import { fmtBR, isoToBr } from '@/lib/format/dates';
import { sum, writtenMoney } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import type { Sale } from '@/lib/loja/records';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { CardSale, SalesRow } from '../../records';
import { providerName } from '../../vendas/providers';
import { NO_TIME } from '../../vendas/salesTwice';

import { arrivedPayouts } from './arrivedPayouts';
import type { NewEntry } from './planImport';

type New<T extends CardSale | Sale> = Content<T> & { id: string };

/** All that the report of a card machine writes. */
export interface SalesPlan {
  cardSales: New<CardSale>[];
  /** For the shop. */
  sales: New<Sale>[];
  /** What the provider kept, month by month. */
  fees: NewEntry[];
  /** Money that an account's statement has shown already. */
  payouts: Change<FinTransaction>[];
  /** Sales of earlier reports that the same money has paid out. */
  earlier: CardSale[];
}

export function planSales(
  rows: readonly SalesRow[],
  {
    provider,
    txs,
    known,
    firstNumber,
  }: {
    provider: string;
    txs: readonly FinTransaction[];
    /** The card sales of earlier reports. */
    known: readonly CardSale[];
    /** Null adds none to the shop. */
    firstNumber: number | null;
  },
  batchId: string,
  newId: (text: string) => string,
): SalesPlan {
  // Typed rows get a card sale but no shop sale. They take no number either: from 41 on, two sold
  // rows with a typed one between them are 41 and 42.
  const sold = rows.filter(({ isTyped }) => !isTyped);
  const sales =
    firstNumber === null
      ? []
      : sold.map((row, place) => ({
          id: newId(`${provider}|${row.key}|venda`),
          ...shopSale(row, provider, firstNumber + place),
        }));
  // Keyed by the row object itself, so the rows must not be copied between here and the lookup
  // below.
  const saleIds = new Map(sales.map(({ id }, place) => [sold[place], id]));
  // One for each row, in the same order: `commitSales` finds the card sale of a row by its place.
  const cardSales = rows.map((row) => ({
    id: newId(`${provider}|${row.key}`),
    provider,
    extId: row.extId ?? null,
    key: row.key,
    date: row.date,
    gross: row.gross,
    fee: row.fee,
    net: row.net,
    method: cut(row.methodLabel, 20),
    installments: row.installments,
    payoutDate: row.payoutDate,
    saleId: saleIds.get(row) ?? null,
    batchId,
    payoutTxId: null,
  }));
  // Sales that have a payout already are left out, so that no second entry claims them.
  const waiting = known.filter((sale) => sale.provider === provider && !sale.payoutTxId);
  const payouts = arrivedPayouts(cardSales, waiting, txs, provider);
  const paidOut = <Sale extends New<CardSale>>(sale: Sale): Sale => ({
    ...sale,
    payoutTxId: payouts.get(sale.id)?.before.id ?? null,
  });
  // Several sales may share one payout and then point to the same change; the set keeps it from
  // being written more than once.
  return {
    sales,
    cardSales: cardSales.map(paidOut),
    earlier: waiting.filter(({ id }) => payouts.has(id)).map(paidOut),
    fees: feeEntries(rows, provider, batchId, newId),
    payouts: [...new Set(payouts.values())],
  };
}

/**
 * The sale counts at its gross value, as the fee is an expense of its own; fee and net stand only
 * in the note. Three installments add ` 3x` to the name, a single one adds nothing.
 */
function shopSale(row: SalesRow, provider: string, number: number): Content<Sale> {
  const { date, gross, fee, net, installments, payoutDate } = row;
  const parts = installments > 1 ? ` ${installments}x` : '';
  const name = `Venda ${providerName(provider)} (${row.methodLabel}${parts})`;
  const note = `Importado de ${providerName(provider)}: taxa ${writtenMoney(fee)}, líquido ${writtenMoney(net)}, repasse ${fmtBR(payoutDate)}`;
  return {
    number,
    date,
    time: row.time || NO_TIME,
    items: [{ productId: `maquininha:${provider}`, name, qty: 1, price: gross, cost: 0 }],
    subtotal: gross,
    discount: 0,
    total: gross,
    method: row.method,
    paid: true,
    canceled: false,
    clientId: null,
    memberId: null,
    sessionId: null,
    note: cut(note, 300),
  };
}

/**
 * Typed rows count here too, as their fees were also kept. Fees of 2.50 and 1.50 on two days of
 * March make one expense of 4.00, dated on the later day.
 */
const feeEntries = (
  rows: readonly SalesRow[],
  provider: string,
  batchId: string,
  newId: (text: string) => string,
): NewEntry[] =>
  [...groupBy(rows, ({ date }) => monthOf(date))].flatMap(([month, sold]) => {
    const amount = sum(sold.map(({ fee }) => fee));
    // A month without fees gets no entry.
    if (amount <= 0) return [];
    return {
      id: newId(`${batchId}|${month}`),
      date: sold.reduce((last, { date }) => (date > last ? date : last), sold[0].date),
      description: `Taxas ${providerName(provider)} (${isoToBr(month)})`,
      amount,
      type: 'despesa',
      category: 'Taxas da maquininha',
      accountId: null,
      toAccountId: null,
      cardId: null,
      billId: null,
      paid: true,
      scope: 'negocio',
      importId: null,
      installment: null,
      note: `${counted(sold.length, 'venda importada', 'vendas importadas')}`,
      matchRef: `fees:${batchId}`,
      batchId,
    };
  });
