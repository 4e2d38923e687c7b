/*
 * Answers what was spent: in total, on one or more things, by card, by household or business, and
 * where most of it went, and lists the latest entries. A question on a thing is first matched to a
 * category; failing that, or when the category has no spending, the word is looked up in the
 * entries themselves. Each intent scores the question on its own, with points taken off where a
 * neighbour has the better answer. Most sums come from the shared measures, so the answers here
 * mainly choose the filter and the words.
 */
import { groupBy } from '@/lib/data/groupBy';
import { iDid } from '@/lib/fala/verbs';
import { MONTH_WORDS } from '@/lib/fala/words/lists';
import { norm } from '@/lib/fala/words/norm';
import { singular } from '@/lib/fala/words/singular';
import { compare } from '@/lib/format/compare';
import { fmtShort } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { wholePct } from '@/lib/format/words';
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';
import { daysBetween } from '@/lib/pessoal/days';
import { amountOf, isCardPurchase } from '@/lib/pessoal/entries';
import { titleOf, wordsOfEntry } from '@/lib/pessoal/entryList';
import { totalsByCategory } from '@/lib/pessoal/monthSummary';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';
import { scopeIn, withoutScope } from '@/lib/pessoal/whose';

import { findCategory } from '../language/findCategory';
import { isTelling } from '../language/findNamed';
import { list } from '../language/list';
import { asksWho, has, holds } from '../language/query';
import { expensesIn, expenseSum, wholePeriod, within } from '../measures';
import type {
  AssistantContext,
  AssistantIntent,
  AssistantQuery,
  AssistantReply,
  QueryPeriod,
} from '../records';

const ENTRIES = { href: '/lancamentos', cta: 'Ver lançamentos' } as const;
/**
 * Shared with the answers about the month, so that both lead to the same page.
 */
export const REPORT = { href: '/pessoal/relatorio', cta: 'Ver relatório' } as const;

/** "Nos últimos 30 dias" and "no último mês" say when; they don't ask for the latest entries. */
const LAST_DAYS = /\bultim[oa]s? ((\d+|dois|duas|tres|quatro|seis) )?(dias?|mes(es)?|semanas?|ano)\b/;

/** What was spent on, as a category or, where there is none, as it is called. */
const categoryIn = (text: string, d: AssistantContext): string | null => {
  const named = findCategory(text, d);
  // The added spaces make this a match on whole words, so a name is not found inside a longer
  // word.
  const isWhole = named && ` ${text} `.includes(` ${norm(named)} `);
  // Words that say whose money it is can lead to a category by themselves. Unless the category's
  // name stands in the text, the search is done again without them.
  return isWhole || !scopeIn(text) ? named : findCategory(withoutScope(text), d);
};

/** "Quanto gastei com cachaça?", "quanto paguei ao Wesley?", "… de comissão?", but not "ao todo", "à vista". */
const THING = new RegExp(
  String.raw`\b(?:(?:com|para|pra) (?:[oa]s? )?|pros? |aos? (?!todo\b|longo\b|total\b|mes\b|dia\b|ano\b|sabados?\b|domingos?\b)|(?<=\b(?:${iDid('spend')}) )(?:as? (?!vista\b|prazo\b)|de ))(?:meus? |minhas? )?([a-z]+)`,
);
/**
 * Words that can follow "de" or "para" without being a thing bought: days, times of day, and turns
 * of phrase such as "de novo" or "de fato".
 */
const NO_THING =
  /^(?:segunda|terca|quarta|quinta|sexta|sabado|domingo|ontem|manha|tarde|noite|novo|verdade|fato)$/;
const thingIn = ({ text }: AssistantQuery): string | null => {
  const [, thing = ''] = THING.exec(text) ?? [];
  const isOne = isTelling(thing) && !NO_THING.test(thing) && !MONTH_WORDS.includes(thing);
  // Names of months and words for household or business are no things either: they say when or
  // whose, and other parts of the answer deal with them.
  return isOne && !scopeIn(thing) ? thing : null;
};

