import { NO_CLASSES } from '@/lib/agenda/turmas/ownClasses';
import { noRecords } from '@/lib/negocio/dinheiro/records';
import { withDefaults } from '@/lib/perfil/defaults';

import type { LifeRecords } from '../lifeRecords';

import { account } from './input';

/** For tests: someone with all areas, one account and nothing else, on a Monday. */
export const lifeRecords = (fields: Partial<LifeRecords> = {}): LifeRecords => ({
  ...noRecords('2027-03-08'),
  areas: ['servicos', 'loja', 'pessoal'],
  locked: [],
  profile: withDefaults({}),
  classes: NO_CLASSES,
  accounts: [account()],
  bills: [],
  budgets: [],
  goals: [],
  cards: [],
  settings: null,
  ...fields,
});
