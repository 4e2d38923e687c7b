/*
 * Measures the page, then lays the business photo behind it, with a veil of the style's opacity
 * over the photo. The children are drawn from the start, and the photo follows once onLayout has
 * given a width.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { coverRect } from '@/lib/perfil/pagePicture';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Picture } from './Picture';

type Props = { style: PageStyle | null; testID?: string; children: ReactNode };

/** The photo of the business behind a whole page, under a veil that keeps the texts readable. */
export function PagePhoto({ style, testID = 'fundo-negocio', children }: Props) {
  const { c, isDark } = useTheme();
  const [box, setBox] = useState({ width: 0, height: 0 });
  const photo = box.width > 0 && style?.bg?.url ? style.bg : null;
  // A blurred picture fades at its edges: they lie outside of the page.
  const bleed = 3 * (style?.blur ?? 0);
  // With a blur of 4 the bleed is 12: a page of 400 × 800 is covered as if it were 424 × 824, and
  // the picture is then moved back by 12 at the left and top.
  const place =
    photo && coverRect(box.width + 2 * bleed, box.height + 2 * bleed, photo.w, photo.h, photo.fx, photo.fy);
  // The children keep their place after the photo's slot whether that is filled or not, so they
  // aren't mounted anew when the photo appears.
  return (
    <View
      onLayout={({ nativeEvent }) => setBox(nativeEvent.layout)}
      style={{ flex: 1, backgroundColor: c.bg }}
    >
      {photo?.url && place && (
        <View
          aria-hidden
          testID={testID}
          style={[StyleSheet.absoluteFill, { overflow: 'hidden', pointerEvents: 'none' }]}
        >
          <Picture
            url={photo.url}
            fit="stretch"
            blur={style?.blur}
            style={{
              position: 'absolute',
              left: place.left - bleed,
              top: place.top - bleed,
              width: place.width,
              height: place.height,
            }}
          />
          <View
            style={[
              StyleSheet.absoluteFill,
              { backgroundColor: isDark ? '#000000' : '#F6F8F5', opacity: style?.overlay },
            ]}
          />
        </View>
      )}
      {children}
    </View>
  );
}
