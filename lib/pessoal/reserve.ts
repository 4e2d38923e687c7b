import { sum } from '@/lib/format/money';

import { accountBalance } from './balances';
import { SAVED } from './categories';
import { amountOf } from './entries';
import { goalSaved } from './goals';
import type { FinAccount, FinGoal, FinTransaction } from './records';

/** What the household has put aside for emergencies: in savings, in investments, and in goals for it. */
export const emergencyReserve = (
  accounts: readonly FinAccount[],
  goals: readonly FinGoal[],
  txs: readonly FinTransaction[],
): number => sum(putAside(accounts, goals.filter(isForEmergencies), txs).map(amountOf));

/** What lies there is not meant to be spent. */
export const isSavings = ({ kind }: FinAccount): boolean => kind === 'poupanca' || kind === 'investimento';

/** An account or a goal, and what lies there. */
export interface PutAside {
  name: string;
  amount: number;
}

/**
 * Money that was put aside, each amount once. A deposit that left an account lies in its goal; any other may only note what
 * the savings hold, so that of these deposits and the savings the larger sum counts.
 */
export function putAside(
  accounts: readonly FinAccount[],
  goals: readonly FinGoal[],
  txs: readonly FinTransaction[],
): PutAside[] {
  const savings = accounts
    .filter((account) => !account.archived && isSavings(account))
    .map(({ id, name, opening }) => ({ name, amount: accountBalance(id, opening, txs) }))
    .filter(isThere);
  const left = new Set(txs.filter(({ category }) => category === SAVED).map(({ id }) => id));
  const inGoals = goals
    .map((goal) => ({ name: goal.name, amount: goalSaved(goal), left: leftAccounts(goal, left) }))
    .filter(isThere);
  const noted = sum(inGoals.map((goal) => goal.amount - goal.left));
  return noted > sum(savings.map(amountOf))
    ? inGoals
    : [...savings, ...inGoals.map(({ name, left: amount }) => ({ name, amount })).filter(isThere)];
}

/** How much of a goal came out of accounts. What was taken out again is taken from the rest first. */
const leftAccounts = ({ deposits }: FinGoal, entries: ReadonlySet<string>): number =>
  Math.min(goalSaved({ deposits }), sum(deposits.filter(({ id }) => entries.has(id)).map(amountOf)));

const isThere = ({ amount }: PutAside): boolean => amount > 0;

const isForEmergencies = ({ name, done }: FinGoal): boolean => !done && /reserva|emerg/i.test(name);
