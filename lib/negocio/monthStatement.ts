import { paidWith } from '@/lib/agenda/byItself';
import { soldOn } from '@/lib/clientes/pacotes/packageSales';
import type { Package } from '@/lib/clientes/pacotes/records';
import { byDay } from '@/lib/format/byDay';
import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import { totalOf, type MoneyRecords, type MoneyRow } from './dinheiro/records';
import { momentOf } from './dinheiro/rowText';
import { shownCosts, shownDebts, shownIncome, type Cost } from './dinheiro/shownMoney';
import { isPaidAtTill } from './dinheiro/visitMoney';

/** What a statement lists: what came in, what is still to be paid, or both with the visits paid ahead. */
export type StatementFilter = 'Todos' | 'Recebido' | 'Pendente';

/** The money of the services in a month. Amounts are in reais; all lists begin with the newest. */
export interface MonthStatement {
  revenue: number;
  spent: number;
  profit: number;
  toReceive: number;
  /** Those of "Recebido" add up to the revenue, those of "Pendente" to what is to be received. */
  rows: Record<StatementFilter, StatementLine[]>;
  expenses: Cost[];
  packages: Package[];
}

export type StatementLine = MoneyRow & { state: 'Recebido' | 'Pendente' | 'Clube' | 'Pacote' | 'Venda' };

export function monthStatement(records: MoneyRecords, month: Month): MonthStatement {
  const income = shownIncome(records, month);
  const owed = shownDebts(records, month);
  const received = income.rows.map((row): StatementLine => ({ ...row, state: 'Recebido' }));
  const pending = owed.rows.map((row): StatementLine => ({ ...row, state: 'Pendente' }));
  const covered = records.appointments
    .filter((visit) => visit.status === 'Realizado' && visit.date.startsWith(month))
    .flatMap((record): StatementLine[] => {
      const { date, clientId } = record;
      const state = paidWith(record) ?? (isPaidAtTill(record) && 'Venda');
      return state ? [{ kind: 'visit', record, date, amount: 0, clientId, state }] : [];
    });
  const expenses = shownCosts(records, month);
  const spent = sum(expenses.map(({ value }) => value));
  return {
    revenue: income.total,
    spent,
    profit: sum([income.total, -spent]),
    toReceive: owed.total,
    rows: {
      Todos: newestFirst([...received, ...pending, ...covered]),
      Recebido: newestFirst(received),
      Pendente: newestFirst(pending),
    },
    expenses: expenses.sort((a, b) => compare(b.date, a.date)),
    packages: records.packages.filter((sold) => soldOn(sold).startsWith(month)),
  };
}

/** What the rows of each day add up to. */
export const dayTotals = (rows: readonly MoneyRow[]): ReadonlyMap<Day, number> =>
  new Map(byDay(rows).map(({ date, items }) => [date, totalOf(items)]));

const newestFirst = (rows: StatementLine[]): StatementLine[] =>
  rows.sort((a, b) => compare(momentOf(b), momentOf(a)));
