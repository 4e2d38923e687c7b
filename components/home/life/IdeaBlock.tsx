/*
 * Lays out one marketing idea: title, format badge and reason on top, then caption and hashtags in
 * a tinted box, then two buttons. Both buttons build their text with ideaText at the moment of the
 * tap, from the whole idea rather than from the strings drawn here. One passes it to the copy hook
 * and the other to the share hook, so what leaves the app depends on ideaText and not on this
 * layout.
 */
import { View } from 'react-native';

import { Badge, Button, Row, T } from '@/components/ui';
import { ideaText } from '@/lib/perfil/marketing/postTexts';
import type { MarketingIdea } from '@/lib/perfil/marketing/records';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useShareText } from '@/lib/toast/useShareText';

/** A post, ready to be copied or shared. */
export function IdeaBlock({ idea, last }: { idea: MarketingIdea; last?: boolean }) {
  const { c, fs, sp } = useTheme();
  const copy = useCopyText();
  const share = useShareText();
  // Goes along with the text to both hooks, so a change of wording here reaches copying and
  // sharing alike.
  const copied = 'Legenda copiada. É só colar no post.';
  const { title, why, format, caption, hashtags } = idea;
  return (
    <View
      style={{
        gap: sp(10),
        paddingVertical: sp(10),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <View>
        <Row gap={10} style={{ alignItems: 'flex-start' }}>
          <T size={15} weight="800" style={{ flexGrow: 1, flexShrink: 1, flexBasis: fs(110) }}>
            {title}
          </T>
          <Badge label={format} color={c.accentInk} />
        </Row>
        <T size={13} tone="muted" style={{ marginTop: 2 }}>
          {why}
        </T>
      </View>
      <View style={{ gap: 6, padding: sp(12), borderRadius: 12, backgroundColor: c.surface2 }}>
        <T size={14}>{caption}</T>
        <T size={13} tone="accent">
          {hashtags.join(' ')}
        </T>
      </View>
      <Row>
        <Button
          small
          icon="copy-outline"
          label="Copiar legenda"
          onPress={() => copy(ideaText(idea), copied)}
          style={{ flexGrow: 1 }}
        />
        <Button
          small
          variant="secondary"
          icon="share-outline"
          label="Compartilhar"
          onPress={() => share(ideaText(idea), copied)}
          style={{ flexGrow: 1 }}
        />
      </Row>
    </View>
  );
}
