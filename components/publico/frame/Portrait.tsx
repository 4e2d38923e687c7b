import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { avatarGradient, initials } from '@/lib/theme/avatar';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Picture } from './Picture';

const SIZE = 64;

/** The photo of the business, or its initials. */
export function Portrait({ name, photo }: { name: string; photo: string | null }) {
  const { fs } = useTheme();
  const side = fs(SIZE);
  const circle = { width: side, height: side, borderRadius: side / 2 };
  if (photo) {
    return <Picture url={photo} label={`Foto de ${name}`} fit="cover" style={circle} />;
  }
  return (
    <View
      aria-hidden
      style={[
        circle,
        { alignItems: 'center', justifyContent: 'center', backgroundColor: avatarGradient(name)[0] },
      ]}
    >
      <T size={23} weight="800" style={{ color: '#FFFFFF' }}>
        {initials(name)}
      </T>
    </View>
  );
}
