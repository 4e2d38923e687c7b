/*
 * Draws a round portrait: the photo if there is one, else the initials on the first colour of the
 * name's gradient.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { avatarGradient, initials } from '@/lib/theme/avatar';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Picture } from './Picture';

type Props = { name: string; photo: string | null; size?: number };

/** The photo of the business, or its initials. */
export function Portrait({ name, photo, size = 64 }: Props) {
  const { fs } = useTheme();
  const side = fs(size);
  const circle = { width: side, height: side, borderRadius: side / 2 };
  // An empty address counts as no photo.
  if (photo) {
    return <Picture url={photo} label={`Foto de ${name}`} fit="cover" style={circle} />;
  }
  // Hidden from screen readers, unlike the photo, which has a label. At size 64 the initials are
  // set at 23, from 0.36 × 64.
  return (
    <View
      aria-hidden
      style={[
        circle,
        { alignItems: 'center', justifyContent: 'center', backgroundColor: avatarGradient(name)[0] },
      ]}
    >
      <T size={Math.round(0.36 * size)} weight="800" style={{ color: '#FFFFFF' }}>
        {initials(name)}
      </T>
    </View>
  );
}
