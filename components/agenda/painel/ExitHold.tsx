/*
 * Lets the person out after a press held for two seconds, with a bar that fills meanwhile.
 * Pressing starts a timer and the animation together; letting go early cancels both and empties
 * the bar.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { Press, T } from '@/components/ui';
import { ND } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * In milliseconds, shared by timer and bar so that they end together. The text on the screen names
 * the 2 seconds separately.
 */
const HOLD = 2_000;

/** Without a lock on the area, what nobody does by chance must do. */
export function ExitHold({ onPassed }: { onPassed: () => void }) {
  const { c, sp } = useTheme();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Created once by the initializer, so a new render doesn't restart the bar.
  const [held] = useState(() => new Animated.Value(0));
  // If the dialog goes away during a press, the timer must not call onPassed afterwards.
  useEffect(() => () => clearTimeout(timer.current), []);

  const press = () => {
    timer.current = setTimeout(onPassed, HOLD);
    Animated.timing(held, { toValue: 1, duration: HOLD, useNativeDriver: ND }).start();
  };
  const release = () => {
    // Letting go after the timer has fired cancels nothing, since onPassed has already run.
    clearTimeout(timer.current);
    held.stopAnimation();
    held.setValue(0);
  };
  // The bar grows by scaling from its left edge, because the native driver can animate a transform
  // but not a width.
  return (
    <>
      <T>
        Segure o botão por 2 segundos. Para pedir um PIN aqui, ative o bloqueio da área Serviços em Ajustes ›
        Bloqueio por área.
      </T>
      <Press
        label="Segure para sair"
        onPressIn={press}
        onPressOut={release}
        pressedStyle={null}
        style={{
          minHeight: sp(72),
          alignItems: 'center',
          justifyContent: 'center',
          overflow: 'hidden',
          borderRadius: sp(16),
          borderWidth: 2,
          borderColor: c.accentInk,
          userSelect: 'none',
        }}
      >
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: c.accentSoft, transformOrigin: 'left', transform: [{ scaleX: held }] },
          ]}
        />
        <T size={20} weight="800">
          Segure para sair
        </T>
      </Press>
    </>
  );
}
