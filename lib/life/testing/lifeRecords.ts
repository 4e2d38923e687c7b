import { withDefaults } from '@/lib/perfil/defaults';

import type { LifeRecords } from '../lifeRecords';

import { account } from './input';

/** For tests: someone with all areas, one account and nothing else, on a Monday. */
export const lifeRecords = (fields: Partial<LifeRecords> = {}): LifeRecords => ({
  today: '2027-03-08',
  areas: ['servicos', 'loja', 'pessoal'],
  locked: [],
  profile: withDefaults({}),
  clients: [],
  appointments: [],
  extra: 0,
  club: [],
  sales: [],
  accounts: [account()],
  txs: [],
  bills: [],
  budgets: [],
  goals: [],
  cards: [],
  settings: null,
  ...fields,
});
