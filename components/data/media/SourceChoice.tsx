/*
 * Offers the given sources as buttons for one kind of attachment. A choice starts adding with the
 * owner, the kind and the source put together, then closes the panel; cancelling only closes it.
 */
import { View } from 'react-native';

import { Button, Row, T } from '@/components/ui';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import type { AttachmentSource } from '@/lib/data/media/pick';
import { KIND_LABEL, type MediaKind, type MediaOwner } from '@/lib/data/media/records';

/**
 * Each entry is spread into a Button, so its keys must be names of that component's props, and a
 * new source needs an entry here.
 */
const SOURCES = {
  camera: { label: 'Câmera', icon: 'camera-outline' },
  library: { label: 'Galeria', icon: 'images-outline' },
  file: { label: 'Arquivo / PDF', icon: 'document-attach-outline' },
} as const;

type Props = {
  owner: MediaOwner;
  kind: MediaKind;
  sources: AttachmentSource[];
  /**
   * Decides only whether the note on PDFs and size is shown; the buttons follow sources, whose
   * first entry is the highlighted one.
   */
  files: boolean;
  onClose: () => void;
};

/** Where the attachment comes from. */
export function SourceChoice({ owner, kind, sources, files, onClose }: Props) {
  const { addPhoto } = useExtras();
  const choose = (source: AttachmentSource) => {
    // Not awaited, so the panel is gone while the adding still runs.
    void addPhoto({ ...owner, kind, source });
    onClose();
  };
  return (
    <View style={{ gap: 10 }}>
      <T weight="700">{`Anexar “${KIND_LABEL[kind]}”`}</T>
      <Row>
        {sources.map((source, place) => (
          <Button
            key={source}
            small
            variant={place === 0 ? 'primary' : 'secondary'}
            {...SOURCES[source]}
            onPress={() => choose(source)}
          />
        ))}
        <Button small variant="ghost" label="Cancelar" onPress={onClose} />
      </Row>
      {files && (
        <T size={13} tone="muted">
          PDF ou imagem de até 10 MB. As fotos são comprimidas.
        </T>
      )}
    </View>
  );
}