/** "Luz e aluguel" are two. */
const categoriesIn = (text: string, d: AssistantContext): string[] => [
  ...new Set(text.split(/ (?:e|ou) /).flatMap((part) => findCategory(part, d) ?? [])),
];

/** "Quanto dei pro Wesley?" */
const SPENT = new RegExp(String.raw`\bquanto (?:eu |ja )*(?:foi|custou|deu|${iDid('spend')})\b`);

export const spentOn: AssistantIntent = {
  id: 'gasto_categoria',
  title: 'Quanto gastei com mercado?',
  area: 'casa',
  score(query) {
    // The wider pattern also lets in "quanto custou" and "quanto foi", which hold no word for
    // spending.
    const isSpent = has(query, 'gastei', 'gastar') > 0 || SPENT.test(query.text);
    const asks = isSpent && !asksWho(query) && !holds(query, 'posso', 'quanto sobra', 'quanto resta');
    // Scores only when there is a category or a thing to look up. A bare "quanto gastei" gets 0
    // here and stays with the intent for the total.
    const fits = asks && (categoryIn(query.text, query.d) ?? thingIn(query)) ? 5 : 0;
    // Talk of a budget lowers a match from 5 to 2, below the 4 that the budget intent gives for
    // the same word.
    return fits - (has(query, 'orcamento', 'estourei') ? 3 : 0);
  },
  answer(query) {
    const { text, d, p } = query;
    const category = categoryIn(text, d);
    if (!category) return spentOnThings(query, namedSo(query));
    // A category with " e " in its own name must not be split at it, or it would be taken for two.
    const several = category.includes(' e ') ? [] : categoriesIn(text, d);
    // Two words for the same category count once, so they go on to the answer for a single one.
    if (several.length > 1) {
      // Has the same order as `several`, which is why the index below always finds an amount.
      const amounts = several.map((one) => expenseSum(d, p, one));
      const each = list(
        several.map((one, place) => `${one} ${brl(amounts[place]!)}`),
        4,
      );
      const a = `Você gastou ${brl(sum(amounts))} ${p.label}: ${each}.`;
      return { q: `Gastos com ${list(several, 4)}`, a, tone: 'info', ...ENTRIES };
    }
    const spent = expenseSum(d, p, category);
    // The costs of the business have categories of their own: "material".
    const things = spent ? [] : namedSo(query);
    // Entries called by that name are shown only when the category itself has no spending, so a
    // filled category always wins.
    if (things.length > 0) return spentOnThings(query, things);
    const all = expenseSum(d, p);
    // Guards against dividing by 0. With 450 of 1800 the share is 25%; a share that rounds to 0 is
    // left out of the text.
    const share = all > 0 ? wholePct(spent / all) : 0;
    // Undefined means that there is no limit. A budget of 0 is treated the same way.
    const limit = d.budgets.find((budget) => budget.category === category && budget.amount > 0)?.amount;
    // Limits are those of the household.
    const atHome = expenseSum(d, p, category, 'pessoal');
    const rest = limit === undefined ? 0 : sum([limit, -atHome]);
    // Budgets are measured by month, so the limit is told only for the period with the key "mes".
    // With 700 spent, 500 of it at home, and a limit of 600, the text first gives the 500 and then
    // says that 100 are left.
    const ofLimit =
      limit !== undefined && p.key === 'mes'
        ? `${atHome === spent ? '' : ` Em casa foram ${brl(atHome)}.`} O limite é ${brl(limit)}: ${rest < 0 ? `passou ${brl(-rest)}` : `restam ${brl(rest)}`}.`
        : '';
    const a = spent
      ? `Você gastou ${brl(spent)} com ${category} ${p.label}${share ? ` (${share}% dos gastos)` : ''}.${ofLimit}`
      : `Nenhum gasto com ${category} ${p.label}.`;
    return { q: `Gastos com ${category}`, a, tone: rest < 0 ? 'bad' : 'info', ...ENTRIES };
  },
  next: ['Onde eu mais gastei este mês?', 'Gastei mais que no mês passado?', 'Estourei algum orçamento?'],
};

