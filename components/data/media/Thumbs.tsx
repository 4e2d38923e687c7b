/*
 * Shows attachments as a horizontal strip of thumbnails, each with a badge for its kind, and hands
 * the index of the pressed one to the caller. A thumbnail reads its content once it is mounted, so
 * the limits on how many are rendered also limit the reading.
 */
import { FlatList, View } from 'react-native';

import { Press, T } from '@/components/ui';
import { isPdf } from '@/lib/data/media/attachments';
import { KIND_LABEL, type MediaItem } from '@/lib/data/media/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Thumb } from './Thumb';

type Props = {
  list: MediaItem[];
  onOpen: (index: number) => void;
  size?: number;
};

/** A row of attachments, of which only those near the visible part are read. */
export function Thumbs({ list, onOpen, size = 84 }: Props) {
  const { fs, sp } = useTheme();
  // A windowSize of 3 is measured in visible lengths: the part on screen and about one more on
  // either side.
  return (
    <FlatList
      horizontal
      data={list}
      keyExtractor={({ id }) => id}
      initialNumToRender={5}
      windowSize={3}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={{ gap: 8, padding: 3 }}
      style={{ flexGrow: 0, marginVertical: sp(8) }}
      renderItem={({ item, index }) => (
        <Press label={spoken(item)} onPress={() => onOpen(index)}>
          <Thumb named item={item} size={fs(size)} />
          <KindBadge kind={item.kind} />
        </Press>
      )}
    />
  );
}

/**
 * The thumbnail has no label of its own, so the press around it names it; a PDF without a name
 * goes by its kind.
 */
const spoken = (item: MediaItem): string =>
  isPdf(item) ? `Abrir PDF ${item.name || KIND_LABEL[item.kind]}` : `Abrir foto ${KIND_LABEL[item.kind]}`;

/**
 * Lies over the thumbnail with fixed colours, so that it can be read on any photo in either theme.
 */
function KindBadge({ kind }: Pick<MediaItem, 'kind'>) {
  return (
    <View
      style={{
        position: 'absolute',
        left: 4,
        bottom: 4,
        paddingHorizontal: 6,
        borderRadius: 6,
        backgroundColor: 'rgba(0, 0, 0, 0.66)',
      }}
    >
      <T size={10} weight="700" style={{ color: '#FFFFFF' }}>
        {KIND_LABEL[kind]}
      </T>
    </View>
  );
}
