import type { Ref } from 'react';
import type { TextInput } from 'react-native';

import { Field } from '@/components/ui';
import { maskDay, maskTime } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

type OnChange = (typed: string) => void;
type Props = {
  ref?: Ref<TextInput>;
  kind: 'date' | 'time';
  label: string;
  value: string;
  error?: string;
  /** Marks it red where the words stand elsewhere. */
  wrong?: boolean;
} & ({ onChange: OnChange; onChangeText?: undefined } | { onChangeText: OnChange; onChange?: undefined });

/** A day (AAAA-MM-DD) or a time typed as digits. What was typed may still be no day at all. */
export function DateTimeInput({ kind, wrong, onChange, onChangeText = onChange, ...input }: Props) {
  const { c } = useTheme();
  const isDate = kind === 'date';
  return (
    <Field
      {...input}
      placeholder={isDate ? 'AAAA-MM-DD' : 'HH:MM'}
      keyboardType="number-pad"
      maxLength={isDate ? 10 : 5}
      onChangeText={(text) => onChangeText?.(isDate ? maskDay(text) : maskTime(text))}
      style={wrong && { borderColor: c.danger, outlineColor: c.danger }}
    />
  );
}