/** No category of the household has that name, but entries may. */
function namedSo(query: AssistantQuery): FinTransaction[] {
  // Without a thing in the question the filter below lets nothing through, instead of everything.
  const thing = thingIn(query);
  // Compares with the singular, so a plural in the question still finds an entry written in the
  // singular. It is a match on part of the text, so longer words that contain it count too.
  return expensesIn(query.d, query.p).filter(
    (entry) => !!thing && norm(wordsOfEntry(entry)).includes(singular(thing)),
  );
}

function spentOnThings({ p }: AssistantQuery, found: readonly FinTransaction[]): AssistantReply {
  // Entries with the same title are added up into one item, so five visits to one shop show as one
  // sum.
  const each = [...groupBy(found, titleOf)].map(([name, all]) => `${name} ${brl(sum(all.map(amountOf)))}`);
  const a = found.length
    ? `Você gastou ${brl(sum(found.map(amountOf)))} ${p.label}: ${list(each, 4)}.`
    : `Não achei nenhum gasto com esse nome ${p.label}.`;
  return { q: `Gastos ${p.label}`, a, tone: 'info', ...ENTRIES };
}

export const spent: AssistantIntent = {
  id: 'gastos',
  title: 'Quanto gastei este mês?',
  area: 'casa',
  // "Onde", "mais" and "maior" take 2 off, as do comparisons with the past, since the intents for
  // the biggest expenses and for comparing answer those. "Ultimo" does so only when it asks for
  // entries, not when it names a span of days.
  score: (query) =>
    (has(query, 'gastei') && !asksWho(query) ? 3 : 0) +
    (holds(query, 'quanto', 'total', 'soma', 'valor') ? 1 : 0) -
    (has(query, 'maior', 'mais', 'onde') ? 2 : 0) -
    (has(query, 'comparar', 'passado') && has(query, 'mais') ? 2 : 0) -
    (has(query, 'ultimo') && !LAST_DAYS.test(query.s) ? 2 : 0),
  answer({ d, p, text }) {
    // The order decides mixed questions: household or business comes before the card, so a text
    // that names both is answered by scope alone.
    const scope = scopeIn(text);
    if (scope) return spentOf(scope, d, p);
    if (/\bcartao\b/.test(text)) return spentByCard(d, p);
    const total = expenseSum(d, p);
    // Stops at today, so days still to come don't thin out the average. Both ends count, hence the
    // 1: from 1 to 30 June, asked on the 10th, makes 10 days, and 500 spent gives 50 a day. A
    // single day gets no average.
    const days = daysBetween(p.from, p.to < d.today ? p.to : d.today) + 1;
    const average = days > 1 ? ` (média de ${brl(total / days)} por dia)` : '';
    const a = total ? `Você gastou ${brl(total)} ${p.label}${average}.` : `Nenhum gasto lançado ${p.label}.`;
    return { q: `Gastos ${p.label}`, a, tone: 'info', ...ENTRIES };
  },
  next: [
    'Onde eu mais gastei este mês?',
    'Gastei mais que no mês passado?',
    'Quanto sobra até o fim do mês?',
  ],
};

function spentByCard(d: AssistantContext, p: QueryPeriod): AssistantReply {
  const total = sum(expensesIn(d, p).filter(isCardPurchase).map(amountOf));
  const a = total
    ? `Você gastou ${brl(total)} no cartão ${p.label}.`
    : `Nenhuma compra no cartão ${p.label}.`;
  return { q: `Gastos no cartão ${p.label}`, a, tone: 'info', href: '/cartoes', cta: 'Ver cartões' };
}

/** As the report of the month has it. */
function spentOf(scope: Scope, d: AssistantContext, p: QueryPeriod): AssistantReply {
  // Takes the whole period, where the plain total goes by the period as it was asked.
  const total = expenseSum(d, wholePeriod(p, d.today), undefined, scope);
  const [where, q] = scope === 'negocio' ? ['no negócio', 'do negócio'] : ['em casa', 'pessoais'];
  const a = total ? `Você gastou ${brl(total)} ${where} ${p.label}.` : `Nenhum gasto ${where} ${p.label}.`;
  return { q: `Gastos ${q} ${p.label}`, a, tone: 'info', ...REPORT };
}

