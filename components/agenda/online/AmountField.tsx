import type { Ref } from 'react';
import type { TextInput } from 'react-native';

import { Field } from '@/components/ui';
import type { AmountType } from '@/lib/perfil/records';

type Props = {
  ref: Ref<TextInput>;
  name: string;
  type: Exclude<AmountType, 'none'>;
  /** For reais and for a percentage. */
  examples: [fixed: string, percent: string];
  value: string;
  error?: string;
  onChange: (text: string) => void;
};

/** An amount in reais or as a part of the price. */
export function AmountField({ ref, name, type, examples: [fixed, percent], value, error, onChange }: Props) {
  return (
    <Field
      ref={ref}
      label={`${name} (${type === 'fixed' ? 'R$' : '%'})`}
      placeholder={type === 'fixed' ? fixed : percent}
      keyboardType="decimal-pad"
      value={value}
      error={error}
      onChangeText={(text) => onChange(text.replace(/[^\d.,]/g, ''))}
    />
  );
}
