/*
 * Lets the client type a coupon and apply it. The text, the check under way and its outcome all
 * live in `coupon`, from the booking state, so this component keeps nothing itself.
 */
import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import type { BookingState } from '@/lib/publico/useBooking';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from '../frame/Button';
import { ErrorLine } from '../frame/ErrorLine';

import { CouponLine } from './CouponLine';

export function CouponField({ coupon }: Pick<BookingState, 'coupon'>) {
  const { c, fs } = useTheme();
  // Typing goes to `type`, and only the button calls `apply`. `applied` and `refusal` are looked
  // at independently, each with its own line below the field.
  const { typed, type, apply, checking, applied, refusal } = coupon;
  return (
    <View>
      <Field
        label="Cupom de desconto (opcional)"
        value={typed}
        onChangeText={type}
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={20}
        style={{ paddingRight: fs(100) }}
        end={
          <Button
            small
            variant="secondary"
            label="Aplicar"
            loading={checking}
            onPress={() => void apply()}
            style={{ minHeight: 48, borderRadius: 11, backgroundColor: c.surface }}
          />
        }
      />
      {applied && <CouponLine coupon={applied} />}
      {refusal && <ErrorLine text={refusal} />}
    </View>
  );
}
