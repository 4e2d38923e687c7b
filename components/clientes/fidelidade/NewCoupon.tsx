/*
 * Takes in a new coupon and appends it to those in the profile. What is typed goes through
 * `readCoupon`, which is given the existing coupons too, and `create` runs with the coupon it
 * returns. The code is turned to capitals and the date is masked while typing.
 */
import { Button, Chip, Field, Row } from '@/components/ui';
import { NEW_COUPON, readCoupon } from '@/lib/clientes/coupons';
import { useForm } from '@/lib/form/useForm';
import { maskDateBR } from '@/lib/format/dates';
import type { Coupon } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

export function NewCoupon() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const { form, type, field, submit } = useForm(NEW_COUPON, (typed) =>
    readCoupon(typed, profile.coupons ?? []),
  );
  // Decides the unit in the amount's label. The chips change the kind alone, so a typed 10 goes
  // from 10% to R$ 10 when the other is chosen.
  const { kind } = form;

  const create = (coupon: Coupon) => {
    // Appends to the list in the profile at that moment, not to the one of this render; a profile
    // without coupons starts from an empty list.
    update(({ coupons = [] }) => ({ coupons: [...coupons, coupon] }));
    show(`Cupom ${coupon.code} criado. Aplique no detalhe do atendimento.`, { tone: 'success' });
  };
  return (
    <>
      <Field
        {...field('code', (code) => code.toUpperCase())}
        label="Código"
        placeholder="VOLTA10"
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={20}
      />
      <Row style={{ marginBottom: sp(14) }}>
        <Chip label="%" selected={kind === 'percent'} onPress={() => type({ kind: 'percent' })} />
        <Chip label="R$" selected={kind === 'value'} onPress={() => type({ kind: 'value' })} />
      </Row>
      <Field
        {...field('amount')}
        label={`Desconto (${kind === 'percent' ? '%' : 'R$'})`}
        keyboardType="decimal-pad"
      />
      <Field
        {...field('until', maskDateBR)}
        label="Validade (opcional)"
        placeholder="DD/MM/AAAA"
        keyboardType="number-pad"
      />
      <Button icon="add" label="Criar cupom" onPress={() => void submit(create)} />
    </>
  );
}