export const mostSpent: AssistantIntent = {
  id: 'maior_gasto',
  title: 'Onde eu mais gastei?',
  area: 'casa',
  score(query) {
    const asks =
      !asksWho(query) &&
      (has(query, 'maior', 'mais') || holds(query, 'onde', 'categoria', 'com o que', 'com que'));
    // "A maior despesa do ano passado" compares no years.
    const compares =
      (has(query, 'passado', 'comparar') && !has(query, 'maior')) || holds(query, 'mais que', 'mais do que');
    // A comparison takes off 4 of the 5 points, which leaves the question to the intent that
    // compares months. Clients, products and services take off 4 as well, since their ranking is
    // not one of categories.
    return (
      (has(query, 'gastei') && asks ? 5 : 0) +
      (/\bonde (foi|vai) (parar )?(o )?(meu )?dinheiro\b/.test(query.s) ? 5 : 0) -
      (compares ? 4 : 0) -
      (has(query, 'cliente', 'produto', 'servico') ? 4 : 0)
    );
  },
  answer({ d, p }) {
    // The sentence relies on the totals coming with the largest first. The second and third may be
    // missing, and each then drops out of the text.
    const [first, second, third] = totalsByCategory(expensesIn(d, p));
    if (!first) return { q: 'Maiores gastos', a: `Nenhum gasto lançado ${p.label}.`, tone: 'info' };
    // reduce has no starting value and would throw on an empty list. The return above covers that,
    // so both have to select the same entries: costs of the business included, within the same
    // period. Of two equal amounts the earlier one in the list stays.
    const biggest = withCosts(d)
      .filter((entry) => entry.type === 'despesa' && within(p)(entry))
      .reduce((most, entry) => (entry.amount > most.amount ? entry : most));
    const a =
      `${first.category} lidera com ${brl(first.total)}` +
      (second ? `, depois ${second.category} (${brl(second.total)})` : '') +
      (third ? ` e ${third.category} (${brl(third.total)})` : '') +
      `. O maior gasto foi ${biggest.description} (${brl(biggest.amount)}, ${fmtShort(biggest.date)}).`;
    return { q: `Maiores gastos ${p.label}`, a, tone: 'info', ...REPORT };
  },
  next: ['Quanto gastei com alimentação?', 'Estourei algum orçamento?', 'Gastei mais que no mês passado?'],
};

export const latest: AssistantIntent = {
  id: 'ultimos',
  title: 'Quais foram meus últimos gastos?',
  area: 'casa',
  // "Ultimos 30 dias" names a period and gets 0 here; "ultimos gastos" asks for the entries
  // themselves.
  score: (query) =>
    has(query, 'ultimo') &&
    has(query, 'gastei', 'recebi', 'lancamento', 'lancamentos', 'compras') &&
    !LAST_DAYS.test(query.s)
      ? 5
      : 0,
  answer(query) {
    const incomes = has(query, 'recebi') > 0;
    // Entries dated after today are left out, as they have not happened yet. The newest day comes
    // first, and within a day the entry changed last. The filter makes a new list, so sorting
    // doesn't touch the one from withCosts.
    const entries = withCosts(query.d)
      .filter(({ type, date }) => type === (incomes ? 'receita' : 'despesa') && date <= query.d.today)
      .sort((a, b) => compare(b.date, a.date) || b.updatedAt - a.updatedAt)
      .slice(0, 5)
      .map(({ date, description, amount }) => `${fmtShort(date)} ${description} ${brl(amount)}`);
    const a = entries.length > 0 ? `${entries.join('; ')}.` : 'Nada lançado ainda.';
    return { q: incomes ? 'Últimas entradas' : 'Últimos gastos', a, tone: 'info', ...ENTRIES };
  },
  next: ['Quanto gastei esta semana?', 'Onde eu mais gastei este mês?'],
};
