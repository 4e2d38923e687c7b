/*
 * Previews a post as a picture and, on a press, shares that picture and then copies the post's
 * text. The SVG is built from the idea, the brand and the theme, and the ref gives the share step
 * access to the drawn picture.
 */
import { useMemo, useRef } from 'react';
import { View } from 'react-native';

import { Button } from '@/components/ui';
import type { Day } from '@/lib/format/dates';
import { postSvg } from '@/lib/perfil/marketing/postSvg';
import { ideaText } from '@/lib/perfil/marketing/postTexts';
import type { MarketingIdea } from '@/lib/perfil/marketing/records';
import { sharePostImage } from '@/lib/perfil/marketing/sharePostImage';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { copyText } from '@/native/clipboard';
import { SvgPicture, type DrawnPicture } from '@/native/svgPicture';

type Props = {
  idea: MarketingIdea;
  /** Whose post it is. */
  brand: string;
  tag?: string;
  date?: Day;
};

/** The picture of a post, to be shared; its text goes to the clipboard meanwhile. */
export function PostImage({ idea, brand, tag, date = 'velmora' }: Props) {
  const { isDark, sp } = useTheme();
  const { show } = useToast();
  const picture = useRef<DrawnPicture>(null);
  const { title, caption } = idea;
  // Depends on title and caption rather than on the idea, so a new idea object with the same words
  // doesn't rebuild the SVG.
  const svg = useMemo(
    () =>
      postSvg({
        title,
        caption,
        brand: brand || 'Meu negócio',
        footer: 'Feito no Velmora',
        dark: isDark,
        tag,
      }),
    [title, caption, brand, isDark, tag],
  );

  // A rejection from either step becomes false, so a failed picture doesn't keep the text from
  // being copied.
  const share = async () => {
    const isShared = await sharePostImage(picture.current, `post-${date}.png`).catch(() => false);
    // A browser may refuse the clipboard this long after the press: nobody should paste something else into the post.
    const isCopied = await copyText(ideaText(idea)).catch(() => false);
    // A failed picture is reported in both cases, with the copied text mentioned only if it was
    // copied. When the picture was shared but the copy failed, no toast appears, so nobody is told
    // to paste.
    if (!isShared) show(`Não deu para gerar a imagem aqui${isCopied ? '; a legenda foi copiada' : ''}.`);
    else if (isCopied) show('Legenda copiada: cole no post.');
  };

  return (
    <View style={{ alignItems: 'center', gap: sp(10), paddingVertical: sp(10) }}>
      <View
        accessible
        role="img"
        aria-label={`Prévia da imagem: ${title}`}
        style={{ borderRadius: 16, overflow: 'hidden' }}
      >
        <SvgPicture ref={picture} svg={svg} size={280} />
      </View>
      <Button small icon="image-outline" label="Compartilhar imagem" onPress={share} />
    </View>
  );
}
