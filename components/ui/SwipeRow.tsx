import type { ReactNode } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { FitText } from './FitText';
import { Ico } from './Ico';
import { Press } from './Press';
import { BUTTON_WIDTH, openOffset } from './swipe';
import { useSwipe } from './useSwipe';

/** Any stronger, and a label in the same colour would be hard to read on it. */
const TINT = '24';

export type SwipeAction = {
  label: string;
  icon: IconName;
  /** "#RRGGBB" */
  color: string;
  onPress: () => void;
};

type Props = {
  children?: ReactNode;
  /** Runs when the row is pulled far enough to the right. */
  right?: SwipeAction;
  /** Buttons that a pull to the left uncovers. */
  left?: SwipeAction[];
};

/** A row with actions behind it. */
export function SwipeRow({ children, right, left = [] }: Props) {
  const { c } = useTheme();
  const { offset, settle, handlers } = useSwipe(right, left);
  const open = openOffset({ buttons: left.length });
  return (
    <View style={{ marginBottom: 12 }}>
      <Animated.View
        {...handlers}
        style={[
          SIDEWAYS_IS_OURS,
          { zIndex: 1, borderRadius: 16, backgroundColor: c.bg, transform: [{ translateX: offset }] },
        ]}
      >
        {children}
      </Animated.View>
      {/* Behind the row, but read after it: "Faltou" means nothing before the name. */}
      <View style={[StyleSheet.absoluteFill, { flexDirection: 'row', borderRadius: 16, overflow: 'hidden' }]}>
        <View
          style={{
            flex: 1,
            alignItems: 'flex-start',
            justifyContent: 'center',
            paddingLeft: 22,
            backgroundColor: right && right.color + TINT,
          }}
        >
          {right && (
            <View aria-hidden style={{ alignItems: 'center' }}>
              <Face {...right} iconSize={24} />
            </View>
          )}
        </View>
        {left.map((action) => (
          <Press
            key={action.label}
            label={action.label}
            onPress={() => {
              settle(0);
              action.onPress();
            }}
            // The keyboard can't pull: it uncovers the buttons by reaching them.
            onFocus={() => settle(open)}
            onBlur={() => settle(0)}
            style={{
              width: BUTTON_WIDTH,
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: action.color + TINT,
              outlineOffset: -3,
            }}
          >
            <Face {...action} iconSize={22} />
          </Press>
        ))}
      </View>
    </View>
  );
}

/** Leaves only up and down to the browser, which would otherwise take the finger away in mid-swipe. */
const SIDEWAYS_IS_OURS: object | null = Platform.OS === 'web' ? { touchAction: 'pan-y' } : null;

function Face({ icon, label, color, iconSize }: SwipeAction & { iconSize: number }) {
  const { fs } = useTheme();
  return (
    <>
      <Ico name={icon} size={fs(iconSize)} color={color} />
      <FitText size={fs(12)} color={color} style={{ maxWidth: BUTTON_WIDTH - 8, marginTop: 4 }}>
        {label}
      </FitText>
    </>
  );
}
