/*
 * Judges the household by its reserve, its bills, its budgets and what is left over. A judge
 * returns null when it has nothing to go by, and that part is dropped instead of scoring zero. The
 * judges give raw scores; householdHealth passes them through clampScore, marks the part as "casa"
 * and takes the tip out of it, so that tips can be gathered apart from the parts.
 */
import { brl, roundCents } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { counted, wholePct } from '@/lib/format/words';

import { budgetShares, NEARLY_SPENT } from './budgetShares';
import type { HealthPart, LifeInput, LifeNumbers } from './records';
import { clampScore } from './scores';

/** Something to judge the household by, and what to do about it. */
interface Judged {
  part: HealthPart;
  /**
   * False or undefined where there is no advice; whoever gathers the tips must keep only the
   * strings.
   */
  tip?: string | false;
}

/**
 * The list is built inside the function because the judges are constants declared further down,
 * not yet set while the module loads.
 */
export const householdHealth = (input: LifeInput, numbers: LifeNumbers): Judged[] =>
  [reserve, bills, budget, leftOver]
    .map((judge) => judge(input, numbers))
    .filter((judged) => judged !== null)
    .map(({ tip, ...part }) => ({ part: { ...part, score: clampScore(part.score), area: 'casa' }, tip }));

type Judge = (
  input: LifeInput,
  numbers: LifeNumbers,
) => (Omit<HealthPart, 'area'> & Pick<Judged, 'tip'>) | null;

/** In months of expenses: what to have put aside, and when to speak of it. */
const IDEAL_RESERVE = 6;
/**
 * The tip is given below three months; at exactly three it stops.
 */
const SMALL_RESERVE = 3;

/**
 * Null months mean there are no expenses to measure the reserve by. Three months of the ideal six
 * score 50.
 */
const reserve: Judge = (_, { avgExpense, reserveMonths }) => {
  if (reserveMonths === null) return null;
  const months = `${numStr(reserveMonths)} ${reserveMonths === 1 ? 'mês' : 'meses'}`;
  return {
    key: 'reserva',
    label: 'Reserva de emergência',
    score: (reserveMonths / IDEAL_RESERVE) * 100,
    detail: `${months} de gastos guardados (ideal: ${IDEAL_RESERVE})`,
    href: '/pessoal/metas',
    tip:
      reserveMonths < SMALL_RESERVE &&
      `Monte a reserva: guardar ${brl(roundCents(avgExpense / 10))} por mês já ajuda (10% dos gastos).`,
  };
};

/**
 * A late entry is judged even if no bill is active. Each one costs 35 points: one leaves 65, two
 * leave 30, and three give -5 before clamping.
 */
const bills: Judge = (input, { overdue }) =>
  overdue.length > 0 || input.bills.some(({ active }) => active)
    ? {
        key: 'contas',
        label: 'Contas em dia',
        score: 100 - 35 * overdue.length,
        detail: overdue.length
          ? counted(overdue.length, 'conta atrasada', 'contas atrasadas')
          : 'Nenhuma conta atrasada',
        href: '/contas',
        tip: overdue[0] && `Pague primeiro ${overdue[0].name}: conta atrasada costuma ter multa e juros.`,
      }
    : null;

const budget: Judge = ({ budgets, txs }, { month }) => {
  const shares = budgetShares(budgets, txs, month);
  const [fullest] = shares;
  if (!fullest) return null;
  const over = shares.filter(({ share }) => share > 1).length;
  // The filter also catches the categories over their limit, so they are taken off again. With
  // four budgets, one over and one near, the score is 100 - 25 - 6.25 = 68.75.
  const near = shares.filter(({ share }) => share >= NEARLY_SPENT).length - over;
  return {
    key: 'orcamento',
    label: 'Orçamento',
    score: 100 - (over / shares.length) * 100 - (near / shares.length) * 25,
    detail: over
      ? `${over} de ${shares.length} categoria(s) acima do limite`
      : `${shares.length} categoria(s) dentro do limite`,
    href: '/pessoal/orcamento',
    tip: over > 0 && `Segure ${fullest.budget.category}: já passou do orçamento do mês.`,
  };
};

/**
 * Prefers the savings rate, where breaking even scores 50, a rate of 0.2 reaches 100 and -0.1
 * gives 25. A null rate falls back to whether the balance covers the month's bills, which says
 * nothing without an account.
 */
const leftOver: Judge = ({ accounts }, { savingsRate: rate, free }) => {
  const part = { key: 'sobra', label: 'Sobra do mês' };
  if (rate !== null) {
    return {
      ...part,
      score: 50 + 250 * rate,
      detail:
        rate >= 0
          ? `Sobrou ${wholePct(rate)}% do que entrou no mês passado`
          : `Gastou ${wholePct(-rate)}% a mais do que entrou no mês passado`,
      href: '/pessoal/relatorio',
      tip:
        rate < 0.1 &&
        'Tente sobrar pelo menos 10% do que entra: veja as maiores categorias em Pessoal › Relatório.',
    };
  }
  if (accounts.length === 0) return null;
  return {
    ...part,
    score: free >= 0 ? 70 : 20,
    detail:
      free >= 0
        ? `Saldo cobre as contas do mês (sobram ${brl(free)})`
        : `Faltam ${brl(-free)} para as contas do mês`,
    href: '/pessoal',
  };
};
