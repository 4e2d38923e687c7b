/*
 * Draws a person as a round photo or, without one, as initials on a diagonal gradient derived from
 * the name. Both forms share one width, which grows with the letter size up to a limit.
 */
import { useId } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

import { avatarGradient, initials } from '@/lib/theme/avatar';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Canvas } from './art/Canvas';
import { MOST_GROWN } from './side';

type Props = {
  name: string;
  /** Address of an image. */
  photo?: string;
  size?: number;
  /**
   * Affects the initials only; a photo is always a circle.
   */
  round?: boolean;
};

/** A person's photo, or the initials on colours that are always the same for the same name. */
export function Avatar({ name, photo, size = 44, round }: Props) {
  const { c, letters } = useTheme();
  // An id of its own for each avatar, so that a gradient isn't mixed up with another's on the same
  // page.
  const gradient = useId();
  // The initials are sized from this width, which already includes the letter scale; that is why
  // their own font scaling is off. A width of 44 gives a font of 16 and corners of 13.
  const width = size * Math.min(letters, MOST_GROWN);
  if (photo) {
    return (
      <Image
        source={{ uri: photo }}
        aria-label={`Foto de ${name}`}
        style={{ width, height: width, borderRadius: width / 2, backgroundColor: c.surface2 }}
      />
    );
  }
  // The lighter colour starts at the top left and the darker one ends at the bottom right.
  const [darker, lighter] = avatarGradient(name);
  return (
    <View
      aria-hidden
      style={{
        width,
        height: width,
        alignItems: 'center',
        justifyContent: 'center',
        overflow: 'hidden',
        borderRadius: round ? width / 2 : Math.round(0.3 * width),
      }}
    >
      <Canvas grid={[1, 1]} width={width} height={width} style={StyleSheet.absoluteFill}>
        <Defs>
          <LinearGradient id={gradient} x1="0" y1="0" x2="1" y2="1">
            <Stop offset="0" stopColor={lighter} />
            <Stop offset="1" stopColor={darker} />
          </LinearGradient>
        </Defs>
        <Rect width={1} height={1} fill={`url(#${gradient})`} />
      </Canvas>
      <Text
        allowFontScaling={false}
        style={{
          color: '#FFFFFF',
          fontSize: Math.round(0.36 * width),
          fontWeight: '800',
          letterSpacing: 0.3,
        }}
      >
        {initials(name)}
      </Text>
    </View>
  );
}
