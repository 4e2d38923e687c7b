import { useEffect, useState, type PropsWithChildren } from 'react';
import { Keyboard, View, type StyleProp, type ViewStyle } from 'react-native';

/**
 * Keeps its content above the phone's keyboard. Android draws the app behind it and makes no room by itself; the
 * toolkit's own view for this leaves a gap after the keyboard has closed.
 */
export function KeyboardRoom({ style, children }: PropsWithChildren<{ style: StyleProp<ViewStyle> }>) {
  const keyboardTop = useKeyboardTop();
  const [bottom, setBottom] = useState(0);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setBottom(layout.y + layout.height)}
      style={[style, { paddingBottom: Math.max(0, bottom - keyboardTop) }]}
    >
      {children}
    </View>
  );
}

/** Measured from the top of the screen; a closed keyboard is below everything. */
function useKeyboardTop(): number {
  // A toast may come while someone types: the keyboard was open before it.
  const [top, setTop] = useState(() => (Keyboard.isVisible() && Keyboard.metrics()?.screenY) || Infinity);
  useEffect(() => {
    const opened = Keyboard.addListener('keyboardDidShow', (event) => setTop(event.endCoordinates.screenY));
    const closed = Keyboard.addListener('keyboardDidHide', () => setTop(Infinity));
    return () => {
      opened.remove();
      closed.remove();
    };
  }, []);
  return top;
}
