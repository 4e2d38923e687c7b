/*
 * Lets a number be set by finger, buttons, arrow keys or a screen reader's actions. All these ways
 * end in `set`, which snaps the number and tells the owner by `onChange`. The owner holds `value`:
 * the track and the thumb move only when it comes back changed.
 */
import { useRef, useState } from 'react';
import { Platform, View, type GestureResponderEvent } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { focusRing } from './focusRing';
import { IconButton } from './IconButton';
import { snap } from './snap';
import { T } from './T';

type Props = {
  label: string;
  value: number;
  onChange: (value: number) => void;
  min?: number;
  max?: number;
  step?: number;
  /** How the value is written. */
  format?: (value: number) => string;
  testID?: string;
};

const THUMB = 24;

/** A number to be found by looking at what it does. */
export function Slider({
  label,
  value,
  onChange,
  min = 0,
  max = 1,
  step = 0.05,
  format = String,
  testID,
}: Props) {
  const { c, sp } = useTheme();
  const track = useRef<View>(null);
  // Zero until the first layout; until then `follow` ignores the finger, as it would divide by
  // zero.
  const [width, setWidth] = useState(0);
  /** Where the track begins on the screen, while a finger is on it. */
  const left = useRef(0);
  // A drag reports many places within one step. Those that snap to the present value are dropped,
  // so `onChange` runs only for a new one.
  const set = (next: number) => {
    const snapped = snap(next, { min, max, step });
    if (snapped !== value) onChange(snapped);
  };
  const follow = ({ nativeEvent: { pageX } }: GestureResponderEvent) => {
    // On a track from 50 that is 200 wide, a finger at 150 gives 0.5 of the range. A finger past
    // either end gives a number outside it, which goes to `snap` along with the limits.
    if (width > 0) set(min + ((pageX - left.current) / width) * (max - min));
  };
  // Where `min` and `max` are equal there is nothing to divide by, and the track shows full. At
  // 0.25 and a width of 224 the thumb stands at 50, since its own 24 are taken off first.
  const part = max > min ? (value - min) / (max - min) : 1;

  return (
    <View style={{ marginBottom: sp(14) }}>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12 }}>
        <T size={14} weight="600" style={{ flexShrink: 1 }}>
          {label}
        </T>
        <T size={14} weight="700">
          {format(value)}
        </T>
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <IconButton icon="remove" label={`Diminuir ${label}`} onPress={() => set(value - step)} />
        <View
          ref={track}
          testID={testID}
          role="slider"
          aria-label={label}
          aria-valuemin={min}
          aria-valuemax={max}
          aria-valuenow={value}
          aria-valuetext={format(value)}
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          onAccessibilityAction={({ nativeEvent }) =>
            set(nativeEvent.actionName === 'increment' ? value + step : value - step)
          }
          {...(Platform.OS === 'web' && byKeyboard((steps) => set(value + steps * step)))}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          onStartShouldSetResponder={() => true}
          onResponderTerminationRequest={() => false}
          onResponderGrant={(event) => {
            // The track may have moved since the last touch, so its edge is measured at each new
            // one. It must be stored before `follow` reads it, or the first value would come from
            // the old place.
            track.current?.measureInWindow((x) => {
              left.current = x;
              follow(event);
            });
          }}
          onResponderMove={follow}
          style={[
            focusRing(c.text),
            { flex: 1, height: 48, justifyContent: 'center', borderRadius: 12 },
            SIDEWAYS,
          ]}
        >
          <View style={{ height: 6, borderRadius: 3, backgroundColor: c.border }}>
            <View
              style={{ width: `${100 * part}%`, height: 6, borderRadius: 3, backgroundColor: c.accentInk }}
            />
          </View>
          <View
            style={{
              position: 'absolute',
              left: part * Math.max(0, width - THUMB),
              width: THUMB,
              height: THUMB,
              borderRadius: THUMB / 2,
              borderWidth: 3,
              borderColor: c.accentInk,
              backgroundColor: c.surface,
            }}
          />
        </View>
        <IconButton icon="add" label={`Aumentar ${label}`} onPress={() => set(value + step)} />
      </View>
    </View>
  );
}

/** Leaves only up and down to the browser, which would otherwise take the finger away. */
const SIDEWAYS: object | null = Platform.OS === 'web' ? { touchAction: 'pan-y' } : null;

const STEPS: Record<string, number> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

/**
 * The `tabIndex` lets Tab reach the track, which gets key events only while it has the focus.
 */
const byKeyboard = (move: (steps: number) => void): object => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const steps = STEPS[event.key];
    // Other keys, Tab among them, keep what the browser does with them. For arrows that is
    // stopped, or the page would scroll along.
    if (!steps) return;
    event.preventDefault();
    move(steps);
  },
});
