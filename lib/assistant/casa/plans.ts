/*
 * Answers how the budgets and the savings goals stand. Budgets are measured for the current month,
 * and the rows pass from budgetsInUse to a text about one category or about the whole month. Goals
 * are narrowed to the open ones, and to a single one when the question names it. That search,
 * asksForGoal, runs in score and again in answer, and the questions about saving use it too.
 */
import { kept } from '@/lib/data/kept';
import { norm } from '@/lib/fala/words/norm';
import { brl } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { budgetUsage, type BudgetUse } from '@/lib/pessoal/budgets';
import { goalPlan } from '@/lib/pessoal/goals';
import { goalsOf } from '@/lib/pessoal/metas/goalList';
import type { FinGoal } from '@/lib/pessoal/records';

import { findCategory } from '../language/findCategory';
import { findNamed, isTelling } from '../language/findNamed';
import { list } from '../language/list';
import { has, holds } from '../language/query';
import type { AssistantContext, AssistantIntent, AssistantQuery, AssistantReply } from '../records';

/** How this month's limits stand, the fullest first. */
export const budgetsInUse = ({ budgets, txs, today }: AssistantContext): BudgetUse[] =>
  budgetUsage(budgets, txs, monthOf(today)).filter(({ budget }) => budget.amount > 0);

/**
 * Exactly 100 is not over: a limit that is just used up counts as near.
 */
export const isOver = ({ pct }: BudgetUse): boolean => pct > 100;

const SEE = { href: '/pessoal/orcamento', cta: 'Ver orçamento' } as const;

export const budget: AssistantIntent = {
  id: 'orcamento',
  title: 'Estourei algum orçamento?',
  area: 'casa',
  score: (query) =>
    (has(query, 'orcamento', 'estourei') ? 4 : 0) +
    // "Quanto ainda posso gastar de mercado?"
    (has(query, 'posso', 'gastar') === 2 && findCategory(query.text, query.d) ? 5 : 0),
  answer({ text, d }) {
    const rows = budgetsInUse(d);
    // The fullest budget comes first, so this one row serves both as the test for an empty list
    // and as the one to name when all is well. The list is also empty when every limit is 0.
    const [first] = rows;
    if (!first) {
      const a =
        'Você ainda não definiu limites por categoria. Crie um (ex.: Mercado R$ 800) e eu aviso quando chegar perto.';
      return { q: 'Orçamento', a, tone: 'info', href: SEE.href, cta: 'Criar orçamento' };
    }
    const category = findCategory(text, d);
    // With no category in the question, or one that has no limit, nothing is found here and the
    // answer covers the whole month.
    const named = rows.find((row) => row.budget.category === category);
    if (named) return { q: `Orçamento de ${category}`, ...ofCategory(named), ...SEE };
    return { q: 'Orçamento do mês', ...ofMonth(rows, first), ...SEE };
  },
  next: ['Onde eu mais gastei este mês?', 'Quanto posso gastar por semana?'],
};

type Told = Pick<AssistantReply, 'a' | 'tone'>;

/**
 * Left below 0 is told as a positive excess. With 850 spent of 800, left is -50 and pct about 106,
 * so the text says "Passou" 50 and the tone is bad.
 */
function ofCategory({ budget: { category, amount }, spent, left, pct }: BudgetUse): Told {
  const rest = left >= 0 ? `Restam ${brl(left)}.` : `Passou ${brl(-left)}.`;
  const a = `${category}: gastou ${brl(spent)} de ${brl(amount)} (${pct}%). ${rest}`;
  return { a, tone: pct > 100 ? 'bad' : pct >= 80 ? 'warn' : 'good' };
}

