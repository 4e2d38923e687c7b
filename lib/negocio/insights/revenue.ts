import { asMarked } from '@/lib/agenda/avisos/alerts';
import { addDays, type Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { addMonths, monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { visitsWorth, worthOf } from '@/lib/negocio/dinheiro/worthOf';
import { monthTells } from '@/lib/negocio/monthTells';
import { doneIn } from '@/lib/negocio/relatorios/periods';
import { lastYearMonth, yoy } from '@/lib/negocio/relatorios/yoy';

import type { InsightInput } from './records';
import { rule } from './rule';
import { realVisits } from './visits';
import { changePct } from './words';

// How the money runs against months before.

/** A smaller change, in percent, is no news. */
const NEWS = 10;

/** So far this month, against the same days of the last one. */
export const pace = rule(['appts'], ({ appts, today }) => {
  if (!monthTells(today)) return null;
  const earnedUntil = (day: Day, visits = appts) =>
    visitsWorth(doneIn(visits, { from: `${monthOf(day)}-01`, to: day }));
  const against = (day: Day, visits = appts) =>
    [earnedUntil(day, visits), earnedUntil(addMonths(day, -1))] as const;
  const [now, before] = against(today);
  const pct = yoy(now, before);
  if (now <= 0 || pct === null || Math.abs(pct) < NEWS) return null;
  // Today has hardly begun: it alone is no fall.
  if (pct < 0 && (yoy(...against(addDays(today, -1), asMarked(appts, today))) ?? 0) > -NEWS) return null;
  const isMore = pct > 0;
  return {
    id: 'ritmo',
    area: 'servicos',
    tone: isMore ? 'good' : 'warn',
    title: `Faturamento ${Math.abs(pct)}% ${isMore ? 'acima' : 'abaixo'} do mês passado`,
    text:
      `Até hoje: ${brl(now)} contra ${brl(before)} no mesmo período.` +
      (isMore ? '' : ' Que tal uma campanha para clientes sumidos?'),
    href: isMore ? '/relatorio' : '/campanhas',
    score: 60 + Math.min(15, Math.abs(pct) / 5),
  };
});

/** In reais: a month with less is none to compare with. */
const ENOUGH_REVENUE = 200;

/** Last month, services and shop, against the same month a year before. */
export const lastYear = rule(['appts', 'sales'], ({ appts, sales, today }) => {
  const month = shiftMonth(monthOf(today), -1);
  const [now, before] = [revenueOf(month, appts, sales), revenueOf(lastYearMonth(month), appts, sales)];
  const pct = changePct(now, before);
  if (now <= 0 || before < ENOUGH_REVENUE || Math.abs(now - before) < (before * NEWS) / 100) return null;
  return {
    id: 'anopassado',
    area: 'servicos',
    tellsOf: 'loja',
    tone: pct > 0 ? 'good' : 'warn',
    title: `${pct > 0 ? '+' : ''}${pct}% contra o mesmo mês do ano passado`,
    text:
      `Mês passado entrou ${brl(now)} (serviços + loja); ` +
      `no mesmo mês de ${lastYearMonth(month).slice(0, 4)}, ${brl(before)}.`,
    href: '/relatorio',
    score: 45,
  };
});

/** So many visits must be done in a month before their average says something. */
const ENOUGH_VISITS = 5;

/** What a visit brings on average, against the months before. */
export const ticket = rule(['appts'], ({ appts, today }) => {
  const averageOf = (ago: number) => {
    const done = doneIn(realVisits(appts), shiftMonth(monthOf(today), -ago));
    return done.length < ENOUGH_VISITS ? null : visitsWorth(done) / done.length;
  };
  const now = averageOf(0);
  const before = [1, 2, 3].map(averageOf).filter((average) => average !== null);
  const usual = sum(before) / before.length;
  if (now === null || before.length < 2 || usual === 0) return null;
  const pct = changePct(now, usual);
  if (Math.abs(pct) < NEWS) return null;
  return {
    id: 'ticket',
    area: 'servicos',
    tone: pct > 0 ? 'good' : 'warn',
    title: `Ticket médio ${pct > 0 ? 'subiu' : 'caiu'} ${Math.abs(pct)}%`,
    text:
      `${brl(now)} por atendimento neste mês contra ${brl(usual)} nos meses anteriores.` +
      (pct > 0 ? '' : ' Ofereça um adicional ou um pacote.'),
    href: '/relatorio',
    score: 41,
  };
});

const revenueOf = (month: Month, appts: InsightInput['appts'], sales: InsightInput['sales']): number =>
  worthOf({ appointments: appts, sales }, month).total;
