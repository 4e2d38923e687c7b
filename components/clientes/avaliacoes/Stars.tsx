/*
 * Draws a row of five stars, filled up to the count: a count of 3 fills stars 1 to 3 and outlines
 * 4 and 5. Screen readers meet the row as one image with a spoken label.
 */
import { View } from 'react-native';

import { Ico } from '@/components/ui';
import { STAR_COLOR } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

const ALL = [1, 2, 3, 4, 5];

/** So many of five stars. */
export function Stars({ count }: { count: number }) {
  const { fs } = useTheme();
  return (
    <View
      accessible
      role="img"
      aria-label={`${count} de 5 estrelas`}
      style={{ flexDirection: 'row', gap: 2 }}
    >
      {ALL.map((star) => (
        <Ico key={star} name={star <= count ? 'star' : 'star-outline'} size={fs(22)} color={STAR_COLOR} />
      ))}
    </View>
  );
}
