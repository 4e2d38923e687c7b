import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

export interface TapProps {
  /** What a screen reader says. */
  label: string;
  onPress: () => void;
  role?: 'button' | 'radio' | 'checkbox' | 'link';
  /** Where a link leads: in a browser it can be opened in another tab too. */
  href?: string;
  /** Is the choice made that this stands for? */
  chosen?: boolean;
  busy?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Whatever can be pressed on a client page. */
export function Tap({ label, href: _, role = 'button', chosen, busy, style, ...rest }: TapProps) {
  return (
    <Pressable
      {...rest}
      role={role}
      aria-label={label}
      aria-busy={busy}
      {...(role === 'button' ? { 'aria-selected': chosen } : { 'aria-checked': chosen })}
      style={({ pressed }) => [style, pressed && { opacity: 0.8 }]}
    />
  );
}
