/*
 * Makes the accounts, entries, bills, budgets and goal of an example household, dated by their
 * distance from `today`. The ids of the two accounts are made before anything else, since entries
 * and bills point at them. `useDemo` spreads the result together with that of the shop and hands
 * it on to be stored, so the keys returned here must match its `KINDS` and differ from the shop's.
 */
import type { Draft } from '@/lib/data/documents/documentOperations';
import { addDays, type Day } from '@/lib/format/dates';
import type { FinAccount, FinBill, FinBudget, FinGoal, FinTransaction } from '@/lib/pessoal/records';

import { demoId } from './mark';

type Entry = [
  day: number,
  description: string,
  amount: number,
  type: 'receita' | 'despesa',
  category: string,
  account: 'bank' | 'wallet',
];

/**
 * `leftOver` knows an untouched entry by its description and amount, not by its day: reword a row,
 * and the one stored earlier counts as the person's own.
 */
const ENTRIES: Entry[] = [
  [-25, 'Pró-labore', 3000, 'receita', 'Pró-labore', 'bank'],
  [-24, 'Aluguel', 1200, 'despesa', 'Moradia', 'bank'],
  [-20, 'Supermercado', 386.4, 'despesa', 'Mercado', 'bank'],
  [-14, 'Uber', 32.5, 'despesa', 'Transporte', 'wallet'],
  [-12, 'Conta de luz', 148.9, 'despesa', 'Contas da casa', 'bank'],
  [-8, 'Farmácia', 64.3, 'despesa', 'Saúde', 'bank'],
  [-5, 'Supermercado', 254.1, 'despesa', 'Mercado', 'bank'],
  [-2, 'Cinema', 58, 'despesa', 'Lazer', 'wallet'],
  [-1, 'Streaming', 39.9, 'despesa', 'Assinaturas', 'bank'],
];

/** A month of household money, with two bills to come. */
export function buildPessoalSeed(today: Day) {
  const ids = { bank: demoId(), wallet: demoId() };
  const open = { archived: false, color: null };
  // With the entries above, the bank goes from 2500 to 3406.4 and the wallet from 150 to 59.5.
  const accounts: Draft<FinAccount>[] = [
    { id: ids.bank, name: 'Conta do banco', kind: 'corrente', opening: 2500, ...open },
    { id: ids.wallet, name: 'Carteira', kind: 'carteira', opening: 150, ...open },
  ];

  const txs = ENTRIES.map(([day, description, amount, type, category, account]): Draft<FinTransaction> => ({
    id: demoId(),
    date: addDays(today, day),
    description,
    amount,
    type,
    category,
    accountId: ids[account],
    paid: true,
    scope: 'pessoal',
  }));

  // `as const` keeps 'mensal' and 'pessoal' as literal types, which would otherwise widen to
  // string.
  const monthly = { recurrence: 'mensal', accountId: ids.bank, scope: 'pessoal', active: true } as const;
  const bills: Draft<FinBill>[] = [
    {
      ...monthly,
      id: demoId(),
      name: 'Internet',
      amount: 99.9,
      nextDue: addDays(today, 3),
      category: 'Contas da casa',
      remindDays: 2,
    },
    {
      ...monthly,
      id: demoId(),
      name: 'Aluguel',
      amount: 1200,
      nextDue: addDays(today, 6),
      category: 'Moradia',
      remindDays: 3,
    },
  ];

  // The categories are spelled as in `ENTRIES`. The two entries under 'Mercado' add up to 640.5 of
  // 800, though 15 days apart they may fall in different months.
  const budgets: Draft<FinBudget>[] = [
    { id: demoId(), category: 'Mercado', amount: 800 },
    { id: demoId(), category: 'Lazer', amount: 200 },
  ];
  // The deposit has an example id as well: `leftOver` takes a goal for untouched only while that
  // holds for all its deposits.
  const goals: Draft<FinGoal>[] = [
    {
      id: demoId(),
      name: 'Reserva de emergência',
      target: 6000,
      deadline: null,
      done: false,
      scope: 'pessoal',
      deposits: [{ id: demoId(), date: addDays(today, -10), amount: 900 }],
    },
  ];
  return { accounts, txs, bills, budgets, goals };
}
