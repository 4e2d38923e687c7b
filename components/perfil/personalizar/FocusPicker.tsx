/*
 * Shows the photo with a ring on its main point and turns a tap into a new point. The press first
 * notes where the finger came down, then measures where the photo stands, and reports the
 * difference as fractions of its size. The point itself is held by the caller and comes back
 * through the props.
 */
import { useRef, useState } from 'react';
import { Image, View } from 'react-native';

import { Press } from '@/components/ui';

type Props = {
  uri: string;
  w: number;
  h: number;
  /** The point to keep in view, as fractions of width and height. */
  fx: number;
  fy: number;
  onPick: (fx: number, fy: number) => void;
};

const WIDEST = 520;
const MARK = 32;

export function FocusPicker({ uri, w, h, fx, fy, onPick }: Props) {
  const photo = useRef<View>(null);
  const [room, setRoom] = useState(0);
  // Zero until the first layout, which keeps the photo undrawn and no tap can divide by zero.
  const width = Math.min(WIDEST, room);
  // Keeps the photo's proportions: 4000×3000 in a room of 800 is drawn at 520×390.
  const height = Math.round((width * h) / w);
  /** Where the finger came down. The keyboard presses without a place. */
  const touched = useRef<{ pageX: number; pageY: number } | null>(null);
  const pick = () => {
    const { pageX, pageY } = touched.current ?? {};
    if (pageX === undefined || pageY === undefined) return;
    // Measured at each press, as scrolling moves the photo. With left at 20 and width 520, a touch
    // at 150 gives 0.25.
    photo.current?.measureInWindow((left, top) =>
      onPick(fraction((pageX - left) / width), fraction((pageY - top) / height)),
    );
  };
  return (
    <View ref={photo} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      {width > 0 && (
        <Press
          label="Escolher o ponto principal da foto"
          testID="foco-foto"
          onPressIn={({ nativeEvent }) => (touched.current = nativeEvent)}
          onPress={pick}
          pressedStyle={null}
          style={{ width, height, borderRadius: 12, overflow: 'hidden' }}
        >
          <Image source={{ uri }} style={{ width, height }} />
          <View
            style={{
              position: 'absolute',
              left: fx * width - MARK / 2,
              top: fy * height - MARK / 2,
              width: MARK,
              height: MARK,
              borderRadius: MARK / 2,
              borderWidth: 3,
              borderColor: '#FFFFFF',
              boxShadow: '0px 0px 4px rgba(0, 0, 0, 0.8)',
              pointerEvents: 'none',
            }}
          />
        </Press>
      )}
    </View>
  );
}

/**
 * Held between 0 and 1 and rounded to two decimals: 0.256 becomes 0.26, and a touch just outside
 * at -0.02 becomes 0.
 */
const fraction = (part: number): number => Math.round(100 * Math.min(1, Math.max(0, part))) / 100;
