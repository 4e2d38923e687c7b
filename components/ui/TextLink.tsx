import { useRouter } from 'expo-router';
import type { ComponentProps } from 'react';

import type { Link } from '@/lib/home/address';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Press } from './Press';
import { T } from './T';

type Props = Omit<ComponentProps<typeof T>, 'style'> & {
  to: Link;
  /** Closes the sheet that it stands in. */
  onLeave?: () => void;
};

/** A text that names a place of the app, and leads there. */
export function TextLink({ to, onLeave, ...text }: Props) {
  const { push } = useRouter();
  const { sp } = useTheme();
  const open = () => {
    onLeave?.();
    push(to);
  };
  return (
    <Press
      role="link"
      label={null}
      onPress={open}
      style={{ minHeight: 44, justifyContent: 'center', paddingVertical: sp(6) }}
    >
      <T tone="accent" {...text} />
    </Press>
  );
}
