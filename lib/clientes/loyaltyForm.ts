import type { FormRead } from '@/lib/form/read';
import { numStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';
import type { LoyaltySettings, PointsReward } from '@/lib/perfil/areaSettings';

import { cleanRewards, MOST_REWARDS } from './loyalty';

const USUAL_REWARD = '1 atendimento grátis';

/** The settings of a business, those that it never touched included. */
export const loyaltyOf = (settings: LoyaltySettings = {}) => ({
  enabled: false,
  everyN: 10,
  reward: USUAL_REWARD,
  ...settings,
});

/** The loyalty card as it is typed. */
export interface CardForm {
  everyN: string;
  reward: string;
}

export function cardForm(settings?: LoyaltySettings): CardForm {
  const { everyN, reward } = loyaltyOf(settings);
  return { everyN: String(everyN), reward };
}

export function readCard({ everyN: typed, reward }: CardForm): FormRead<CardForm, LoyaltySettings> {
  const everyN = Number(typed);
  if (!(everyN >= 2 && everyN <= 100)) return { errors: { everyN: 'Use de 2 a 100 atendimentos.' } };
  return { value: { everyN, reward: reward.trim() || USUAL_REWARD } };
}

/** How many points each real gives, as it is typed. */
export interface RateForm {
  perReal: string;
}

export const rateForm = ({ perReal = 1 }: LoyaltySettings = {}): RateForm => ({ perReal: numStr(perReal) });

export function readRate(form: RateForm): FormRead<RateForm, LoyaltySettings> {
  const perReal = readQty(form.perReal);
  if (!(perReal > 0 && perReal <= 100)) return { errors: { perReal: 'Use um número acima de 0, até 100.' } };
  return { value: { perReal } };
}

/** A new reward as it is typed. */
export interface RewardForm {
  name: string;
  cost: string;
}

export const NEW_REWARD: RewardForm = { name: '', cost: '' };

/** The rewards with the typed one at their end. */
export function addReward(
  rewards: readonly PointsReward[],
  { name, cost: typed }: RewardForm,
): FormRead<RewardForm, PointsReward[]> {
  const cost = Number(typed);
  const isNamed = name.trim() !== '';
  if (!isNamed || !(cost >= 1)) {
    return { errors: { [isNamed ? 'cost' : 'name']: 'Informe nome e pontos da recompensa.' } };
  }
  if (rewards.length >= MOST_REWARDS) return { errors: { name: `Máximo de ${MOST_REWARDS} recompensas.` } };
  return { value: cleanRewards([...rewards, { name, cost }]) };
}
