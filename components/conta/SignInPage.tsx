/*
 * Lays out the sign-in screen as a scroll view with the brand above and the caller's content at
 * the bottom. The measured height decides how much of the brand is shown, so a keyboard that
 * shrinks the view makes the brand give way. The large picture belongs to the welcome only.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BrandMark } from '@/components/ui/art/BrandMark';
import { LoginHero } from '@/components/ui/art/LoginHero';
import { SIDE } from '@/components/ui/side';
import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Lower than this, the keyboard is open: what is typed needs the room more than the brand. */
const LOW = 520;

type Props = { welcome: boolean; children: ReactNode };

/** The frame of the sign-in screen: the brand, and the content at the bottom, near the thumb. */
export function SignInPage({ welcome, children }: Props) {
  const { c, sp } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const window = useWindowDimensions();
  // The window's height serves just for the first render; `onLayout` then stores the height of the
  // scroll view itself, not of its content, and does so again when it changes.
  const [height, setHeight] = useState(window.height);
  // At 519 the brand and picture are gone, at 520 they are back. The picture takes 38% of the
  // height up to 300 wide: 600 gives 228, while 800 would give 304 and is held at 300.
  const low = height < LOW;
  // `flexGrow: 1` with `flex-end` pushes short content to the bottom and still lets long content
  // scroll. `handled` lets a button take the first tap while the keyboard is open.
  return (
    <ScrollView
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      keyboardShouldPersistTaps="handled"
      style={{ flex: 1, backgroundColor: c.bg }}
      contentContainerStyle={{
        flexGrow: 1,
        justifyContent: 'flex-end',
        alignSelf: 'center',
        width: '100%',
        maxWidth: 440,
        paddingTop: top + sp(12),
        paddingBottom: bottom + sp(12),
        paddingHorizontal: sp(SIDE),
      }}
    >
      {welcome && !low && (
        <View style={{ alignItems: 'center', marginBottom: sp(8) }}>
          <LoginHero width={Math.min(300, height * 0.38)} />
        </View>
      )}
      {!low && <Brand large={welcome} />}
      {children}
    </ScrollView>
  );
}

function Brand({ large }: { large: boolean }) {
  const { sp } = useTheme();
  return (
    <View style={{ marginBottom: sp(large ? 16 : 8), gap: sp(6) }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <BrandMark size={large ? 44 : 36} />
        <T heading={1} size={large ? 30 : 24} weight="800" style={{ letterSpacing: -0.6 }}>
          Velmora
        </T>
      </View>
      <T size={large ? 15 : 14} tone="muted">
        Seu dinheiro e o seu negócio, organizados num app só.
      </T>
    </View>
  );
}
