import { useState } from 'react';

import { Button, Chip, ErrorText, Field, Row } from '@/components/ui';
import { NEW_COUPON, readCoupon, type CouponForm } from '@/lib/clientes/coupons';
import { maskDateBR } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

export function NewCoupon() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const [form, setForm] = useState(NEW_COUPON);
  const [error, setError] = useState('');
  const { kind } = form;
  const type = (change: Partial<CouponForm>) => setForm({ ...form, ...change });

  const create = () => {
    const read = readCoupon(form, profile.coupons ?? []);
    if ('error' in read) return setError(read.error);
    const { coupon } = read;
    setError('');
    setForm(NEW_COUPON);
    update(({ coupons = [] }) => ({ coupons: [...coupons, coupon] }));
    show(`Cupom ${coupon.code} criado. Aplique no detalhe do atendimento.`, { tone: 'success' });
  };
  return (
    <>
      <Field
        label="Código"
        placeholder="VOLTA10"
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={20}
        value={form.code}
        onChangeText={(code) => type({ code: code.toUpperCase() })}
      />
      <Row style={{ marginBottom: sp(14) }}>
        <Chip label="%" selected={kind === 'percent'} onPress={() => type({ kind: 'percent' })} />
        <Chip label="R$" selected={kind === 'value'} onPress={() => type({ kind: 'value' })} />
      </Row>
      <Field
        label={`Desconto (${kind === 'percent' ? '%' : 'R$'})`}
        keyboardType="decimal-pad"
        value={form.amount}
        onChangeText={(amount) => type({ amount })}
      />
      <Field
        label="Validade (opcional)"
        placeholder="DD/MM/AAAA"
        keyboardType="number-pad"
        value={form.until}
        onChangeText={(until) => type({ until: maskDateBR(until) })}
      />
      <ErrorText text={error} />
      <Button icon="add" label="Criar cupom" onPress={create} />
    </>
  );
}
