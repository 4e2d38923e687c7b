/*
 * Puts a visible label above a set of chips and gives the same label to the group, so that a
 * screen reader ties the answers to their question.
 */
import { View } from 'react-native';

import { T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Choices } from '../Choices';

/**
 * One Value runs through the options, the current value and the handler, so the compiler turns
 * down an option that the form can't hold.
 */
type Props<Value> = {
  label: string;
  options: readonly (readonly [value: Value, label: string])[];
  value: Value;
  onChange: (value: Value) => void;
};

/** A question with its answers on chips. */
export function ChoiceField<Value extends string | number>({ label, ...choices }: Props<Value>) {
  const { sp } = useTheme();
  return (
    <View role="group" aria-label={label} style={{ gap: 8, marginBottom: sp(16) }}>
      <T size={14} weight="600">
        {label}
      </T>
      <Choices {...choices} />
    </View>
  );
}
