import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import { fold } from '@/lib/format/search';
import { amountOf, isDas, isEarnedOrSpent } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import { accountantMonth } from '../contador/report';
import type { Trip } from '../deslocamentos/records';
import { tripsMonth } from '../deslocamentos/trips';
import type { MoneyRecords } from '../dinheiro/records';
import { withCosts } from '../dinheiro/spentOf';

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
  const { month } = records;
  const { services, store, otherIncome: other, cogs, das } = accountantMonth(records).summary;

  const spent = withCosts(records).filter(
    (entry) =>
      entry.type === 'despesa' &&
      entry.scope === 'negocio' &&
      entry.date.startsWith(month) &&
      isEarnedOrSpent(entry) &&
      !isDas(entry),
  );
  const fees = sum(spent.filter(isFee).map(amountOf));
  const fixed = sum(spent.filter((entry) => !isFee(entry) && isFixed(entry)).map(amountOf));
  const variable = sum(spent.filter((entry) => !isFee(entry) && !isFixed(entry)).map(amountOf));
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
