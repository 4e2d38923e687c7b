/*
 * Answers how much to save each month, how much is saved already and how large an emergency
 * reserve should be. Advice on saving and on the reserve both rest on the three whole months
 * before this one, so the running month can't distort the averages. A sentence that tells of money
 * put aside, instead of asking, gets a pointer to where it can be noted; nothing is stored here.
 */
import { amountIn } from '@/lib/fala/amount';
import { wordsOf } from '@/lib/fala/sentence';
import { norm } from '@/lib/fala/words/norm';
import { brl, mean, roundCents, sum } from '@/lib/format/money';
import { monthOf, shiftMonth } from '@/lib/format/months';
import { wholePct } from '@/lib/format/words';
import { amountOf } from '@/lib/pessoal/entries';
import { goalPlan } from '@/lib/pessoal/goals';
import { monthSummary, type MonthSummary } from '@/lib/pessoal/monthSummary';
import type { FinGoal } from '@/lib/pessoal/records';
import { putAside } from '@/lib/pessoal/reserve';

import { list } from '../language/list';
import { has, holds } from '../language/query';
import { asks } from '../launch/phrases';
import { expenseSum, monthToDate } from '../measures';
import type { AssistantContext, AssistantIntent, AssistantQuery, AssistantReply } from '../records';

import { asksForGoal } from './plans';

/** The three whole months before this one. */
const monthsBefore = ({ txs, today }: AssistantContext): MonthSummary[] =>
  [1, 2, 3].map((ago) => monthSummary(txs, shiftMonth(monthOf(today), -ago), 'pessoal'));

const SEE = { href: '/pessoal/metas', cta: 'Ver metas' } as const;

export const saving: AssistantIntent = {
  id: 'guardar',
  title: 'Quanto guardar por mês?',
  area: 'casa',
  // An amount that was put aside gets 12 points, one more than the 11 that the intent for goals
  // can reach. So "Guardei 300 para a viagem" is answered here even though it names a goal.
  score: (query) =>
    (putAsideIn(query) ? 12 : 0) +
    (has(query, 'guardar') ? 3 : 0) +
    (holds(query, 'quanto', 'devo', 'consigo') ? 1 : 0) -
    (has(query, 'reserva') ? 2 : 0),
  answer(query) {
    const { d } = query;
    const told = putAsideIn(query);
    if (told) return noteFor(told, asksForGoal(query));
    const rest = { q: 'Quanto guardar', ...SEE };
    // Months without entries are left out so they don't pull the averages down. Incomes of 3000,
    // nothing and 3600 give a mean of 3300, not 2200.
    const lived = monthsBefore(d).filter(({ income, expense }) => income !== 0 || expense !== 0);
    const income = mean(lived.map((month) => month.income));
    const spending = mean(lived.map((month) => month.expense));
    // Spending alone gives nothing to take 15% of, so the answer falls back to a simple rule.
    if (income === 0) {
      const a =
        'Lance suas receitas por um mês e eu calculo. ' +
        'A regra simples: guarde 10% a 15% do que entra, antes de gastar.';
      return { ...rest, a, tone: 'info' };
    }
    // With an income of 4000 and spending of 3500, the target is 600 and the room 500. The target
    // doesn't fit, so the tone is "warn".
    const target = roundCents(income * 0.15);
    const room = sum([income, -spending]);
    const a =
      `Com média de ${brl(income)} de entradas e ${brl(spending)} de gastos, ` +
      `a meta é guardar ${brl(target)} por mês (15%). ${roomText(target, room)}`;
    return { ...rest, a, tone: target <= room ? 'good' : 'warn' };
  },
  next: ['Quanto devo ter de reserva de emergência?', 'Onde eu mais gastei este mês?'],
};

/** "Guardei 300 para a viagem" tells, "quanto guardei em 2026?" asks. */
const putAsideIn = ({ text }: AssistantQuery): number | undefined =>
  /\b(guardei|juntei|poupei|separei)\b/.test(text) && !asks(text)
    ? amountIn(wordsOf(text))?.value.total
    : undefined;

