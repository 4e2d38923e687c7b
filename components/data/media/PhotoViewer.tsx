/*
 * Opens a full-screen overlay on one attachment of a list and lets the person step through the
 * others, share the one shown or delete it. The caller's index only says where to begin; from
 * there the position is kept inside. Each item shown reads its own content and keeps its own
 * error.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button, DeleteButton, ErrorText, IconButton, Row, T } from '@/components/ui';
import { Overlay } from '@/components/ui/Overlay';
import { dayOf, isPdf } from '@/lib/data/media/attachments';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import { fileName, openAttachment } from '@/lib/data/media/openAttachment';
import { KIND_LABEL, type MediaItem } from '@/lib/data/media/records';
import { useContent } from '@/lib/data/media/useContent';
import { ThemeOverride } from '@/lib/theme/ThemeProvider';

import { Content } from './Content';

type Props = {
  list: MediaItem[];
  /** The one to begin with; null while it is closed. */
  index: number | null;
  onClose: () => void;
};

/** Shows attachments over the whole screen, one after the other. */
export function PhotoViewer({ list, index, onClose }: Props) {
  // An index past the end counts as closed: with index 2, a list that shrinks to two items hides
  // the viewer instead of reading a missing item.
  const visible = index !== null && index < list.length;
  return (
    <Overlay visible={visible} onClose={onClose} kind="full" label="Anexo" panelStyle={{ flex: 1 }}>
      {/* Photos are looked at in the dark, whatever the app is like. */}
      <ThemeOverride dark>
        {visible && <Opened key={index} list={list} first={index} onClose={onClose} />}
      </ThemeOverride>
    </Overlay>
  );
}

/**
 * Keyed by the starting index, so opening at another place mounts it anew and position starts from
 * first again.
 */
function Opened({ list, first, onClose }: { list: MediaItem[]; first: number; onClose: () => void }) {
  const { top, bottom } = useSafeAreaInsets();
  const [position, setPosition] = useState(first);
  // The list can shrink while this is open: position 3 with three items left is read as 2, the
  // last one. The list is never empty here, because it is only mounted while index is below its
  // length.
  const item = list[Math.min(position, list.length - 1)]!;
  // Positions start at zero, so position 1 of four reads 2/4; a lone attachment gets no count.
  const count = list.length > 1 ? `  ${position + 1}/${list.length}` : '';
  return (
    <View
      style={{
        flex: 1,
        gap: 12,
        paddingTop: top + 12,
        paddingBottom: bottom + 12,
        paddingHorizontal: 16,
        backgroundColor: '#060607',
      }}
    >
      <Row style={{ flexWrap: 'nowrap' }}>
        <T weight="700" style={{ flex: 1 }}>
          {`${KIND_LABEL[item.kind]} · ${dayOf(item)}${count}`}
        </T>
        <IconButton icon="close" label={isPdf(item) ? 'Fechar documento' : 'Fechar foto'} onPress={onClose} />
      </Row>
      <Shown key={item.id} item={item} onClose={onClose} />
      <Row>
        <Step label="Anterior" disabled={position === 0} onPress={() => setPosition(position - 1)} />
        <Step
          label="Próxima"
          disabled={position >= list.length - 1}
          onPress={() => setPosition(position + 1)}
        />
      </Row>
    </View>
  );
}

/**
 * Keyed by the item's id, so an error from one attachment does not stay on screen when stepping to
 * the next.
 */
function Shown({ item, onClose }: { item: MediaItem; onClose: () => void }) {
  const { removeMedia } = useExtras();
  const content = useContent(item);
  const [error, setError] = useState('');
  // The content is certain to be there, since the button stays disabled until it is a non-empty
  // string.
  const share = () =>
    openAttachment(content!, item.mime, fileName(item)).catch(() =>
      setError('Não foi possível abrir o arquivo.'),
    );
  // Closes at once and does not wait for the removal.
  const remove = () => {
    void removeMedia(item.id);
    onClose();
  };
  return (
    <>
      <Content item={item} content={content} />
      <ErrorText text={error} style={{ marginBottom: 0 }} />
      <Row>
        <Button
          small
          icon={isPdf(item) ? 'open-outline' : 'share-outline'}
          label={isPdf(item) ? 'Abrir / enviar' : 'Compartilhar'}
          disabled={!content}
          onPress={() => void share()}
          style={{ flex: 1 }}
        />
        <DeleteButton small label="Excluir" onPress={remove} style={{ flex: 1 }} />
      </Row>
    </>
  );
}

const Step = (props: { label: string; disabled: boolean; onPress: () => void }) => (
  <Button small variant="secondary" {...props} style={{ flex: 1 }} />
);
