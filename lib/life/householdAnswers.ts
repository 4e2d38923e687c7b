/*
 * Puts the household's figures into four spoken answers: what can be spent per week, which bill
 * comes next, where the money goes and how much to save. Each function tries its cases in order
 * and returns at the first that fits, so a later case may count on the earlier ones having failed.
 * The figures mostly arrive ready in the numbers; only the bills to pay, the budget shares, the
 * goal plans and last month's summary are worked out here. Where there is nothing to tell from,
 * the answer asks for the records it lacks.
 */
import { compare } from '@/lib/format/compare';
import { addDays, fmtShort } from '@/lib/format/dates';
import { brl, roundCents, sum } from '@/lib/format/money';
import { shiftMonth } from '@/lib/format/months';
import { daysBetween } from '@/lib/pessoal/days';
import { goalPlan } from '@/lib/pessoal/goals';
import { placeToPay, toPayUntil } from '@/lib/pessoal/invoicesToPay';
import { monthSummary } from '@/lib/pessoal/monthSummary';

import { budgetShares, NEARLY_SPENT } from './budgetShares';
import { plannedGoals } from './plannedGoals';
import type { Answer, AnswerOf, LifeInput } from './records';
import { billsWord, roomSentences } from './roomWords';

export const spendAnswer: AnswerOf = ({ accounts }, numbers) => {
  const { free, goalsNeed, perWeek, billsLeft, invoicesLeft, balance } = numbers;
  if (accounts.length === 0) {
    return {
      tone: 'info',
      a: 'Cadastre sua conta do banco e a carteira para eu calcular quanto sobra por semana.',
      href: '/pessoal/contas-bancarias',
      cta: 'Cadastrar contas',
    };
  }
  // Goals come off before anything is called spendable, and a rest of exactly zero is not enough.
  // With 300 free and 400 needed for goals the sum is -100, so the warning below is given although
  // the bills are covered.
  if (sum([free, -goalsNeed]) > 0) {
    const forGoals = goalsNeed ? ` e ${brl(goalsNeed)} das metas` : '';
    return {
      tone: 'good',
      a:
        `Até ${brl(perWeek)} por semana até o fim do mês. ` +
        `Já separei ${brl(billsLeft)} das ${billsWord(invoicesLeft)} que vencem${forGoals}. ` +
        `Saldo hoje: ${brl(balance)}.${roomSentences(numbers)}`,
      href: '/pessoal',
      cta: 'Ver saldo',
    };
  }
  // Zero when neither bills nor goals ask for money; the text then names the balance alone.
  const needed = sum([billsLeft, goalsNeed]);
  const due = billsWord(invoicesLeft);
  // Only the first " e " is replaced, so a wording of two parts becomes a list that ends in "e
  // metas".
  const purpose = goalsNeed ? `${due.replace(' e ', ', ')} e metas` : due;
  return {
    tone: 'bad',
    a:
      'O ideal é segurar os gastos: ' +
      (needed
        ? `o saldo (${brl(balance)}) não cobre ${brl(needed)} entre ${purpose} até o fim do mês.`
        : `o saldo é ${brl(balance)}.`),
    href: '/contas',
    cta: 'Ver contas',
  };
};

type ToPay = Pick<LifeInput, 'today' | 'bills' | 'txs'> & Partial<Pick<LifeInput, 'cards'>>;

export const payAnswer = (household: ToPay): Answer => {
  const { bills, today } = household;
  // Late bills stay in the list and sort to the front; on the same date the larger amount goes
  // first.
  const due = toPayUntil(household, addDays(today, 10)).sort(
    (a, b) => compare(a.nextDue, b.nextDue) || b.amount - a.amount,
  );
  const [first, ...others] = due;
  if (!first) {
    return {
      tone: 'good',
      a: bills.some(({ active }) => active)
        ? 'Nenhuma conta vence nos próximos 10 dias. Tudo em dia.'
        : 'Cadastre as contas fixas (aluguel, luz, internet) e eu aviso antes de vencer.',
      href: '/contas',
      cta: 'Abrir contas',
    };
  }
  // Negative for a late bill, which must be tested before the lookup. 0 and 1 pick "hoje" and
  // "amanhã"; from 2 on the lookup gives undefined and the date is written instead.
  const days = daysBetween(today, first.nextDue);
  const when =
    days < 0
      ? `venceu há ${-days} dia(s)`
      : `vence ${['hoje', 'amanhã'][days] ?? `em ${fmtShort(first.nextDue)}`}`;
  // Empty when only one bill is due, and then the "Depois" sentence falls away.
  const then = others
    .slice(0, 3)
    .map(({ name, nextDue }) => `${name} em ${fmtShort(nextDue)}`)
    .join(', ');
  return {
    tone: days < 0 ? 'bad' : days <= 1 ? 'warn' : 'info',
    a: `${first.name} (${brl(first.amount)}), que ${when}.${then && ` Depois: ${then}.`}`,
    href: placeToPay(first),
    cta: 'Pagar',
  };
};

