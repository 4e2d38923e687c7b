/*
 * Edits the coupon that goes with a birthday greeting: on or off, percent or value, days and
 * amount. There is no save button, since each press or readable keystroke is merged into the
 * profile. The amount lives twice, as typed text in local state and as a number in the profile, so
 * half-typed input is never overwritten by the stored figure.
 */
import { useState } from 'react';

import { Chip, Field, Panel, Row, T } from '@/components/ui';
import { readDiscount } from '@/lib/clientes/coupons';
import { maskAmount, UNREAD } from '@/lib/format/money';
import { moneyStr } from '@/lib/format/numbers';
import type { BirthdayCouponSettings } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

const DAYS = [15, 30, 60];
/**
 * The largest amount that is stored for each kind of discount.
 */
const MOST = { percent: 100, value: 9999 };

/** What a greeting gives. Every change is kept at once. */
export function BirthdayCouponPanel() {
  const { profile, update } = useProfile();
  const { sp } = useTheme();
  // These defaults serve the display only. They reach the profile when the matching chip is
  // pressed, not by being shown.
  const { enabled = false, kind = 'percent', days = 30, amount } = profile.birthdayCoupon ?? {};
  // Takes the stored amount once, on the first render; after that the field follows the typing
  // alone.
  const [typed, setTyped] = useState(moneyStr(amount));

  // Only the changed setting is passed in, and it is laid over the stored ones, so changing the
  // days leaves kind and amount as they were.
  const save = (change: BirthdayCouponSettings) =>
    update(({ birthdayCoupon }) => ({ birthdayCoupon: { ...birthdayCoupon, ...change } }));
  const type = (text: string) => {
    setTyped(maskAmount(text));
    const read = readDiscount(maskAmount(text), kind);
    // A reading below zero marks text that cannot be read: the field shows its error and the last
    // stored amount stays. For a percentage, a reading of 150 would be stored as 100.
    if (read >= 0) save({ amount: Math.min(MOST[kind], read) });
  };
  return (
    <Panel title="Cupom de aniversário">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Ao parabenizar, cria um cupom pessoal (NIVER…) que vale na agenda online e no app, e inclui na
        mensagem.
      </T>
      <Row style={{ marginBottom: sp(14) }}>
        <Chip
          label={enabled ? 'Ligado' : 'Desligado'}
          selected={enabled}
          onPress={() => save({ enabled: !enabled })}
        />
        <Chip label="%" selected={kind === 'percent'} onPress={() => save({ kind: 'percent' })} />
        <Chip label="R$" selected={kind === 'value'} onPress={() => save({ kind: 'value' })} />
        {DAYS.map((count) => (
          <Chip
            key={count}
            label={`${count} dias`}
            selected={days === count}
            onPress={() => save({ days: count })}
          />
        ))}
      </Row>
      <Field
        label={kind === 'value' ? 'Desconto (R$)' : 'Desconto (%)'}
        keyboardType="decimal-pad"
        value={typed}
        error={readDiscount(typed, kind) >= 0 ? undefined : UNREAD}
        onChangeText={type}
      />
    </Panel>
  );
}
