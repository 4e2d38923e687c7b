/*
 * Sets a visible label above `Choices` and passes all other properties on to it. The same label
 * names the group, so that a screen reader can tell which question the chips answer.
 */
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Choices, type ChoicesProps } from './Choices';
import { T } from './T';

type Props<Value> = ChoicesProps<Value> & { label: string };

/** A question in a form, with its answers on chips. */
export function ChoiceField<Value extends string | number | null>({ label, ...choices }: Props<Value>) {
  const { sp } = useTheme();
  return (
    <View role="group" aria-label={label} style={{ gap: 8, marginBottom: sp(14) }}>
      <T size={14} weight="600">
        {label}
      </T>
      <Choices {...choices} />
    </View>
  );
}
