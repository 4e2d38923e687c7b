import { brl, roundCents, sum } from '@/lib/format/money';
import { addMonths, dayOfMonth, monthOf } from '@/lib/format/months';
import { wholePct } from '@/lib/life/words';
import { totalBalance } from '@/lib/pessoal/balances';
import { daysBetween } from '@/lib/pessoal/days';
import { amountOf } from '@/lib/pessoal/entries';

import { has, hasBusiness, holds } from '../language/query';
import { bizIn, expenseSum, monthEnd, monthToDate, ownIncome } from '../measures';
import type { AssistantIntent } from '../records';

import { ADD_ACCOUNT, openAccounts } from './accounts';
import { activeBills } from './bills';
import { REPORT } from './spending';

export const received: AssistantIntent = {
  id: 'receitas',
  title: 'Quanto recebi este mês?',
  area: 'casa',
  score: (query) => (has(query, 'recebi') && !has(query, 'deve') ? 3 : 0) - (has(query, 'pix') ? 1 : 0),
  answer({ d, p }) {
    const own = ownIncome(d, p);
    const business = hasBusiness(d) ? bizIn(d, p).total : 0;
    const more = business ? `, mais ${brl(business)} do negócio (atendimentos e vendas)` : '';
    return {
      q: `Entradas ${p.label}`,
      a: `Entraram ${brl(own)} em lançamentos ${p.label}${more}.`,
      tone: own || business ? 'good' : 'info',
      href: '/lancamentos',
      cta: 'Ver lançamentos',
    };
  },
  next: ['Quanto sobrou este mês?', 'Quanto gastei este mês?'],
};

export const canSpend: AssistantIntent = {
  id: 'sobra',
  title: 'Quanto posso gastar?',
  area: 'casa',
  score: (query) =>
    (has(query, 'sobra') ? 3 : 0) +
    (has(query, 'posso') && has(query, 'gastar', 'gastei', 'dinheiro') ? 4 : 0) -
    (has(query, 'passado') ? 2 : 0),
  answer({ d: { accounts, txs, bills, today } }) {
    const q = 'Quanto posso gastar';
    if (openAccounts(accounts).length === 0) {
      const a = 'Cadastre suas contas (banco, carteira) e eu calculo quanto sobra depois das contas do mês.';
      return { q, a, tone: 'info', ...ADD_ACCOUNT };
    }
    const end = monthEnd(today);
    const due = sum(
      activeBills(bills)
        .filter(({ nextDue }) => nextDue <= end)
        .map(amountOf),
    );
    const free = sum([totalBalance(accounts, txs), -due]);
    const SEE = { href: '/contas', cta: 'Ver contas' };
    if (free < 0) {
      const a = `Faltam ${brl(-free)} para pagar as contas que ainda vencem este mês (${brl(due)}). Segure os gastos.`;
      return { q, a, tone: 'bad', ...SEE };
    }
    const perDay = free / (daysBetween(today, end) + 1);
    // In the last days of a month there is no whole week to spread it over.
    const perWeek = Math.min(free, perDay * 7);
    const a =
      `Depois das contas que ainda vencem este mês (${brl(due)}), sobram ${brl(free)} até dia ${end.slice(8)}: ` +
      `cerca de ${brl(perWeek)} por semana ou ${brl(perDay)} por dia.`;
    return { q, a, tone: 'good', ...SEE };
  },
  next: ['Quais contas vencem esta semana?', 'Onde eu mais gastei este mês?', 'Quanto guardar por mês?'],
};

const RESULT = ['sobrou', 'fechou', 'positivo', 'negativo', 'azul', 'vermelho'];

export const result: AssistantIntent = {
  id: 'resultado',
  title: 'Sobrou dinheiro este mês?',
  area: 'casa',
  score: (query) =>
    (has(query, 'sobra') && (has(query, 'passado') || holds(query, ...RESULT)) ? 4 : 0) +
    (holds(query, 'no azul', 'no vermelho', 'no positivo', 'no negativo') ? 3 : 0),
  answer({ d, p }) {
    const income = ownIncome(d, p);
    const spent = expenseSum(d, p);
    const net = sum([income, -spent]);
    const outcome = net >= 0 ? `sobraram ${brl(net)}` : `faltaram ${brl(-net)}`;
    const label = p.label.charAt(0).toUpperCase() + p.label.slice(1);
    const a = `${label} entraram ${brl(income)} e saíram ${brl(spent)}: ${outcome}.`;
    return { q: `Resultado ${p.label}`, a, tone: net >= 0 ? 'good' : 'bad', ...REPORT };
  },
  next: ['Gastei mais que no mês passado?', 'Quanto guardar por mês?'],
};

export const comparison: AssistantIntent = {
  id: 'comparar',
  title: 'Gastei mais que no mês passado?',
  area: 'casa',
  score: (query) =>
    (has(query, 'comparar') ? 3 : 0) +
    (has(query, 'passado') && has(query, 'gastei', 'mais', 'recebi', 'faturei') ? 3 : 0) +
    (holds(query, 'mais que', 'mais ou menos que', 'menos que') ? 1 : 0),
  answer({ d }) {
    const current = expenseSum(d, monthToDate(d.today));
    const until = addMonths(d.today, -1);
    const previous = expenseSum(d, { from: `${monthOf(until)}-01`, to: until });
    const more = roundCents(current - previous);
    const pct = previous ? wholePct(more / previous) : 0;
    const a =
      `Até dia ${dayOfMonth(d.today)} você gastou ${brl(current)}; ` +
      `no mesmo período do mês passado foram ${brl(previous)}. ${differenceText(more, pct)}`;
    return { q: 'Comparado ao mês passado', a, tone: more > 0 ? 'warn' : 'good', ...REPORT };
  },
  next: ['Onde eu mais gastei este mês?', 'Estourei algum orçamento?'],
};

function differenceText(more: number, pct: number): string {
  if (more === 0) return 'Ficou igual.';
  if (more > 0) return `São ${brl(more)} a mais${pct ? ` (+${pct}%)` : ''}.`;
  return `São ${brl(-more)} a menos${pct ? ` (${pct}%)` : ''}. Muito bem!`;
}
