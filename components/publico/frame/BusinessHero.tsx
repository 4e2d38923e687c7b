/*
 * Draws the top of a business page from its style, with fillText given the business name for each
 * text. The compact form has a smaller logo and headline and no welcome.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { fillText } from '@/lib/perfil/pageLook';
import type { PageStyle, StyleImage } from '@/lib/perfil/pageStyle';

import { Picture } from './Picture';

type Props = { style?: PageStyle | null; business: string; compact?: boolean };

/** How the business greets the visitors of its page: logo, headline and a few words. */
export function BusinessHero({ style, business, compact = false }: Props) {
  const welcome = compact ? null : style?.welcome;
  // The compact form has already emptied welcome, so a style with nothing but a welcome draws
  // nothing there, not even an empty gap.
  if (!style || !(style.logo || style.headline || welcome)) return null;
  return (
    <View style={{ alignItems: 'center', gap: 10 }}>
      {style.logo?.url && (
        <Picture
          url={style.logo.url}
          label={`Logo de ${business}`}
          fit="contain"
          style={logoBox(style.logo, compact)}
        />
      )}
      {style.headline && (
        <T size={compact ? 22 : 30} weight="900" heading={1} style={{ textAlign: 'center' }}>
          {fillText(style.headline, business)}
        </T>
      )}
      {welcome && (
        <T weight="600" style={{ maxWidth: 460, textAlign: 'center', opacity: 0.9 }}>
          {fillText(welcome, business)}
        </T>
      )}
    </View>
  );
}

/** Its whole width, unless it is a very long one. */
function logoBox({ w, h }: Pick<StyleImage, 'w' | 'h'>, compact: boolean) {
  // A logo of 200 × 100 becomes 160 × 80, or 112 × 56 when compact. One of 400 × 100 would need
  // 320, so its box stops at 240 and "contain" fits the picture inside.
  const height = compact ? 56 : 80;
  return { height, width: Math.min(240, Math.round((height * w) / h)) };
}