/** Goals ask from which account it came. */
const noteFor = (amount: number, goal: FinGoal | null): AssistantReply => ({
  q: 'Guardado',
  a: `Anote ${brl(amount)} em ${goal ? `sua meta ${goal.name}` : 'uma meta'}, por "Guardar dinheiro".`,
  tone: 'good',
  ...SEE,
});

/**
 * The order of the checks matters: the last line may rely on a room that is above 0 but below the
 * target. For a target of 600, a room of 1000 is enough, a room of 500 asks for a cut of 100, and
 * a room of -200 means that spending is above income, where naming a cut to reach the target would
 * help little.
 */
function roomText(target: number, room: number): string {
  if (target <= room) return `Hoje sobram ${brl(room)}: dá para guardar.`;
  if (room <= 0) return 'Hoje os gastos passam das entradas: comece cortando a maior categoria.';
  return `Hoje sobram ${brl(room)}; corte ${brl(target - room)} nos gastos para chegar lá.`;
}

/** In goals, and in the accounts that are there for it. */
export const savedUp: AssistantIntent = {
  id: 'guardado',
  title: 'Quanto tenho guardado?',
  area: 'casa',
  // A question that names an open goal is left to the intent for goals, which can tell the
  // progress of that one.
  score: (query) =>
    /\b(quanto|tenho)\b.*\b(guardad[oa]|juntad[oa]|investid[oa]|guardei|juntei)\b/.test(query.text) &&
    !asksForGoal(query)
      ? 9
      : 0,
  // The total is the sum of the same rows that are listed, so goals and accounts come from one
  // source and can't disagree with it.
  answer({ d }) {
    const kept = putAside(d.accounts, d.goals, d.txs);
    const each = kept.map(({ name, amount }) => `${name} ${brl(amount)}`);
    const a = kept.length
      ? `Você tem ${brl(sum(kept.map(amountOf)))} guardados: ${list(each, each.length)}.`
      : 'Nada guardado ainda. Crie uma meta e anote o que for guardando.';
    return { q: 'Guardado', a, tone: kept.length ? 'good' : 'info', ...SEE };
  },
  next: ['Como estão minhas metas?', 'Quanto guardar por mês?'],
};

const MONTHS = 6;

export const reserve: AssistantIntent = {
  id: 'reserva',
  title: 'Quanto devo ter de reserva de emergência?',
  area: 'casa',
  score: (query) => (has(query, 'reserva') ? 4 : 0),
  answer({ d }) {
    // The empty list makes flatMap drop a month with no spending, so it doesn't lower the mean.
    const spent = monthsBefore(d).flatMap(({ expense }) => expense || []);
    // Someone with no earlier month is measured by the current one up to today. The scope stays
    // that of the household, as in the earlier months.
    const monthly =
      spent.length > 0 ? mean(spent) : expenseSum(d, monthToDate(d.today), undefined, 'pessoal');
    // Takes the first goal with either word in its name, without regard to accents. It looks
    // through all goals, so one that is already done still counts as the reserve.
    const goal = d.goals.find(({ name }) => /reserva|emergencia/.test(norm(name)));
    const ideal = monthly * MONTHS;
    const saved = goal ? goalPlan(goal, d.today).saved : 0;
    // Capped at 100 for savings beyond the ideal. With 2000 a month the ideal is 12000, and 3000
    // saved gives 25%. When monthly is 0 the share has no meaning, but this text is then not used.
    const so = goal
      ? `Você já tem ${brl(saved)} (${Math.min(100, wholePct(saved / ideal))}%).`
      : 'Crie a meta "Reserva de emergência" para acompanhar.';
    const a = monthly
      ? `O ideal é ${brl(ideal)} (${MONTHS} meses de gastos de ${brl(monthly)}). ${so}`
      : `Lance seus gastos de um mês e eu calculo: o ideal são ${MONTHS} meses de gastos guardados.`;
    const cta = goal ? 'Ver meta' : 'Criar meta';
    return { q: 'Reserva de emergência', a, tone: 'info', href: '/pessoal/metas', cta };
  },
  next: ['Quanto guardar por mês?', 'Como estão minhas metas?'],
};
