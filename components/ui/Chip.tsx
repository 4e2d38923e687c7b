import { Platform, Pressable, View, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { focusRing } from './focusRing';
import { T } from './T';

type Props = {
  label: string;
  selected?: boolean;
  onPress?: () => void;
  /** "#RRGGBB"; the accent where none is given. */
  color?: string;
};

/** A choice to press, or without `onPress` a small tag. */
export function Chip({ label, selected = false, onPress, color }: Props) {
  const { c, sp } = useTheme();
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
  if (!onPress) return <View style={[pill, { minHeight: 28, paddingHorizontal: sp(10) }]}>{text(12)}</View>;
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...chosen(selected)}
      onPress={onPress}
      style={[focusRing(c.text), pill, { minHeight: 44, paddingHorizontal: sp(14), paddingVertical: 4 }]}
    >
      {text(14)}
    </Pressable>
  );
}

const CENTRED: TextStyle = { textAlign: 'center' };

/** A browser calls a button that is switched on "pressed"; a phone calls it "selected". */
export function chosen(selected: boolean) {
  return Platform.OS === 'web' ? { 'aria-pressed': selected } : { 'aria-selected': selected };
}
