/*
 * Draws a pill that can be pressed when it has `onPress`, and a smaller plain one otherwise.
 * Within a `ChipBar` the context hands it a callback, and a pressable chip that was selected on
 * its first render reports its x there once it is laid out, so that the bar can scroll to it.
 */
import { useContext, useState } from 'react';
import { View, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { ChosenChipContext } from './ChipBar';
import { Press } from './Press';
import { T } from './T';

type Props = {
  label: string;
  selected?: boolean;
  onPress?: () => void;
  /** "#RRGGBB"; the accent where none is given. */
  color?: string;
  /** Said in place of the label, where that needs its surroundings. */
  accessibilityLabel?: string;
};

/** A choice to press, or without `onPress` a small tag. */
export function Chip({ label, selected = false, onPress, color, accessibilityLabel = label }: Props) {
  const { c, sp } = useTheme();
  const onChosen = useContext(ChosenChipContext);
  // State keeps the value of the first render: a chip that is chosen later by a tap reports
  // nothing.
  const [isChosenAtFirst] = useState(selected);
  // Needs six hex digits, since 2E is appended as the alpha of the selected background.
  const tint = color ?? c.accentInk;
  const pill: ViewStyle = {
    maxWidth: '100%',
    justifyContent: 'center',
    borderRadius: 999,
    borderWidth: selected ? 2 : 1.5,
    borderColor: selected ? tint : c.border,
    backgroundColor: selected ? `${tint}2E` : c.surface,
  };
  const text = (size: number) => (
    <T size={size} weight={selected ? '800' : '600'} tone={selected ? 'default' : 'muted'} style={CENTRED}>
      {label}
    </T>
  );
  // The tag leaves out `accessibilityLabel` and never reports its place.
  if (!onPress) return <View style={[pill, { minHeight: 28, paddingHorizontal: sp(10) }]}>{text(12)}</View>;
  return (
    <Press
      label={accessibilityLabel}
      selected={selected}
      onPress={onPress}
      onLayout={isChosenAtFirst && onChosen ? (event) => onChosen(event.nativeEvent.layout.x) : undefined}
      style={[pill, { minHeight: 44, paddingHorizontal: sp(14), paddingVertical: 4 }]}
    >
      {text(14)}
    </Press>
  );
}

const CENTRED: TextStyle = { textAlign: 'center' };
