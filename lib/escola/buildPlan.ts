import { addDays, type Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { dayIn, type Month } from '@/lib/format/months';
import { overdueBills } from '@/lib/pessoal/bills';
import { amountOf } from '@/lib/pessoal/entries';
import { cardInvoices } from '@/lib/pessoal/invoices';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { FinAccount, FinBill, FinCard, FinGoal, FinTransaction } from '@/lib/pessoal/records';
import { putAside } from '@/lib/pessoal/reserve';

import { EDU_CONFIG } from './config';
import { hasRecords, type MonthMoney } from './monthMoney';

/** What a month's money suggests to do next. Amounts in reais. */
export interface MoneyPlan {
  /** Nothing is left over; debts come first; the reserve grows; or it is full. */
  situation: 'sem_sobra' | 'divida' | 'reserva' | 'proximo';
  /** Of the month. */
  leftover: number;
  /** The month has no record. */
  isEmpty: boolean;
  /** More than a week of the month is still to come. */
  isEarly: boolean;
  /** The mean leftover of the months before; null when there are none with records. */
  avg3: number | null;
  /** The leftover that the plan reckons with: the smaller of both where the income changes much. */
  base: number;
  irregular: boolean;
  /** Card invoices that are late, and accounts below zero. */
  debt: number;
  lateBills: number;
  reserveTarget: number;
  reserveNow: number;
  /** From 0 to 1. */
  reservePct: number;
  /** Percent of `base` to save, and what that is. */
  pct: number;
  monthly: number;
  /** On what the household spent most: at most three categories. */
  topCats: string[];
}

export interface PlanInput {
  month: Month;
  current: MonthMoney;
  /** The months before that have records, at most three. */
  prev3: MonthMoney[];
  mei: boolean;
  pct: number;
  txs: readonly FinTransaction[];
  cards: readonly FinCard[];
  bills: readonly FinBill[];
  accounts: readonly FinAccount[];
  accountBalance: (account: FinAccount) => number;
  reserveGoal?: FinGoal;
  today: Day;
  /** What the household spends in an average month. */
  avgExpense3: number;
}

export function buildPlan(input: PlanInput): MoneyPlan {
  const { month, current, prev3, mei, pct, txs, bills, today } = input;
  const leftover = current.total;
  const totals = prev3.map(({ total }) => total);
  const avg3 = totals.length > 0 ? roundCents(sum(totals) / totals.length) : null;
  const irregular = mei || isIrregular(totals);
  const base = irregular && avg3 !== null ? Math.min(leftover, avg3) : leftover;

  const debt = debtOf(input);
  const lateBills = overdueBills(bills, today).length;
  const reserve = reserveOf(input);
  return {
    situation: situationOf(base, debt > 0 || lateBills > 0, reserve.reservePct),
    leftover,
    isEmpty: !hasRecords(current),
    isEarly: addDays(today, 7) < dayIn(month, 31),
    avg3,
    base,
    irregular,
    debt,
    lateBills,
    ...reserve,
    pct,
    monthly: roundCents((Math.max(0, base) * pct) / 100),
    topCats: monthSummary(txs, month, 'pessoal')
      .byCategory.slice(0, 3)
      .map(({ category }) => category),
  };
}

function situationOf(base: number, owes: boolean, reservePct: number): MoneyPlan['situation'] {
  if (base <= 0) return 'sem_sobra';
  if (owes) return 'divida';
  return reservePct < 1 ? 'reserva' : 'proximo';
}

/** Whether the months differ by more than a quarter of their mean. */
function isIrregular(totals: number[]): boolean {
  if (totals.length < 2) return false;
  const spread = Math.max(...totals) - Math.min(...totals);
  const mean = sum(totals) / totals.length;
  return mean > 0 ? spread / mean > 0.25 : spread > 0;
}

function debtOf({ cards, accounts, accountBalance, txs, today }: PlanInput): number {
  const late = cards
    .filter(isInUse)
    .flatMap((card) => cardInvoices(card, txs, today))
    .filter(({ status, due }) => status === 'fechada' && due < today)
    .map(({ open }) => open);
  const overdrawn = accounts
    .filter((account) => isInUse(account) && account.kind !== 'investimento')
    .map((account) => Math.max(0, -accountBalance(account)));
  return sum([...late, ...overdrawn]);
}

function reserveOf(input: PlanInput): Pick<MoneyPlan, 'reserveTarget' | 'reserveNow' | 'reservePct'> {
  const { mei, avgExpense3, accounts, reserveGoal, txs } = input;
  const months = mei ? EDU_CONFIG.reserveMonthsAutonomo : EDU_CONFIG.reserveMonthsDefault;
  const reserveTarget = roundCents(Math.max(0, avgExpense3) * months);
  const reserveNow = sum(putAside(accounts, reserveGoal ? [reserveGoal] : [], txs).map(amountOf));
  const reservePct = reserveTarget > 0 ? Math.min(1, reserveNow / reserveTarget) : 0;
  return { reserveTarget, reserveNow, reservePct };
}

const isInUse = ({ archived }: { archived: boolean }): boolean => !archived;
