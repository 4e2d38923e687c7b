import type { AssistantIntent } from '../records';

import { accountOf, balance } from './accounts';
import { billOf, billsToCome, firstToPay, lateBills, subscriptions } from './bills';
import { health } from './health';
import { invoice } from './invoice';
import { canSpend, comparison, received, result } from './month';
import { budget, goals } from './plans';
import { prolabore } from './prolabore';
import { reserve, savedUp, saving } from './saving';
import { latest, mostSpent, spent, spentOn } from './spending';

/** What can be asked about the household's money. */
export const HOUSEHOLD: AssistantIntent[] = [
  balance,
  accountOf,
  spentOn,
  spent,
  mostSpent,
  received,
  prolabore,
  canSpend,
  result,
  comparison,
  billsToCome,
  lateBills,
  firstToPay,
  billOf,
  invoice,
  budget,
  goals,
  saving,
  savedUp,
  reserve,
  subscriptions,
  latest,
  health,
];
