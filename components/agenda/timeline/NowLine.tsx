/*
 * Draws a thin line over the timeline at the current minute, with a dot where the columns begin
 * and the time in the gutter. It lies above the visits, whose blocks reach a zIndex of 2 at most,
 * and lets presses through to what is under it.
 */
import { Text, View } from 'react-native';

import { fmtMin } from '@/lib/agenda/horarios/minutes';

import { gutterOf, topOf, type Grid } from './grid';

const RED = '#FF4D5E';

/** Where the day stands, across all columns. */
export function NowLine({ grid, now }: { grid: Grid; now: number }) {
  const { f } = grid;
  // The dot is centred on the line, which is 2 high: a dot of 10 starts at 1 - 5 = -4 and ends at
  // 6.
  const dot = f(10);
  return (
    <View
      testID="linha-agora"
      style={{
        position: 'absolute',
        zIndex: 3,
        pointerEvents: 'none',
        top: topOf(now, grid) - 1,
        left: gutterOf(grid) - f(6),
        right: 0,
        height: 2,
        backgroundColor: RED,
      }}
    >
      <View
        style={{
          position: 'absolute',
          top: 1 - dot / 2,
          left: f(6) - dot / 2,
          width: dot,
          height: dot,
          borderRadius: dot / 2,
          backgroundColor: RED,
        }}
      />
      <Text
        allowFontScaling={false}
        aria-hidden
        style={{
          position: 'absolute',
          top: 1 - f(9),
          right: '100%',
          paddingHorizontal: f(5),
          borderRadius: f(6),
          overflow: 'hidden',
          color: '#FFFFFF',
          backgroundColor: '#D7263D',
          fontSize: f(12),
          lineHeight: f(18),
          fontWeight: '800',
          fontVariant: ['tabular-nums'],
        }}
      >
        {fmtMin(now)}
      </Text>
    </View>
  );
}
