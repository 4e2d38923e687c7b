/*
 * Draws the gift card as a panel in the accent colour, from the gift and the code that the page
 * hands it. The amount and the recipient's line have a text for every gift; service, buyer and
 * message are left out when they are missing. It holds no state and asks for nothing.
 */
import { useWindowDimensions, View } from 'react-native';

import { T, type Weight } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import type { PublicGiftCard } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The card itself, as it would lie in the hand. */
export function CardFace({ gift, code }: { gift: PublicGiftCard; code: string }) {
  const { c, sp } = useTheme();
  // The amount takes a ninth of this width, up to 40: a window of 320 gives about 35.6, and from
  // 360 on it stays 40.
  const { width } = useWindowDimensions();
  const { amount, professional, service, recipient, buyer, message } = gift;
  // `style` stands after the colour, so a caller can add to the look or override it.
  const line = (text: string, size: number, weight: Weight = '400', style = {}) => (
    <T size={size} weight={weight} style={[{ color: c.onAccent }, style]}>
      {text}
    </T>
  );
  return (
    <View
      style={{ gap: sp(8), padding: sp(24), borderRadius: 24, backgroundColor: c.accent }}
      role="group"
      aria-label={`Vale-presente de ${brl(amount)} com ${professional}`}
    >
      {line('VALE-PRESENTE 🎁', 13, '800', { letterSpacing: 2 })}
      {/* On one line, also on a narrow page. */}
      {line(brl(amount), Math.min(40, width / 9), '800', { letterSpacing: -1 })}
      {service && line(service, 17, '700')}
      {line(`Para ${recipient ?? 'você'}${buyer ? `, com carinho de ${buyer}` : ''}`, 16)}
      {message && line(`“${message}”`, 16, '400', { fontStyle: 'italic' })}
      <T selectable size={24} weight="800" style={{ marginTop: sp(8), color: c.onAccent, letterSpacing: 3 }}>
        {code}
      </T>
    </View>
  );
}
