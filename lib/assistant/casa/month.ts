/*
 * Answers what came in, what may still be spent, how a period ended and how this month compares
 * with the last one. Business income is worked out by one helper, shared by the income answer and
 * the comparison, and is added to the household's own entries. The intents compete by score, so a
 * word that adds points in one often takes them off in another. Sums come from the measures and
 * summaries; the code here picks the range, the sentence and the tone.
 */
import { brl, roundCents, sum } from '@/lib/format/money';
import { addMonths, dayOfMonth, monthOf } from '@/lib/format/months';
import { capital, wholePct } from '@/lib/format/words';
import { monthRoom } from '@/lib/life/monthRoom';
import { billsWord, roomSentences } from '@/lib/life/roomWords';
import { monthSummary } from '@/lib/pessoal/monthSummary';

import { list } from '../language/list';
import { has, hasBusiness, holds } from '../language/query';
import {
  bizIn,
  expenseSum,
  monthEnd,
  monthToDate,
  ownIncome,
  paidLater,
  receivedIn,
  wholePeriod,
  within,
  type Range,
} from '../measures';
import type { AssistantContext, AssistantIntent, AssistantQuery } from '../records';

import { ADD_ACCOUNT, openAccounts } from './accounts';
import { CAN_PAY } from './bills';
import { REPORT } from './spending';

export const received: AssistantIntent = {
  id: 'receitas',
  title: 'Quanto recebi este mês?',
  area: 'casa',
  score: (query) =>
    // "Quem ganhou o jogo?" asks for somebody else.
    (has(query, 'recebi') && !has(query, 'deve') && !holds(query, 'quem', 'quando') ? 3 : 0) -
    (has(query, 'pix') ? 1 : 0),
  answer({ d, p }) {
    // Has to come before the household's own income, because ownIncome is told whether the
    // business brought anything.
    const business = businessIncome(d, wholePeriod(p, d.today));
    const own = ownIncome(d, p, business > 0);
    const more = business ? `, mais ${brl(business)} do negócio (atendimentos e vendas)` : '';
    const late = paidLater(d, p);
    const things = { visit: 'atendimentos', sale: 'vendas' };
    // Names only the kinds that occur among the late payments: with sales alone the text says
    // "vendas" and leaves out "atendimentos".
    const paid = Object.entries(things).flatMap(([kind, name]) =>
      late.rows.some((row) => row.kind === kind) ? name : [],
    );
    const ofOtherDays = late.total
      ? ` Pagamentos de ${list(paid, 2)} de outros dias: ${brl(late.total)}.`
      : '';
    return {
      q: `Entradas ${p.label}`,
      a: `Entraram ${brl(own)} em lançamentos ${p.label}${more}.${ofOtherDays}`,
      tone: own || business || late.total ? 'good' : 'info',
      href: '/lancamentos',
      cta: 'Ver lançamentos',
    };
  },
  next: ['Quanto sobrou este mês?', 'Quanto gastei este mês?'],
};

/** What visits and sales have brought. */
function businessIncome(d: AssistantContext, range: Range): number {
  // Takes `other` off the total, so only the rest counts as business income. Without a business
  // the result is 0, which callers read as nothing to add.
  const { total, other } = receivedIn(d, range);
  return hasBusiness(d) ? sum([total, -other]) : 0;
}

/** "Dá para comprar uma geladeira?" */
const CAN_SPEND = /\bda (pra|para) (eu )?gastar\b|\b(da (pra|para)|posso|podemos|consigo) (eu )?comprar\b/;

