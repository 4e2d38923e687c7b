import type { FinGoal } from '@/lib/pessoal/records';

import type { MoneyPlan } from './buildPlan';
import { RESERVE_GOAL } from './planOfMonth';

const FIRST_TARGET = 1000;

/** A goal for the emergency reserve, in whole reais: what the plan aims at, else what a year of saving gives. */
export const newReserveGoal = ({ reserveTarget, monthly }: Pick<MoneyPlan, 'reserveTarget' | 'monthly'>) =>
  ({
    name: RESERVE_GOAL,
    target: Math.max(1, Math.round(reserveTarget || monthly * 12 || FIRST_TARGET)),
    deadline: null,
    scope: 'pessoal',
    deposits: [],
    done: false,
  }) satisfies Partial<FinGoal>;