function ofMonth(rows: BudgetUse[], fullest: BudgetUse): Told {
  const over = rows.filter(isOver);
  // Runs from 80 to 100 with both ends included. It begins where isOver ends, so no budget is
  // listed as both over and near.
  const near = rows.filter(({ pct }) => pct >= 80 && pct <= 100);
  if (over.length > 0) {
    const each = over.map(
      ({ budget, spent }) => `${budget.category} (${brl(spent)} de ${brl(budget.amount)})`,
    );
    const others = near.map(({ budget }) => budget.category);
    const alsoNear = near.length > 0 ? ` Perto do limite: ${list(others, 3)}.` : '';
    return { a: `Estourou: ${list(each, 3)}.${alsoNear}`, tone: 'bad' };
  }
  if (near.length > 0) {
    const each = near.map(({ budget, pct }) => `${budget.category} (${pct}%)`);
    return { a: `Nenhum estourado, mas perto do limite: ${list(each, 3)}.`, tone: 'warn' };
  }
  // Reached only when no budget is at 80 or more, so even the fullest one is fine to report with a
  // good tone.
  const { budget, pct } = fullest;
  return { a: `Tudo dentro do limite. O mais usado é ${budget.category} (${pct}%).`, tone: 'good' };
}

/**
 * A goal needs a target above 0 to count as open, as progress is told as a share of that target.
 */
const openGoals = kept((goals: AssistantContext['goals']) =>
  goalsOf(goals, 'todas').filter(({ done, target }) => !done && target > 0),
);

/** "Quanto falta pra viagem?", "quanto preciso guardar pra viagem?" */
export const asksForGoal = ({ s, text, d }: AssistantQuery): FinGoal | null =>
  /\b(falta|faltam|guardar|juntar|poupar|economizar|guardei|juntei|guardado|juntado|meta|andamento)\b/.test(
    `${s} ${text}`,
  )
    ? (findNamed(openGoals(d.goals), text) ??
      openGoals(d.goals).find(({ name }) => norm(name).split(' ').some(isIn(text))) ??
      null)
    : null;

/** The "praia" of "Viagem pra praia". */
const isIn = (text: string) => (word: string) => isTelling(word) && text.split(' ').includes(word);

export const goals: AssistantIntent = {
  id: 'metas',
  title: 'Como estão minhas metas?',
  area: 'casa',
  // Naming a goal weighs most, with 7 points. "Quanto" together with "guardar" takes 2 off, which
  // leaves "Quanto guardar por mês?" to the intent for saving.
  score: (query) =>
    (has(query, 'meta') ? 3 : 0) +
    (asksForGoal(query) ? 7 : 0) +
    (holds(query, 'como', 'status', 'andamento', 'falta') ? 1 : 0) -
    (has(query, 'guardar') && holds(query, 'quanto') ? 2 : 0) -
    (has(query, 'faturei', 'bater') ? 3 : 0),
  answer(query) {
    const { goals: all, today } = query.d;
    const named = asksForGoal(query);
    // A named goal is told alone. Otherwise all open ones are candidates, and only the first four
    // get into the text.
    const open = named ? [named] : openGoals(all);
    if (open.length === 0) {
      const a = 'Você não tem metas abertas. Que tal criar a "Reserva de emergência"?';
      return { q: 'Metas', a, tone: 'info', href: '/pessoal/metas', cta: 'Criar meta' };
    }
    const each = open.slice(0, 4).map((goal) => {
      const { pct, saved, left, perMonth } = goalPlan(goal, today);
      const aMonth = perMonth ? `; guarde ${brl(perMonth)}/mês` : '';
      // The missing amount is told only for a goal asked for by name, and only while something is
      // missing. For a goal of 2000 with 500 saved that is 1500; in the general list it would make
      // each item too long.
      const missing = named && left > 0 ? `; faltam ${brl(left)}` : '';
      return `${goal.name}: ${pct}% (${brl(saved)} de ${brl(goal.target)}${missing}${aMonth})`;
    });
    const a = `${each.join('. ')}.`;
    return { q: named?.name ?? 'Suas metas', a, tone: 'good', href: '/pessoal/metas', cta: 'Ver metas' };
  },
  next: ['Quanto guardar por mês?', 'Quanto devo ter de reserva de emergência?'],
};
