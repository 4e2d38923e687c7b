import { useRef, useState } from 'react';
import { Platform, View, type GestureResponderEvent } from 'react-native';

import { T } from '@/components/ui/T';
import { strokeFrom, strokeTo } from '@/lib/clientes/fichas/signature';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from './Button';
import { Ink } from './Ink';

type Props = {
  /** What the pad begins with. */
  value?: string;
  /** Gets the whole drawing each time the finger has left the pad; empty once it is cleared. */
  onChange: (path: string) => void;
  height?: number;
};

/** Where a client signs with the finger, on their own phone or on the professional's. */
export function SignaturePad({ value = '', onChange, height = 180 }: Props) {
  const { c } = useTheme();
  const [path, setPath] = useState(value);
  // A finger is faster than the screen: each movement adds to the one before, drawn or not.
  const drawn = useRef(value);
  const draw = (next: string) => {
    drawn.current = next;
    setPath(next);
  };
  const begin = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) => {
    draw(strokeFrom(drawn.current, locationX, locationY));
    return true; // keeps the finger from the screen's own scrolling
  };
  const end = () => onChange(drawn.current);
  const clear = () => {
    draw('');
    onChange('');
  };
  return (
    <View>
      <View
        accessible
        role="img"
        aria-label="Área de assinatura. Assine com o dedo."
        accessibilityHint="Desenhe sua assinatura dentro do quadro"
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={begin}
        onResponderMove={({ nativeEvent: { locationX, locationY } }) =>
          draw(strokeTo(drawn.current, locationX, locationY))
        }
        onResponderRelease={end}
        onResponderTerminate={end}
        style={[
          {
            height,
            overflow: 'hidden',
            borderRadius: 16,
            borderWidth: 1.5,
            borderStyle: 'dashed',
            borderColor: c.muted,
            backgroundColor: c.surface2,
          },
          STILL,
        ]}
      >
        {path === '' ? (
          <View style={{ flex: 1, justifyContent: 'flex-end', alignItems: 'center', pointerEvents: 'none' }}>
            <T size={14} tone="muted" style={{ marginBottom: 10 }}>
              Assine aqui
            </T>
          </View>
        ) : (
          <Ink d={path} color={c.text} />
        )}
      </View>
      <Button
        small
        variant="ghost"
        label="Limpar assinatura"
        onPress={clear}
        style={{ alignSelf: 'flex-end' }}
      />
    </View>
  );
}

/** A browser would scroll the page and mark its text under the finger. */
const STILL: object | null =
  Platform.OS === 'web' ? { touchAction: 'none', userSelect: 'none', cursor: 'crosshair' } : null;
