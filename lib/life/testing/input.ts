import type { FinAccount } from '@/lib/pessoal/records';

import type { LifeInput } from '../records';

/** For tests: a household with one account and nothing else, on the 25th of a month of 30 days. */
export const lifeInput = (fields: Partial<LifeInput> = {}): LifeInput => ({
  today: '2027-04-25',
  accounts: [account()],
  txs: [],
  bills: [],
  cards: [],
  budgets: [],
  goals: [],
  business: false,
  health: null,
  receivable: 0,
  receivableCount: 0,
  toCall: 0,
  contacts: [],
  apptsToday: 0,
  hasWorked: false,
  freeSlot: null,
  flowMin: null,
  ...fields,
});

export const account = (fields: Partial<FinAccount> = {}): FinAccount => ({
  id: 'a',
  createdAt: 0,
  updatedAt: 0,
  name: 'Banco',
  kind: 'corrente',
  opening: 300,
  archived: false,
  ...fields,
});