export const budgetAnswer: AnswerOf = ({ budgets, txs, topExpense }, { month, cur }) => {
  const tight = budgetShares(budgets, txs, month).filter(({ share }) => share >= NEARLY_SPENT);
  // Without topExpense there is no month to compare with: prev is 0, and no category can count as
  // rising.
  const spent = (topExpense ?? cur.byCategory.map((one) => ({ ...one, prev: 0 }))).filter(
    ({ total }) => total > 0,
  );
  // Rising means more than 20% above a month that had spending: after 100, a total of 120 does not
  // count and 120.01 does. The largest rise in money wins, so 100 to 150 beats 10 to 30. The
  // filter makes a new array, which keeps the sort from reordering spent, read again below.
  const [rising] = spent
    .filter(({ total, prev }) => prev > 0 && total > roundCents(1.2 * prev))
    .sort((a, b) => b.total - b.prev - (a.total - a.prev));
  const toBudgets = { href: '/pessoal/orcamento', cta: 'Ver orçamento' } as const;

  if (tight[0]) {
    return {
      ...toBudgets,
      tone: tight[0].share > 1 ? 'bad' : 'warn',
      a: tight
        .slice(0, 3)
        .map((use) => `${use.budget.category}: ${use.pct}% (${brl(use.spent)} de ${brl(use.budget.amount)})`)
        .join(' · '),
    };
  }
  if (rising) {
    const { category, total, prev } = rising;
    // The spread must come first, since cta replaces the one it brings.
    return {
      ...toBudgets,
      tone: 'warn',
      a: `${category} subiu para ${brl(total)} (era ${brl(prev)} no mês passado). Que tal criar um limite?`,
      cta: 'Criar limite',
    };
  }
  if (spent[0]) {
    const { category, total } = spent[0];
    return {
      ...toBudgets,
      tone: 'info',
      a: `Maior gasto do mês: ${category} (${brl(total)}). Nenhum limite estourado.`,
    };
  }
  // Reached only when no category has spending this month.
  const [before] = monthSummary(txs, shiftMonth(month, -1), 'pessoal').byCategory;
  if (before) {
    const { category, total } = before;
    return {
      ...toBudgets,
      tone: 'info',
      a: `Nenhum gasto lançado neste mês. O maior do mês passado: ${category} (${brl(total)}).`,
    };
  }
  return {
    tone: 'info',
    a: 'Lance os gastos (ou importe o extrato) para eu mostrar onde vai o dinheiro.',
    href: '/extrato',
    cta: 'Importar extrato',
  };
};

export const saveAnswer: AnswerOf = ({ goals, today }, { avgIncome, avgExpense }) => {
  const hasGoals = goals.some((goal) => !goal.done && goalPlan(goal, today).left > 0);
  const answer = {
    tone: 'info',
    href: '/pessoal/metas',
    cta: hasGoals ? 'Ver metas' : 'Criar meta',
  } as const;
  const planned = plannedGoals(goals, today).slice(0, 3);
  if (planned.length > 0) {
    const plans = planned.map(
      ({ name, perMonth, left }) => `${name}: ${brl(perMonth)}/mês (faltam ${brl(left)})`,
    );
    return { ...answer, a: plans.join(' · ') };
  }
  // 15% of the usual income or, without income, 10% of the usual expenses: 4000 coming in gives
  // 600, and 1500 going out with no income gives 150. Zero means there is neither to reckon from.
  const amount = roundCents(avgIncome > 0 ? avgIncome * 0.15 : avgExpense * 0.1);
  if (amount === 0) {
    return {
      ...answer,
      a: 'Crie uma meta (ex.: Reserva de emergência) e eu calculo quanto guardar por mês.',
    };
  }
  const source = avgIncome > 0 ? ' (15% do que entra)' : '';
  const firstGoal = hasGoals ? '' : '; crie a meta "Reserva de emergência"';
  return {
    ...answer,
    a:
      `Uma boa meta é ${brl(amount)} por mês${source}. ` +
      `A reserva ideal é ${brl(6 * avgExpense)} (6 meses de gastos)${firstGoal}.`,
  };
};
