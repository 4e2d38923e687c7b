/*
 * Turns the records of one month into the flat list that the accountant reads. `accountantRows`
 * puts the areas one after the other: services, shop, expenses, business entries, personal
 * entries. Each row carries a state in words, worked out by `statesOf` for sales and `stateOf` for
 * business entries. Those words are also data: the predicates here compare the labels, and
 * `leftOut` in `sheets.ts` splits the state at its ' · '.
 */
import type { Client } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { isoToBr } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { METHOD_LABEL, type Sale } from '@/lib/loja/records';
import { isRevenue } from '@/lib/pessoal/categories';
import { ownAmount, type LiveEntry } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import { momentOf, whatOf } from '../dinheiro/rowText';
import { soldMoney } from '../dinheiro/soldMoney';

import type { MonthRecords } from './monthRecords';

/** One line of the list that an accountant gets. Expenses are below zero. */
export type AccountantRow = [
  day: string,
  area: string,
  kind: string,
  description: string,
  category: string,
  state: string,
  amount: number,
];

/**
 * Goes by the labels in the row, so a change to their wording in `accountantRows` or `entryRow`
 * has to be made here too. Rows marked as no revenue pass as well.
 */
export const isBusinessIncome = ([, area, kind]: AccountantRow): boolean =>
  kind === 'Receita' && area !== 'Pessoal';

export const isBusinessExpense = ([, area, kind]: AccountantRow): boolean =>
  kind === 'Despesa' && area !== 'Pessoal';

export function accountantRows(records: MonthRecords, clients: readonly Client[]): AccountantRow[] {
  const names = new Map(clients.map(({ id, name }) => [id, name]));
  // Paid and owed services arrive as two lists, so they are merged and sorted by moment here; the
  // other groups keep the order in which they come.
  const services = [
    ...records.received.map((row) => ({ row, state: 'Pago' })),
    ...records.owed.map((row) => ({ row, state: 'A receber' })),
  ].sort((a, b) => compare(momentOf(a.row), momentOf(b.row)));
  return [
    ...services.map(({ row, state }): AccountantRow => {
      // A client who is not in the list leaves the buyer's name for a gift, and 'Cliente' when
      // there is none.
      const name = names.get(row.clientId ?? '') ?? ((row.kind === 'gift' && row.record.buyer) || 'Cliente');
      const description = `${whatOf(row)} · ${name}`;
      return [isoToBr(row.date), 'Serviços', 'Receita', description, 'Serviços', state, row.amount];
    }),
    ...records.sales.flatMap((sale) => {
      const { date, number, items } = sale;
      const description = `Venda nº ${number} (${counted(items.length, 'item', 'itens')})`;
      // A sale can yield two rows with the same description, hence `flatMap`.
      return statesOf(sale).map(([state, amount]): AccountantRow => {
        return [isoToBr(date), 'Loja', 'Receita', description, 'Vendas', state, roundCents(amount)];
      });
    }),
    ...records.expenses.map(({ date, description, category, nfeKey, value }): AccountantRow => {
      const state = nfeKey ? `NF-e ${nfeKey}` : '';
      const said = description || category;
      return [isoToBr(date), 'Negócio', 'Despesa', said, category, state, roundCents(-value)];
    }),
    ...records.business.map((entry) => entryRow(entry, 'Negócio', stateOf(entry))),
    ...records.personal.map((entry) => entryRow(entry, 'Pessoal', '')),
  ];
}

/** What the list has and the revenue has not says why. */
function stateOf(entry: LiveEntry): string {
  // Tested first: an entry whose money is counted elsewhere gets this reason whatever its category
  // or payment. Its row still shows the full amount.
  if (ownAmount(entry) === 0) return 'Pago · já contado acima';
  const state = entry.paid ? 'Pago' : 'A pagar';
  // A loan that was paid reads 'Pago · não é receita'.
  return entry.type === 'receita' && !isRevenue(entry.category) ? `${state} · não é receita` : state;
}

/** One that is paid in part has two. */
function statesOf(sale: Sale): [state: string, amount: number][] {
  const { paid, method, total } = sale;
  const { received, due } = soldMoney(sale);
  // Both must be above zero: 50 received of 140 gives 'Pago' 50 and 'Fiado' 90. Otherwise one row
  // holds the whole total, under 'Fiado' if unpaid, whatever its method.
  if (received > 0 && due > 0)
    return [
      ['Pago', received],
      [METHOD_LABEL.fiado, due],
    ];
  return [[paid ? (METHOD_LABEL[method] ?? method) : METHOD_LABEL.fiado, total]];
}

function entryRow(entry: FinTransaction, area: string, state: string): AccountantRow {
  const { date, type, description, category, amount } = entry;
  // Whatever is not 'receita' is listed as an expense, below zero.
  const [kind, signed] = type === 'receita' ? ['Receita', amount] : ['Despesa', -amount];
  return [isoToBr(date), area, kind, description, category || '', state, roundCents(signed)];
}
