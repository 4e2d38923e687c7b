import { sum } from '@/lib/format/money';

import { accountBalance } from './balances';
import { goalSaved } from './goals';
import type { FinAccount, FinGoal, FinTransaction } from './records';

/** What the household has put aside for emergencies: in savings, in investments, and in goals for it. */
export function emergencyReserve(
  accounts: readonly FinAccount[],
  goals: readonly FinGoal[],
  txs: readonly FinTransaction[],
): number {
  const savings = accounts.filter(
    ({ archived, kind }) => !archived && (kind === 'poupanca' || kind === 'investimento'),
  );
  return sum([
    ...savings.map(({ id, opening }) => accountBalance(id, opening, txs)),
    ...goals.filter(isForEmergencies).map(goalSaved),
  ]);
}

const isForEmergencies = ({ name, done }: FinGoal): boolean => !done && /reserva|emerg/i.test(name);
