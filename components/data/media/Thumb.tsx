import { Image, View } from 'react-native';

import { Bone, Ico, T } from '@/components/ui';
import { isPdf } from '@/lib/data/media/attachments';
import type { MediaItem } from '@/lib/data/media/records';
import { useContent } from '@/lib/data/media/useContent';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  item: MediaItem;
  size: number;
  /** Says whose file it is, where nothing beside it does. */ named?: boolean;
};

/** A small square that shows a photo, or stands for a document. What is around it says to screen readers what it is. */
export function Thumb({ item, size, named = false }: Props) {
  const { c } = useTheme();
  return (
    <View
      style={{
        width: size,
        height: size,
        alignItems: 'center',
        justifyContent: 'center',
        padding: isPdf(item) ? 4 : 0,
        borderRadius: size > 60 ? 12 : 10,
        overflow: 'hidden',
        backgroundColor: c.surface2,
      }}
    >
      {isPdf(item) ? (
        <>
          <Ico name="document-text" size={named ? 28 : 22} color={c.danger} />
          {named && (
            <T size={11} numberOfLines={2} style={{ textAlign: 'center' }}>
              {item.name || 'PDF'}
            </T>
          )}
        </>
      ) : (
        <Photo item={item} size={size} />
      )}
    </View>
  );
}

function Photo({ item, size }: { item: MediaItem; size: number }) {
  const { c } = useTheme();
  const content = useContent(item);
  if (content === undefined) return <Bone w={size} h={size} />;
  if (content === null) return <Ico name="cloud-offline-outline" size={22} color={c.muted} />;
  // Without "resize" a phone keeps the whole photo in memory for a square of a few millimetres.
  return <Image source={{ uri: content }} resizeMethod="resize" style={{ width: size, height: size }} />;
}
