/*
 * Draws the frame around a set-up step in one scroll view: progress bars and a skip button, the
 * picture, the title, the step's own children, and the buttons that lead back and on. The place in
 * the flow and the loading flag come from the wizard; kept here are just the measured height and a
 * handle on the scroller. Both ways of moving scroll to the top first and then hand over to the
 * wizard, while the skip button calls its finish at once.
 */
import { useRef, useState, type ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button, Illustration, SIDE, T, type IllustrationName } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useBackKey } from '@/components/ui/useBackKey';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { Wizard } from './useWizard';

/** Lower than this, the keyboard is open: what is typed needs the room more than the picture. */
const LOW = 440;

type Props = { wizard: Wizard; title: string; art: IllustrationName; children: ReactNode };

/** What every step stands in. */
export function WizardFrame({ wizard, title, art, children }: Props) {
  const { index, count } = wizard;
  const { c, sp } = useTheme();
  const { top } = useSafeAreaInsets();
  const window = useWindowDimensions();
  // The window's height stands in until onLayout reports the real height of the scroll view. At
  // 440 the picture still shows, at 439 it goes.
  const [height, setHeight] = useState(window.height);
  const scroller = useRef<ScrollView>(null);

  /** Before the step changes: a field that takes the focus then scrolls to where it is seen. */
  const toTop = () => scroller.current?.scrollTo({ y: 0, animated: false });
  // Scrolls before the wizard moves, not after, or the jump to the top would undo the scrolling of
  // a field that took the focus in the new step.
  const back = () => {
    toTop();
    wizard.back();
  };
  const next = () => {
    toTop();
    wizard.next();
  };
  // No handler is given on the first step or while loading, in keeping with the "Voltar" button,
  // which is hidden at index 0 and disabled while loading.
  useBackKey(index > 0 && !wizard.loading ? back : null);

  return (
    <View style={{ flex: 1, backgroundColor: c.bg, paddingTop: top }}>
      <ScrollView
        ref={scroller}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ ...COLUMN, paddingHorizontal: sp(SIDE), paddingBottom: sp(24) }}
      >
        <Progress {...wizard} />
        {height >= LOW && (
          <View style={{ alignItems: 'center' }}>
            <Illustration name={art} width={220} />
          </View>
        )}
        <View accessibilityLiveRegion="polite" style={{ marginTop: sp(8), marginBottom: sp(8) }}>
          <T size={13} weight="800" tone="accent" style={{ letterSpacing: 1.2 }}>
            {`PASSO ${index + 1} DE ${count}`}
          </T>
          <T heading={1} size={26} weight="800" style={{ letterSpacing: -0.5 }}>
            {title}
          </T>
        </View>
        {children}
        {/* After what there is to choose, so that nobody passes it by. */}
        <DoubleTapGuard shown={index}>
          <Ways {...wizard} back={back} next={next} />
        </DoubleTapGuard>
      </ScrollView>
    </View>
  );
}

const COLUMN = { width: '100%', maxWidth: 560, alignSelf: 'center' } as const;

/**
 * Bars up to the current place are coloured and the current one is wider: at index 2 of 5 the
 * widths are 16, 16, 36, 16, 16, with the first three in the accent colour. The press calls finish
 * through an arrow function, as finish takes an options object and must not receive the press
 * event.
 */
function Progress({ index, count, loading, finish }: Wizard) {
  const { c, sp } = useTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: sp(8) }}>
      <View aria-hidden style={{ flex: 1, flexDirection: 'row', gap: 6 }}>
        {Array.from({ length: count }, (_, place) => (
          <View
            key={place}
            style={{
              width: place === index ? 36 : 16,
              height: 6,
              borderRadius: 3,
              backgroundColor: place <= index ? c.accent : c.border,
            }}
          />
        ))}
      </View>
      <Button
        label="Pular"
        accessibilityLabel="Pular configuração inicial"
        variant="ghost"
        small
        disabled={loading}
        onPress={() => void finish()}
      />
    </View>
  );
}

/**
 * The back and next that arrive here are the frame's own, which scroll first: they stand after the
 * spread of the wizard and so win over its versions. Put before the spread, they would be lost
 * without an error.
 */
function Ways({ index, count, loading, back, next }: Wizard) {
  const { sp } = useTheme();
  const { bottom } = useSafeAreaInsets();
  // Changes just the label and the icon. The press still goes to next, which itself finishes on
  // the last step.
  const isLast = index === count - 1;
  return (
    <View
      style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: sp(20), paddingBottom: bottom }}
    >
      {index > 0 && <Button label="Voltar" variant="secondary" disabled={loading} onPress={back} />}
      <Button
        label={isLast ? 'Começar do zero' : 'Continuar'}
        icon={isLast ? 'checkmark' : 'arrow-forward'}
        disabled={loading}
        onPress={next}
        style={{ flex: 1 }}
      />
    </View>
  );
}
