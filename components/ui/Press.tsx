import {
  Animated,
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { usePressScale } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { focusRing } from './focusRing';

type Props = Omit<PressableProps, 'aria-label' | 'onPress' | 'role' | 'style'> & {
  /** What a screen reader says; null where the texts inside say it all. */
  label: string | null;
  onPress?: () => void;
  role?: 'button' | 'link' | 'switch' | 'checkbox';
  /** Of a choice: is it made? Of a switch: is it on? */
  selected?: boolean;
  busy?: boolean;
  /** Larger surfaces shrink under the finger, to this size; 1 stands still. The others take on `pressedStyle`. */
  shrinkTo?: number;
  pressedStyle?: ViewStyle | null;
  /** `outlineOffset` moves the ring of the keyboard's focus, which is cut off where the surroundings are tight. */
  style?: StyleProp<ViewStyle>;
};

const FADED: ViewStyle = { opacity: 0.6 };

/** Whatever can be pressed: it shows that the keyboard is on it, and answers the finger. */
export function Press(props: Props) {
  const { label, role = 'button', selected, busy, shrinkTo, pressedStyle = FADED, style, ...rest } = props;
  const { c } = useTheme();
  const spoken: PressableProps = {
    role,
    'aria-label': label ?? undefined,
    'aria-busy': busy,
    ...stateOf(role, selected),
    ...((role === 'switch' || role === 'checkbox') && !rest.disabled && onSpace(rest.onPress)),
  };
  const look = [focusRing(c.text), style];
  if (shrinkTo) return <Shrinking {...rest} {...spoken} shrinkTo={shrinkTo} style={look} />;
  return <Pressable {...rest} {...spoken} style={({ pressed }) => [look, pressed && pressedStyle]} />;
}

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

type ShrinkingProps = Omit<PressableProps, 'style'> & { shrinkTo: number; style: StyleProp<ViewStyle> };

function Shrinking({ shrinkTo, style, ...rest }: ShrinkingProps) {
  const { scale, ...feedback } = usePressScale(shrinkTo);
  return <AnimatedPressable {...rest} {...feedback} style={[style, { transform: [{ scale }] }]} />;
}

/** A browser calls a button that is switched on "pressed"; a phone calls it "selected". */
function stateOf(role: Props['role'], selected?: boolean): object {
  if (role !== 'button') return { 'aria-checked': selected };
  return Platform.OS === 'web' ? { 'aria-pressed': selected } : { 'aria-selected': selected };
}

/** In a browser the toolkit's switches know the Enter key only; people turn them with the space bar. */
function onSpace(press?: () => void): object {
  if (Platform.OS !== 'web') return {};
  return {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      if (event.key !== ' ') return;
      event.preventDefault();
      press?.();
    },
  };
}
