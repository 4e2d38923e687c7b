/*
 * Carries the programme's settings to a form of text fields and back. `referralOf` lays what is
 * stored over the defaults, `referralForm` writes the numbers out as text, and `readReferral`
 * turns the text into numbers again or gives an error for the first amount at fault. `enabled` has
 * no part in the form, so the value read back doesn't hold it either.
 */
import { isDiscount, readDiscount } from '@/lib/clientes/coupons';
import type { FormRead } from '@/lib/form/read';
import { moneyStr } from '@/lib/format/numbers';
import type { ReferralSettings } from '@/lib/perfil/areaSettings';

/** The settings of a business, those that it never touched included. */
export const referralOf = (settings: ReferralSettings = {}): Required<ReferralSettings> => ({
  enabled: false,
  friendKind: 'percent',
  friendAmount: 10,
  rewardKind: 'percent',
  rewardAmount: 10,
  rewardDays: 90,
  ...settings,
});

/** The programme as it is typed. */
export interface ReferralForm extends Pick<Required<ReferralSettings>, 'friendKind' | 'rewardKind'> {
  friendAmount: string;
  rewardAmount: string;
  rewardDays: string;
}

export function referralForm(settings?: ReferralSettings): ReferralForm {
  const { friendKind, friendAmount, rewardKind, rewardAmount, rewardDays } = referralOf(settings);
  return {
    friendKind,
    friendAmount: moneyStr(friendAmount),
    rewardKind,
    rewardAmount: moneyStr(rewardAmount),
    rewardDays: String(rewardDays),
  };
}

export function readReferral(form: ReferralForm): FormRead<ReferralForm, ReferralSettings> {
  const { friendKind, rewardKind } = form;
  const friendAmount = readDiscount(form.friendAmount, friendKind);
  const rewardAmount = readDiscount(form.rewardAmount, rewardKind);
  const wrong = 'Desconto inválido (porcentagem até 100).';
  if (!isDiscount(friendAmount, friendKind)) return { errors: { friendAmount: wrong } };
  if (!isDiscount(rewardAmount, rewardKind)) return { errors: { rewardAmount: wrong } };
  // Text that is no number, and 0 too, becomes 90 before the limits apply: '0' gives 90, '3' gives
  // 7 and '400' gives 365. So the days never cause an error.
  const rewardDays = Math.min(365, Math.max(7, Number(form.rewardDays) || 90));
  return { value: { friendKind, friendAmount, rewardKind, rewardAmount, rewardDays } };
}
