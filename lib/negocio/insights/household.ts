/*
 * Turns the entries, budgets, accounts and bills of the household into hints about spending,
 * saving and reserves. Most rules compare the current month with the three before it, through
 * month summaries or through sums by category. Two rules look for categories above their usual
 * level, and the milder one stays silent when its category is the one that the stronger one
 * reports.
 */
import { groupBy } from '@/lib/data/groupBy';
import { kept } from '@/lib/data/kept';
import type { Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { dayIn, dayOfMonth, monthOf, shiftMonth } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import { totalBalance } from '@/lib/pessoal/balances';
import { overdueBills } from '@/lib/pessoal/bills';
import { amountOf, isEarnedOrSpent } from '@/lib/pessoal/entries';
import { monthSummary, type MonthSummary } from '@/lib/pessoal/monthSummary';
import type { FinTransaction } from '@/lib/pessoal/records';
import { emergencyReserve } from '@/lib/pessoal/reserve';

import { rule } from './rule';
import { changePct } from './words';

// Where the money of the household goes, and how long it lasts.

/** How many months show what is usual. */
const BEFORE = 3;

/** This month is the first, the one three months ago the last. */
const latestMonths = kept((txs: readonly FinTransaction[], today: Day) => {
  // Older entries are dropped once, before the four summaries are made.
  const recent = entriesFrom(txs, today);
  const [cur, ...before] = Array.from({ length: BEFORE + 1 }, (_, ago) =>
    monthSummary(recent, shiftMonth(monthOf(today), -ago), 'pessoal'),
  );
  return { cur: cur!, before };
});

/** From this day on a month shows where it leads. */
const FIRST_SIGN = 5;

export const budgetPace = rule(['txs', 'budgets'], ({ txs, budgets, today }) => {
  const day = dayOfMonth(today);
  // This is the length of the month, and it relies on day 31 being brought back to the last day in
  // shorter months.
  const days = dayOfMonth(dayIn(monthOf(today), 31));
  const { cur } = latestMonths(txs, today);
  // Each budget can give a hint of its own, so the result is a list, and the id of the budget
  // keeps the hints apart.
  return budgets.flatMap(({ id, category, amount }) => {
    const spent = totalOf(cur, category);
    // 300 reais by day 10 of 30 lead to 900. Before day 5 the amount spent stands for itself, so
    // one early purchase raises no alarm.
    const projection = day < FIRST_SIGN ? spent : (spent / day) * days;
    // A limit of 800 allows up to 880, so a projection of 900 is reported. Budgets that are
    // already exceeded are left out, as this hint only looks ahead.
    if (amount <= 0 || spent > amount || projection <= 1.1 * amount) return [];
    return {
      id: `orc-${id}`,
      area: 'pessoal',
      tone: 'warn',
      title: `${category}: no ritmo atual, vai passar do orçamento`,
      text: `Gastou ${brl(spent)} até dia ${day}; projeção de ${brl(projection)} para um limite de ${brl(amount)}.`,
      href: '/pessoal/orcamento',
      score: 66,
    };
  });
});

/** In reais a month: on less, a jump means little. */
const WORTH_A_WORD = 50;

/** What people decide on day by day: not the bills they know of, nor money that only went into a goal or to a card. */
const daily = (entry: FinTransaction): boolean => !entry.billId && isEarnedOrSpent(entry);

/** The largest category on which far more was spent than usual. */
const farAbove = kept((txs: readonly FinTransaction[], today: Day) => {
  // The filter comes before the summaries, so the current month and the usual level leave out the
  // same entries.
  const recent = entriesFrom(txs, today).filter(daily);
  const [cur, ...before] = Array.from({ length: BEFORE + 1 }, (_, ago) =>
    monthSummary(recent, shiftMonth(monthOf(today), -ago), 'pessoal'),
  );
  // The first match is taken, so it is the largest only as long as the summary lists its
  // categories from the largest down. The divisor is 3 even if a month had no spending: 300 in one
  // month alone make a usual 100. With a usual 200, the total must be above 300.
  return cur!.byCategory
    .map((one) => ({ ...one, usual: sum(before.map((month) => totalOf(month, one.category))) / BEFORE }))
    .find(({ total, usual }) => usual >= WORTH_A_WORD && total > 1.5 * usual);
});

export const unusual = rule(['txs'], ({ txs, today }) => {
  const found = farAbove(txs, today);
  if (!found) return null;
  const { category, total, usual } = found;
  return {
    id: `fora-${category}`,
    area: 'pessoal',
    tone: 'warn',
    title: `${category} ${changePct(total, usual)}% acima do normal`,
    text: `${brl(total)} neste mês; a média dos 3 anteriores é ${brl(usual)}.`,
    href: '/lancamentos',
    score: 60,
  };
});

/** A category on which more is spent than usual, if not far more. */
export const risingCategory = rule(['txs'], ({ txs, today }) => {
  const month = monthOf(today);
  // Business expenses, entries without a category and those dated in a later month are left out.
  const spent = entriesFrom(txs, today)
    .filter(
      ({ type, category, scope, date }) =>
        type === 'despesa' && category && scope !== 'negocio' && monthOf(date) <= month,
    )
    .filter(daily);
  const isOld = ({ date }: FinTransaction) => monthOf(date) < month;
  // Only categories with spending this month are grouped. They are ranked by the increase in
  // reais, not in percent: from 400 to 540 comes before from 100 to 200.
  const [top] = [
    ...groupBy(
      spent.filter((tx) => !isOld(tx)),
      ({ category }) => category ?? '',
    ),
  ]
    .map(([category, now]) => {
      const before = spent.filter((tx) => isOld(tx) && tx.category === category);
      return { category, total: sum(now.map(amountOf)), usual: sum(before.map(amountOf)) / BEFORE };
    })
    .filter(({ total, usual }) => usual >= WORTH_A_WORD && total >= 1.3 * usual)
    .sort((a, b) => b.total - b.usual - (a.total - a.usual));
  // If the top category is the one reported as far above usual, no other takes its place.
  if (!top || top.category === farAbove(txs, today)?.category) return null;
  return {
    id: 'categoria',
    area: 'pessoal',
    tone: 'warn',
    title: `${top.category}: ${changePct(top.total, top.usual)}% acima do normal`,
    text:
      `${brl(top.total)} neste mês contra média de ${brl(top.usual)}. ` +
      'Que tal um orçamento para a categoria?',
    href: '/pessoal/orcamento',
    score: 64,
  };
});

export const saved = rule(['txs'], ({ txs, today }) => {
  // The first of the earlier months is the last complete one.
  const { income, expense } = latestMonths(txs, today).before[0]!;
  // Without income there is nothing to divide by.
  if (income <= 0) return null;
  // An income of 3,000 with expenses of 2,400 gives 20. With expenses of 3,300 it gives -10, and
  // the title turns the sign around.
  const pct = Math.round(((income - expense) / income) * 100);
  return {
    id: 'poupanca',
    area: 'pessoal',
    tone: pct >= 10 ? 'good' : 'warn',
    title:
      pct >= 0
        ? `Você guardou ${pct}% da renda no mês passado`
        : `Gastou ${-pct}% a mais do que ganhou no mês passado`,
    text:
      pct >= 20
        ? 'Excelente! Direcione a sobra para as metas.'
        : 'A meta saudável é guardar pelo menos 10–20% da renda.',
    href: '/pessoal/metas',
    score: pct < 0 ? 74 : 42,
  };
});

export const reserve = rule(['txs', 'accounts', 'goals'], ({ txs, accounts, goals, today }) => {
  // Months without expenses are left out, so 2,000, 0 and 3,000 give a usual 2,500. This also
  // keeps the divisor above zero.
  const spent = latestMonths(txs, today)
    .before.map(({ expense }) => expense)
    .filter((expense) => expense > 0);
  if (accounts.length === 0 || spent.length === 0) return null;
  const usual = sum(spent) / spent.length;
  // A balance below zero covers 0 months, not a negative number of them.
  const months = Math.max(0, totalBalance(accounts, txs) / usual);
  return {
    id: 'folego',
    area: 'pessoal',
    tone: months >= 3 ? 'good' : 'warn',
    title: `Seu saldo cobre ${months.toFixed(1).replace('.', ',')} ${months >= 1 && months < 2 ? 'mês' : 'meses'} de gastos`,
    text:
      // Money for the bills of the month is no reserve.
      emergencyReserve(accounts, goals, txs) >= 6 * usual
        ? 'Reserva de emergência completa.'
        : `O ideal é de 3 a 6 meses (${brl(3 * usual)} a ${brl(6 * usual)}).`,
    href: '/pessoal/metas',
    score: months < 1 ? 70 : 36,
  };
});

export const lateBills = rule(['bills'], ({ bills, today }) => {
  // The number of late bills and their sum come from the same list, so title and text agree.
  const late = overdueBills(bills, today);
  if (late.length === 0) return null;
  return {
    id: 'atrasadas',
    area: 'pessoal',
    tone: 'bad',
    title: counted(late.length, 'conta atrasada', 'contas atrasadas'),
    text: `${brl(sum(late.map(amountOf)))} vencidos. Ative "pagar sozinho" nas contas em débito automático.`,
    href: '/contas',
    score: 85,
  };
});

/** Those of the months that are looked at, and of all after. */
export function entriesFrom(txs: readonly FinTransaction[], today: Day): FinTransaction[] {
  // On 2027-03-08 this is 2026-12-01. Days are written as year, month and day, so comparing them
  // as text follows the calendar.
  const first = `${shiftMonth(monthOf(today), -BEFORE)}-01`;
  return txs.filter(({ date }) => date >= first);
}

/**
 * A category without spending in that month has no row and counts as 0.
 */
const totalOf = ({ byCategory }: MonthSummary, name: string): number =>
  byCategory.find(({ category }) => category === name)?.total ?? 0;
