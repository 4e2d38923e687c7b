import type { Ref } from 'react';
import type { TextInput } from 'react-native';

import { Field } from '@/components/ui';
import { maskDay, maskTime } from '@/lib/format/dates';

type Props = {
  ref?: Ref<TextInput>;
  kind: 'date' | 'time';
  label: string;
  value: string;
  onChange: (typed: string) => void;
};

/** A day (AAAA-MM-DD) or a time typed as digits. What was typed may still be no day at all. */
export function DateTimeInput({ ref, kind, label, value, onChange }: Props) {
  const isDate = kind === 'date';
  return (
    <Field
      ref={ref}
      label={label}
      placeholder={isDate ? 'AAAA-MM-DD' : 'HH:MM'}
      keyboardType="number-pad"
      maxLength={isDate ? 10 : 5}
      value={value}
      onChangeText={(text) => onChange(isDate ? maskDay(text) : maskTime(text))}
    />
  );
}