export const canSpend: AssistantIntent = {
  id: 'sobra',
  title: 'Quanto posso gastar?',
  area: 'casa',
  // "Passado" takes 2 off, so "sobra" with it keeps 1 point here against 4 in `result`: what was
  // left over is a question about the past, not about room to spend.
  score: (query) =>
    (has(query, 'sobra') ? 3 : 0) +
    (has(query, 'posso') && has(query, 'gastar', 'gastei', 'dinheiro') ? 4 : 0) +
    (CAN_SPEND.test(query.s) || CAN_PAY.test(query.s) ? 4 : 0) -
    (has(query, 'passado') ? 2 : 0),
  answer({ d }) {
    const q = 'Quanto posso gastar';
    // Without an open account there is no balance to start from, so the answer asks for accounts
    // before any room is worked out.
    if (openAccounts(d.accounts).length === 0) {
      const a = 'Cadastre suas contas (banco, carteira) e eu calculo quanto sobra depois das contas do mês.';
      return { q, a, tone: 'info', ...ADD_ACCOUNT };
    }
    const room = monthRoom({ ...d, cards: d.cards ?? [] });
    const { free, billsLeft, invoicesLeft, goalsNeed, perWeek, perDay } = room;
    const bills = `${billsWord(invoicesLeft)} que ainda vencem este mês (${brl(billsLeft)})`;
    const SEE = { href: '/contas', cta: 'Ver contas' } as const;
    // The bills alone are more than the money there is. A free of -120 is told as "Faltam" 120,
    // and goals are not mentioned.
    if (free < 0) {
      return { q, a: `Faltam ${brl(-free)} para pagar as ${bills}. Segure os gastos.`, tone: 'bad', ...SEE };
    }
    // Goals come second, after the bills. With 500 free and goals that need 700, left is -200: the
    // bills can be paid but the goals can't, so the answer gives both figures and a bad tone. With
    // goals of 200, left is 300 and the answer goes on to the weekly and daily amounts.
    const left = sum([free, -goalsNeed]);
    if (left < 0) {
      const a = `Depois das ${bills}, sobram ${brl(free)}, mas as metas pedem ${brl(goalsNeed)}. Segure os gastos.`;
      return { q, a, tone: 'bad', ...SEE };
    }
    const forGoals = goalsNeed ? ` e de ${brl(goalsNeed)} para as metas` : '';
    // slice(8) keeps the day of a date written as year, month and day: "2025-06-30" gives "30".
    const a =
      `Depois das ${bills}${forGoals}, sobram ${brl(left)} até dia ${monthEnd(d.today).slice(8)}: ` +
      `cerca de ${brl(perWeek)} por semana ou ${brl(perDay)} por dia.${roomSentences(room)}`;
    return { q, a, tone: 'good', ...SEE };
  },
  next: ['Quais contas vencem esta semana?', 'Onde eu mais gastei este mês?', 'Quanto guardar por mês?'],
};

/** All days begin with it. */
const ANY_MONTH = '';
const RESULT = ['sobrou', 'fechou', 'positivo', 'negativo', 'azul', 'vermelho'];

export const result: AssistantIntent = {
  id: 'resultado',
  title: 'Sobrou dinheiro este mês?',
  area: 'casa',
  score: (query) =>
    (has(query, 'sobra') && (has(query, 'passado') || holds(query, ...RESULT)) ? 4 : 0) +
    (holds(query, 'no azul', 'no vermelho', 'no positivo', 'no negativo') ? 3 : 0),
  answer({ d, p }) {
    // The entries are cut to the period here, before the summary, so the result can cover a span
    // that is not one calendar month.
    const ofPeriod = d.txs.filter(within(wholePeriod(p, d.today)));
    const { income, expense, net } = monthSummary(ofPeriod, ANY_MONTH, 'pessoal');
    // A net of exactly 0 counts as left over, and the tone below agrees with that.
    const outcome = net >= 0 ? `sobraram ${brl(net)}` : `faltaram ${brl(-net)}`;
    const a = `${capital(p.label)} entraram ${brl(income)} e saíram ${brl(expense)}: ${outcome}.`;
    return { q: `Resultado ${p.label}`, a, tone: net >= 0 ? 'good' : 'bad', ...REPORT };
  },
  next: ['Gastei mais que no mês passado?', 'Quanto guardar por mês?'],
};

