/*
 * Makes the cards by which the household's money asks for attention today. Six builders look at
 * the same input and figures, and each returns one card or null; householdItems drops the nulls
 * and keeps the builders' order. Nothing is ranked here: a card only carries its priority, from 0
 * for late bills to 8 for the invitation to add an account. The ids are fixed, so a builder gives
 * the same id whatever wording it picks.
 */
import { addDays, fmtShort } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { daysBetween } from '@/lib/pessoal/days';
import { amountOf } from '@/lib/pessoal/entries';
import { placeToPay, toPayUntil } from '@/lib/pessoal/invoicesToPay';

import { budgetShares, NEARLY_SPENT } from './budgetShares';
import { plannedGoals } from './plannedGoals';
import type { Candidate, LifeInput, LifeNumbers } from './records';
import { billsWord, roomSentences } from './roomWords';

/** What the household's money asks for today. */
export const householdItems = (input: LifeInput, numbers: LifeNumbers): Candidate[] =>
  [overdue, dueSoon, fullBudget, firstAccount, room, nextGoal]
    .map((itemOf) => itemOf(input, numbers))
    .filter((item) => item !== null);

type ItemOf = (input: LifeInput, numbers: LifeNumbers) => Candidate | null;

/**
 * Takes the first late bill as the oldest, so the list must come in order of due date. The title
 * adds up the whole list, while the link leads to that one bill.
 */
const overdue: ItemOf = (_, { overdue: bills }) => {
  const [oldest] = bills;
  if (!oldest) return null;
  const late = counted(bills.length, 'conta atrasada', 'contas atrasadas');
  return {
    id: 'atrasadas',
    tone: 'bad',
    icon: 'alert-circle-outline',
    title: `${late} · ${brl(sum(bills.map(amountOf)))}`,
    text: `${oldest.name} venceu em ${fmtShort(oldest.nextDue)}. Pague ou marque como paga.`,
    href: placeToPay(oldest),
    priority: 0,
  };
};

/**
 * Looks three days ahead, the third included: on the 25th, up to the 28th.
 */
const dueSoon: ItemOf = (input) => {
  const { today } = input;
  // The list also brings late bills, which have a card of their own and would be told twice. Dates
  // are year-month-day text, so comparing them as strings follows the calendar.
  const soon = toPayUntil(input, addDays(today, 3)).filter(({ nextDue }) => nextDue >= today);
  // With a single bill both are the same one; with none both are undefined and no card is made.
  const [first, last] = [soon[0], soon.at(-1)];
  if (!first || !last) return null;
  const days = daysBetween(today, first.nextDue);
  // Days run from 0 to 3 here, so only 2 and 3 reach the "em ... dias" wording.
  const when = ['hoje', 'amanhã'][days] ?? `em ${days} dias`;
  // One bill gets its name, amount and way of payment; several get a count, a sum and at most
  // three names. The autoPay check uses "in" because not every kind of entry to pay has that
  // field.
  const isOne = soon.length === 1;
  return {
    id: 'vencendo',
    tone: days === 0 ? 'warn' : 'info',
    icon: 'receipt-outline',
    title: isOne
      ? `${first.name} vence ${when} · ${brl(first.amount)}`
      : `${soon.length} contas até ${fmtShort(last.nextDue)} · ${brl(sum(soon.map(amountOf)))}`,
    text: isOne
      ? 'autoPay' in first && first.autoPay
        ? 'Está no débito automático.'
        : 'Toque para pagar e lançar no extrato.'
      : soon
          .slice(0, 3)
          .map(({ name }) => name)
          .join(', '),
    href: placeToPay(first),
    priority: days === 0 ? 1 : 3,
  };
};

const fullBudget: ItemOf = ({ budgets, txs }, { month }) => {
  // Only the first category gets a card, however many are near their limit.
  const [fullest] = budgetShares(budgets, txs, month);
  if (!fullest || fullest.share < NEARLY_SPENT) return null;
  const { budget, left, pct, share } = fullest;
  const item = { id: 'orcamento', icon: 'pie-chart-outline', href: '/pessoal/orcamento' } as const;
  if (share < 1) {
    return {
      ...item,
      tone: 'warn',
      title: `${budget.category}: ${pct}% do orçamento`,
      text: `Restam ${brl(left)} até o fim do mês.`,
      priority: 4,
    };
  }
  // Past the limit the rest is negative, so the sign is turned for the text: a rest of -30 reads
  // as 30 over.
  return {
    ...item,
    tone: 'bad',
    title: `Orçamento de ${budget.category} estourou (${pct}%)`,
    text: `Passou ${brl(-left)} do limite de ${brl(budget.amount)}.`,
    priority: 1,
  };
};

/**
 * Archived accounts do not count, so a household with nothing but those is invited again, like one
 * with none.
 */
const firstAccount: ItemOf = ({ accounts }) =>
  accounts.some(({ archived }) => !archived)
    ? null
    : {
        id: 'casa-setup',
        tone: 'info',
        icon: 'wallet-outline',
        title: 'Organize também o dinheiro da casa',
        text: 'Cadastre a conta do banco e as contas fixas: eu mostro o que vence e quanto sobra no mês.',
        href: '/pessoal/contas-bancarias',
        priority: 8,
      };

const room: ItemOf = ({ accounts }, numbers) => {
  // Without an account there is no balance to speak of, and the card for the first account stands
  // instead.
  if (accounts.length === 0) return null;
  const { free, balance, billsLeft, invoicesLeft, goalsNeed, perWeek } = numbers;
  const due = `${brl(billsLeft)} em ${billsWord(invoicesLeft)}`;
  const item = { id: 'sobra', icon: 'wallet-outline' } as const;
  if (free < 0) {
    return {
      ...item,
      tone: 'bad',
      title: `Faltam ${brl(-free)} para as contas do mês`,
      text: `Saldo de ${brl(balance)} e ${due} até o fim do mês.`,
      href: '/pessoal',
      priority: 2,
    };
  }
  const forGoals = goalsNeed > 0 ? ` e ${brl(goalsNeed)} para as metas` : '';
  // The goals are not yet taken out of free: 300 free and 100 for goals leave 200.
  const left = brl(sum([free, -goalsNeed]));
  return {
    ...item,
    tone: 'good',
    title: `Dá para gastar ${brl(perWeek)} por semana`,
    text: `Depois de ${due}${forGoals}, sobram ${left} até o fim do mês.${roomSentences(numbers)}`,
    href: '/assistente',
    priority: 6,
  };
};

/**
 * Shows the first planned goal only; with no planned goal there is no card.
 */
const nextGoal: ItemOf = ({ goals, today }) => {
  const [next] = plannedGoals(goals, today);
  return next
    ? {
        id: 'meta',
        tone: 'info',
        icon: 'flag-outline',
        title: `Meta ${next.name}: ${next.pct}%`,
        text: `Guarde ${brl(next.perMonth)} por mês para chegar no prazo.`,
        href: '/pessoal/metas',
        priority: 7,
      }
    : null;
};
