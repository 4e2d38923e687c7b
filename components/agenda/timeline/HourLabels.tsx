import { Text, View } from 'react-native';

import { fmtMin } from '@/lib/agenda/horarios/minutes';
import { slotTimes } from '@/lib/agenda/timeline';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { gutterOf, topOf, type Grid } from './grid';

/** From this height on, a slot has room for a label of its own. */
const TALL = 40;
/** Nearer to it than this, a label would touch the clock of the line that marks the moment. */
const NEAR = 12;

/**
 * The hours at the left of a timeline. They are for the eye: to a screen reader slots and visits say their own.
 * `now` is the current minute, on today's.
 */
export function HourLabels({ grid, now }: { grid: Grid; now: number | null }) {
  const { c } = useTheme();
  const { f, ppm, step } = grid;
  const shown = slotTimes(grid.start, grid.end, step).filter(
    (minute) => (minute % 60 === 0 || ppm * step >= TALL) && (now === null || Math.abs(minute - now) >= NEAR),
  );
  return (
    <View aria-hidden style={{ width: gutterOf(grid) }}>
      {shown.map((minute) => {
        const onTheHour = minute % 60 === 0;
        return (
          <Text
            allowFontScaling={false}
            key={minute}
            style={{
              position: 'absolute',
              top: topOf(minute, grid) - f(7),
              right: f(10),
              color: onTheHour ? c.text : c.muted,
              fontSize: f(onTheHour ? 13 : 11),
              lineHeight: f(15),
              fontWeight: onTheHour ? '700' : '400',
              fontVariant: ['tabular-nums'],
            }}
          >
            {fmtMin(minute)}
          </Text>
        );
      })}
    </View>
  );
}
