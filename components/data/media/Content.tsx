/*
 * Chooses what fills the room by the state of the content: a spinner while it is undefined, a
 * notice when it is null, and otherwise the PDF or the photo. The first two cases must come first,
 * since the later ones need a string.
 */
import { ActivityIndicator, Image, View } from 'react-native';

import { Ico, T } from '@/components/ui';
import { fmtSize, isPdf } from '@/lib/data/media/attachments';
import { fileName } from '@/lib/data/media/openAttachment';
import { KIND_LABEL, type MediaItem } from '@/lib/data/media/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PdfPages } from './PdfPages';

type Props = { item: MediaItem; content: string | null | undefined };

/** An attachment in all the room that there is. */
export function Content({ item, content }: Props) {
  // Undefined means that the reading has not ended, null that it ended with nothing here, so a
  // plain falsy check would mix them up.
  if (content === undefined)
    return <ActivityIndicator aria-label="Abrindo…" size="large" style={{ flex: 1 }} />;
  if (content === null) {
    return <Sign icon="cloud-offline-outline" title="Ainda não está neste aparelho. Abra com internet." />;
  }
  if (isPdf(item)) {
    // The sign inside is the fallback: a phone shows it each time, the web only where the browser
    // has no PDF viewer.
    return (
      <PdfPages data={content} title={fileName(item)}>
        <Sign icon="document-text" title={fileName(item)} text={`PDF · ${fmtSize(item.size)}`} />
      </PdfPages>
    );
  }
  return (
    <Image
      source={{ uri: content }}
      aria-label={`Foto ${KIND_LABEL[item.kind]}`}
      resizeMode="contain"
      style={{ flex: 1 }}
    />
  );
}

function Sign({
  icon,
  title,
  text,
}: {
  icon: 'document-text' | 'cloud-offline-outline';
  title: string;
  text?: string;
}) {
  const { c } = useTheme();
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 }}>
      <Ico name={icon} size={72} color={icon === 'document-text' ? c.danger : c.muted} />
      <T weight="700" style={{ textAlign: 'center' }}>
        {title}
      </T>
      {text && <T tone="muted">{text}</T>}
    </View>
  );
}
