import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import { fold } from '@/lib/format/search';
import { DAS } from '@/lib/pessoal/categories';
import { amountOf } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import { recordsOf } from '../contador/monthRecords';
import { accountantMonth } from '../contador/report';
import type { Trip } from '../deslocamentos/records';
import { tripsMonth } from '../deslocamentos/trips';
import type { MoneyRecords } from '../dinheiro/records';
import type { Expense, ExpenseCategory } from '../records';

export interface IncomeStatementInput extends MoneyRecords {
  month: Month;
  trips: readonly Trip[];
  /** False leaves the trips out. */
  includeTrips?: boolean;
}

/** What the business earned in a month, step by step. Amounts in reais. */
export interface IncomeStatement {
  month: Month;
  services: number;
  store: number;
  other: number;
  gross: number;
  fees: number;
  /** What the goods sold had cost. */
  cogs: number;
  grossProfit: number;
  fixed: number;
  variable: number;
  trips: number;
  das: number;
  net: number;
  /** Of the gross revenue, in whole percent. */
  margin: number;
}

export function dre({ includeTrips = true, ...records }: IncomeStatementInput): IncomeStatement {
  const { month, txs } = records;
  const { summary } = accountantMonth(records);
  const { services, store, otherIncome: other, cogs, expenses: spent } = summary;

  const { expenses: bought, ...entries } = recordsOf(records);
  const business = entries.business.filter(isExpense);
  const das = total(txs.filter((entry) => isExpense(entry) && isDas(entry) && entry.date.startsWith(month)));
  const inCategory = (name: ExpenseCategory) =>
    bought.filter(({ category }) => category === name).map(valueOf);
  const fees = sum([total(business.filter(isFee)), ...inCategory('Taxas')]);
  const fixed = sum([
    total(business.filter((entry) => !isFee(entry) && !isDas(entry) && isFixed(entry))),
    ...inCategory('Aluguel'),
  ]);
  const variable = Math.max(0, sum([spent, -fees, -fixed, -total(business.filter(isDas))]));
  const trips = includeTrips ? tripsMonth(records.trips, month).bizCost : 0;

  const gross = sum([services, store, other]);
  const grossProfit = sum([gross, -fees, -cogs]);
  const net = sum([grossProfit, -fixed, -variable, -trips, -das]);
  return {
    month,
    services,
    store,
    other,
    gross,
    fees,
    cogs,
    grossProfit,
    fixed,
    variable,
    trips,
    das,
    net,
    margin: gross === 0 ? 0 : Math.round((net / gross) * 100),
  };
}

// Categories are words that people may type themselves. What a business pays for "Moradia" is the rent of its shop: so it is
// called wherever a sentence or a bank line speaks of rent.
const FEES = /taxas|tarifas bancarias/;
const FIXED =
  /aluguel|moradia|assinatura|contas da casa|internet|energia|agua|telefone|salario|contador|sistema/;

const isFee = ({ category }: FinTransaction): boolean => FEES.test(fold(category));

/** What comes again every month: a bill, or something that sounds like one. */
const isFixed = ({ billId, category }: FinTransaction): boolean => !!billId || FIXED.test(fold(category));

const isExpense = ({ type }: FinTransaction): boolean => type === 'despesa';

const isDas = ({ category }: FinTransaction): boolean => category === DAS;

const total = (entries: FinTransaction[]): number => sum(entries.map(amountOf));

const valueOf = ({ value }: Expense): number => value;
