import { addDays, type Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import { amountOf } from '@/lib/pessoal/entries';
import { toPayUntil } from '@/lib/pessoal/invoicesToPay';

import { budgetShares } from './budgetShares';
import type { LifeInput } from './records';

/** The household's week. Amounts are in reais. */
export interface WeekLifeSummary {
  billsPaid: number;
  billsPaidAmount: number;
  /** Put into goals. */
  saved: number;
  /** Due within a week from today, whatever week this is about. */
  nextBills: number;
  nextBillsAmount: number;
  /** The categories on which too much was spent. */
  overBudget: string[];
}

type Household = Pick<LifeInput, 'today' | 'txs' | 'bills' | 'cards' | 'budgets' | 'goals'>;

/** `from` is the first day of the week. */
export function weekLife(from: Day, household: Household): WeekLifeSummary {
  const { today, txs, budgets, goals } = household;
  const to = addDays(from, 6);
  const inWeek = ({ date }: { date: Day }) => date >= from && date <= to;
  const paid = txs.filter((entry) => entry.billId && inWeek(entry));
  const next = toPayUntil(household, addDays(today, 7));
  return {
    billsPaid: paid.length,
    billsPaidAmount: sum(paid.map(amountOf)),
    saved: sum(goals.flatMap(({ deposits }) => deposits.filter(inWeek).map(amountOf))),
    nextBills: next.length,
    nextBillsAmount: sum(next.map(amountOf)),
    overBudget: budgetShares(budgets, txs, monthOf(to))
      .filter(({ share }) => share > 1)
      .map(({ budget }) => budget.category),
  };
}

/** The same in words, for the report of the week, with the score of `lifeHealth` and the title of an idea to post. */
export function weekLifeLines(
  week: WeekLifeSummary,
  { score = null, idea = null }: { score?: number | null; idea?: string | null } = {},
): string[] {
  const { billsPaid, saved, nextBills, overBudget } = week;
  return [
    billsPaid > 0 &&
      `Casa: ${counted(billsPaid, 'conta paga', 'contas pagas')} (${brl(week.billsPaidAmount)})`,
    saved > 0 && `Metas: guardou ${brl(saved)} na semana`,
    overBudget.length > 0 && `Orçamento estourado: ${overBudget.join(', ')}`,
    nextBills > 0 && `Próximos 7 dias: ${counted(nextBills, 'conta')} (${brl(week.nextBillsAmount)})`,
    score !== null && `Saúde financeira: ${score}/100`,
    idea !== null && `Ideia de post da semana: ${idea}`,
  ].filter((line) => typeof line === 'string');
}
