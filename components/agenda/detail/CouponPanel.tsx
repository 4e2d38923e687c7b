/*
 * Shows the coupon a visit already carries, or else a field to enter a code. The code is checked
 * against the coupons of the profile, and an accepted one is written to the visit, which then
 * switches the panel to its first form. A refused code changes nothing but the error under the
 * field.
 */
import { useState } from 'react';

import { Button, Field, Panel, T } from '@/components/ui';
import { applyCoupon } from '@/lib/clientes/coupons';
import { isFeeCharge } from '@/lib/cobrancas/noShowFee';
import type { Appointment } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import type { Coupon } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

/** The coupon of a visit; without one, the field for a code while the price is still to be paid. */
export function CouponPanel({ a }: { a: Appointment }) {
  const { coupons = [] } = useProfile().profile;
  const money = useMoney();
  // Checked before the price and payment conditions, so a paid visit still shows its coupon, and a
  // visit with one offers no field for a second.
  if (a.coupon) {
    return (
      <Panel title="Cupom">
        <T>{`${a.coupon} · desconto de ${money(a.discount ?? 0)}`}</T>
      </Panel>
    );
  }
  // A fee for missing the visit is no price.
  if (coupons.length === 0 || a.payment !== 'Pendente' || a.value <= 0 || isFeeCharge(a)) return null;
  return (
    <Panel title="Cupom de desconto">
      <CouponField a={a} coupons={coupons} />
    </Panel>
  );
}

function CouponField({ a, coupons }: { a: Appointment; coupons: Coupon[] }) {
  const { updateAppointment } = useOperations();
  const { show } = useToast();
  const money = useMoney();
  const [code, setCode] = useState('');
  const [error, setError] = useState('');

  // Typing again clears the error of the previous try.
  const type = (typed: string) => {
    setCode(typed.toUpperCase());
    setError('');
  };
  const apply = async () => {
    const answer = applyCoupon(a.value, code, coupons);
    if ('error' in answer) return setError(answer.error);
    // The code is stored as applyCoupon returns it, not as typed: "VOLTA 10" ends up as VOLTA10.
    const { value, discount, code: coupon } = answer;
    // Written as one change, so a single undo takes back price, discount and code together.
    const change = await updateAppointment(a.id, { value, discount, coupon });
    show(`Cupom aplicado: −${money(discount)}.`, { undo: change?.undo });
  };
  return (
    <>
      <Field
        label="Código"
        autoCapitalize="characters"
        autoCorrect={false}
        value={code}
        error={error}
        onChangeText={type}
        onSubmitEditing={() => void apply()}
      />
      <Button small variant="secondary" label="Aplicar" onPress={() => void apply()} />
    </>
  );
}
