/*
 * Shows how many items the order has and what they cost, above the button that sends it. The
 * border and the background span the whole bar, while the content keeps to a centred column of at
 * most `WIDE` plus a `SIDE` of padding on both sides.
 */
import { useContext } from 'react';
import { View } from 'react-native';

import { BAR_PAUSE, DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { T } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import type { OrderInMaking } from '@/lib/publico/catalogo/useOrder';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from '../frame/Button';
import { PageHost } from '../frame/PageHost';
import { SIDE, WIDE } from '../frame/PublicPage';

/**
 * Where `canSend` is false, a line of text takes the place of the button, so `send` can't be
 * called from here; the count and the total still show.
 */
type Props = { order: OrderInMaking; canSend: boolean };

export function OrderBar({ order: { count, total, send }, canSend }: Props) {
  const { c } = useTheme();
  // Added to the bar's own padding: a `bottom` of 34 leaves 12 + 34 = 46 below the button.
  const { bottom } = useContext(PageHost);
  // The count and the total sit in a polite live region, so a screen reader can tell of a new sum
  // without breaking in.
  return (
    // It comes up where the next "+" may have been.
    <DoubleTapGuard
      pause={BAR_PAUSE}
      style={{ borderTopWidth: 1, borderTopColor: c.border, backgroundColor: c.surface }}
    >
      <View
        style={{
          width: '100%',
          maxWidth: WIDE + 2 * SIDE,
          alignSelf: 'center',
          gap: 10,
          paddingHorizontal: SIDE,
          paddingTop: 12,
          paddingBottom: 12 + bottom,
        }}
      >
        <View
          aria-live="polite"
          style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}
        >
          <T weight="600">{counted(count, 'item', 'itens')}</T>
          <T size={22} weight="800">
            {brl(total)}
          </T>
        </View>
        {canSend ? (
          <Button icon="chat" label="Pedir pelo WhatsApp" onPress={send} />
        ) : (
          <T tone="muted">A loja ainda não informou o WhatsApp.</T>
        )}
      </View>
    </DoubleTapGuard>
  );
}
