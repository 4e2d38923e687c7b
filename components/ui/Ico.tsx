import Ionicons from '@expo/vector-icons/Ionicons';

import { isGlyph } from '@/lib/theme/glyphs';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { AppIcon } from './AppIcon';

type Props = { name: IconName; size?: number; color?: string };

/** An icon by name, from the app's own set where it has one. Screen readers pass over it. */
export function Ico({ name, size = 24, color }: Props) {
  const { c } = useTheme();
  const tint = color ?? c.text;
  if (isGlyph(name)) return <AppIcon name={name} size={size} color={tint} />;
  return <Ionicons name={name} size={size} color={tint} aria-hidden importantForAccessibility="no" />;
}
