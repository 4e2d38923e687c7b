/*
 * Draws a digit pad and a row of dots for a PIN that its parent keeps: each key hands the whole
 * new value to onChange, and the pad holds no digits of its own. Keys on screen and those reported
 * by onDigitKeys go through the same `press`, so both obey the same limit and the same lock.
 * Whether a PIN is complete or right is for the parent to judge.
 */
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';

import { Ico, Press, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { onDigitKeys } from '@/native/digitKeys';
import { tap } from '@/native/haptics';

type Props = {
  /** The digits typed so far. */
  value: string;
  onChange: (value: string) => void;
  /**
   * Further digits are dropped: at 4, '1234' stays '1234' when 5 is pressed. onChange is still
   * called then, so a parent that checks PINs should look for a longer value, as usePinEntry does.
   */
  max?: number;
  disabled?: boolean;
};

const BACK = 'Backspace';
/**
 * The empty name holds the place to the left of 0, which keeps 0 in the middle column.
 */
const ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['', '0', BACK],
];

/** Types a PIN. The dots say how many digits there are, never which. */
export function PinPad({ value, onChange, max = 6, disabled }: Props) {
  const { sp } = useTheme();
  const press = (key: string) => {
    // Disabling the buttons stops touches only; keys from onDigitKeys arrive here all the same and
    // are stopped by this line.
    if (disabled) return;
    tap();
    if (key === BACK) onChange(value.slice(0, -1));
    else onChange(value.length < max ? value + key : value);
  };
  // Lets the listener, which is added once, see the value, limit and `disabled` of the latest
  // render. A plain `press` would keep those of the first one and build each PIN from its old
  // value.
  const typed = useEffectEvent(press);
  useEffect(() => onDigitKeys((key) => typed(key)), []);
  return (
    <View style={{ alignItems: 'center', gap: sp(16), opacity: disabled ? 0.5 : 1 }}>
      <Dots typed={value.length} max={max} />
      <View style={{ gap: 10 }}>
        {ROWS.map((keys) => (
          <View key={keys.join()} style={{ flexDirection: 'row', gap: 14 }}>
            {keys.map((key) => (
              <Key key={key} name={key} disabled={disabled} onPress={() => press(key)} />
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * Places below `typed` are filled: with 2 of 4 typed, places 0 and 1 are. The label gives the same
 * count in words.
 */
function Dots({ typed, max }: { typed: number; max: number }) {
  const { c } = useTheme();
  return (
    <View
      role="img"
      aria-label={`${typed} de ${max} números digitados`}
      aria-live="polite"
      style={{ flexDirection: 'row', gap: 14, paddingVertical: 8 }}
    >
      {Array.from({ length: max }, (_, place) => (
        <View
          key={place}
          style={{
            width: 14,
            height: 14,
            borderRadius: 7,
            borderWidth: 2,
            borderColor: place < typed ? c.accentInk : c.muted,
            backgroundColor: place < typed ? c.accentInk : 'transparent',
          }}
        />
      ))}
    </View>
  );
}

type KeyProps = { name: string; disabled?: boolean; onPress: () => void };

function Key({ name, disabled, onPress }: KeyProps) {
  const { c, fs } = useTheme();
  const size = { width: 76, height: 60 };
  // Same size as a key, but nothing to press or to read aloud.
  if (!name) return <View style={size} />;
  return (
    <Press
      label={name === BACK ? 'Apagar' : name}
      disabled={disabled}
      onPress={onPress}
      style={{
        ...size,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 18,
        backgroundColor: name === BACK ? undefined : c.surface2,
      }}
    >
      {name === BACK ? (
        <Ico name="backspace-outline" size={fs(26)} color={c.text} />
      ) : (
        <T size={24} weight="700">
          {name}
        </T>
      )}
    </Press>
  );
}
