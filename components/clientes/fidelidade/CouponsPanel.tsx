/*
 * Lists the coupons in the profile, lets them be removed with an undo, and puts the form for a new
 * one below. List and form share no state of their own: `NewCoupon` writes to the profile, and
 * this panel reads it from there.
 */
import { View } from 'react-native';

import { Panel, T } from '@/components/ui';
import { couponText } from '@/lib/clientes/coupons';
import { putBack } from '@/lib/clientes/placed';
import { useMoneyText } from '@/lib/format/useMoney';
import type { Coupon } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { NewCoupon } from './NewCoupon';
import { RemovableRow } from './RemovableRow';

/** The discount codes of the business. */
export function CouponsPanel() {
  const moneyText = useMoneyText();
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const coupons = profile.coupons ?? [];

  const remove = (removed: Coupon) => {
    // Must be found before the removal, as the undo needs the old place. The coupon comes from
    // this same array, so looking it up by identity works.
    const place = coupons.indexOf(removed);
    // The code stands for the coupon, here and as the row's key, so it has to be unique.
    update({ coupons: coupons.filter(({ code }) => code !== removed.code) });
    show('Cupom removido.', {
      // Starts from the coupons at the time of the undo, so one created in between is kept. With
      // A, B and C, removing B notes place 1, and the undo puts B back between A and C.
      undo: () => update((now) => ({ coupons: putBack(now.coupons ?? [], place, removed) })),
    });
  };
  return (
    <Panel title={`Cupons (${coupons.length})`}>
      {coupons.length === 0 && (
        <T size={14} tone="muted">
          Nenhum cupom ainda. Crie um código (ex.: BEMVINDA10) para o cliente usar na agenda online.
        </T>
      )}
      {coupons.map((coupon) => (
        <RemovableRow
          key={coupon.code}
          title={coupon.code}
          subtitle={moneyText(couponText(coupon))}
          noun={`cupom ${coupon.code}`}
          onRemove={() => remove(coupon)}
        />
      ))}
      <View style={{ height: sp(16) }} />
      <NewCoupon />
    </Panel>
  );
}
