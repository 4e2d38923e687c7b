import { View } from 'react-native';

import { Button, Panel, T } from '@/components/ui';
import { couponText } from '@/lib/clientes/coupons';
import type { Coupon } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { NewCoupon } from './NewCoupon';

/** The discount codes of the business. */
export function CouponsPanel() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const coupons = profile.coupons ?? [];

  const remove = (removed: Coupon) => {
    const place = coupons.indexOf(removed);
    update({ coupons: coupons.filter(({ code }) => code !== removed.code) });
    const putBack = (now: Coupon[]) => [...now.slice(0, place), removed, ...now.slice(place)];
    show('Cupom removido.', {
      undo: () => update((current) => ({ coupons: putBack(current.coupons ?? []) })),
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
        <CouponRow key={coupon.code} coupon={coupon} onRemove={() => remove(coupon)} />
      ))}
      <View style={{ height: sp(16) }} />
      <NewCoupon />
    </Panel>
  );
}

function CouponRow({ coupon, onRemove }: { coupon: Coupon; onRemove: () => void }) {
  const { c, sp } = useTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingVertical: sp(10),
        borderBottomWidth: 1,
        borderBottomColor: c.border,
      }}
    >
      <View style={{ flex: 1 }}>
        <T size={15} weight="600">
          {coupon.code}
        </T>
        <T size={13} tone="muted">
          {couponText(coupon)}
        </T>
      </View>
      <Button
        small
        variant="danger"
        label="Remover"
        accessibilityLabel={`Remover cupom ${coupon.code}`}
        onPress={onRemove}
      />
    </View>
  );
}
