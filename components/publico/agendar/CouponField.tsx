import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import type { BookingState } from '@/lib/publico/useBooking';

import { Button } from '../frame/Button';

export function CouponField({ coupon }: Pick<BookingState, 'coupon'>) {
  const { typed, type, apply, applied, refusal } = coupon;
  return (
    <View>
      <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 8 }}>
        <View style={{ flex: 1 }}>
          <Field
            label="Cupom de desconto (opcional)"
            value={typed}
            onChangeText={type}
            autoCapitalize="characters"
            autoCorrect={false}
            maxLength={20}
          />
        </View>
        <Button
          small
          variant="secondary"
          label="Aplicar"
          onPress={() => void apply()}
          style={{ minHeight: 52, marginBottom: 14 }}
        />
      </View>
      {applied ? (
        <T weight="700" tone="green" accessibilityLiveRegion="polite">
          {`Cupom aplicado: − ${brl(applied.discount)} · você paga ${brl(applied.price)}`}
        </T>
      ) : (
        refusal && (
          <T weight="700" tone="danger" accessibilityLiveRegion="polite">
            {refusal}
          </T>
        )
      )}
    </View>
  );
}