export const comparison: AssistantIntent = {
  id: 'comparar',
  title: 'Gastei mais que no mês passado?',
  area: 'casa',
  // Points are taken off when the question is about the biggest expense or about things other than
  // money, since both can hold "passado" and "mais" without asking for this comparison.
  score: (query) =>
    (has(query, 'comparar') ? 3 : 0) +
    // "Meu faturamento da semana passada" compares nothing.
    (has(query, 'passado') && (has(query, 'mais') || holds(query, 'menos', 'melhor', 'pior')) ? 3 : 0) +
    (holds(query, 'mais que', 'mais ou menos que', 'menos que') ? 1 : 0) -
    (has(query, 'maior') ? 3 : 0) -
    (isOfOtherThings(query) ? 3 : 0),
  answer(query) {
    const { today } = query.d;
    // What is left in `see` is the link and its label, which go into the reply as they are. A new
    // field in the result of `compared` would end up there too unless it is taken out here.
    const { did, sumOf, isIncome, ...see } = compared(query);
    const current = sumOf(monthToDate(today));
    // Last month is counted only up to the same day, since a month that has just begun would
    // always look cheap against a whole one. On 12 March, 1 to 12 March stands against 1 to 12
    // February.
    const until = addMonths(today, -1);
    const previous = sumOf({ from: `${monthOf(until)}-01`, to: until });
    // Rounded so that a tiny remainder of the subtraction can't pass for a difference: the checks
    // for 0 below need an exact zero.
    const more = roundCents(current - previous);
    // A rise is good for income and a fall is good for spending. Spending 80 less gives more =
    // -80, so "more > 0" is false, which equals isIncome = false and counts as good.
    const isGood = more === 0 || more > 0 === isIncome;
    const a =
      `Até dia ${dayOfMonth(today)} você ${did} ${brl(current)}; ` +
      `no mesmo período do mês passado foram ${brl(previous)}. ` +
      differenceText(more, previous ? wholePct(more / previous) : 0) +
      (isGood && more !== 0 ? ' Muito bem!' : '');
    return { q: 'Comparado ao mês passado', a, tone: isGood ? 'good' : 'warn', ...see };
  },
  next: ['Onde eu mais gastei este mês?', 'Estourei algum orçamento?'],
};

/** "Atendi mais clientes que no mês passado?" compares no money. */
const isOfOtherThings = (query: AssistantQuery): boolean =>
  !has(query, 'gastei') &&
  (holds(query, 'atendi') || has(query, 'lucro', 'cliente', 'agenda', 'servico', 'produto', 'falta') > 0);

/** What came in or went out, as the question has it. */
function compared(query: AssistantQuery) {
  const { d } = query;
  // Spending is the default: it is taken when the question names it, even beside income, and also
  // when it names neither.
  if (has(query, 'gastei') || !has(query, 'faturei', 'recebi')) {
    return { did: 'gastou', sumOf: (range: Range) => expenseSum(d, range), isIncome: false, ...REPORT };
  }
  // Without a business, a question about "faturei" goes on to the income that was received.
  if (has(query, 'faturei') && hasBusiness(d)) {
    const worth = (range: Range) => bizIn(d, range).total;
    const see = { href: '/financeiro', cta: 'Ver financeiro' } as const;
    return { did: 'faturou', sumOf: worth, isIncome: true, ...see };
  }
  const income = (range: Range) => {
    const business = businessIncome(d, range);
    return sum([ownIncome(d, range, business > 0), business]);
  };
  return { did: 'recebeu', sumOf: income, isIncome: true, ...REPORT };
}

/**
 * A pct of 0 leaves the percentage out. It means either that last month had nothing to divide by
 * or that the change rounds to nothing. With 1250 now and 1000 before, more is 250 and pct 25,
 * which reads as 250 "a mais (+25%)".
 */
function differenceText(more: number, pct: number): string {
  if (more === 0) return 'Ficou igual.';
  const change = pct ? ` (${pct > 0 ? '+' : ''}${pct}%)` : '';
  return `São ${brl(Math.abs(more))} a ${more > 0 ? 'mais' : 'menos'}${change}.`;
}
