import { useState } from 'react';

import { Button, Row, T } from '@/components/ui';
import { isDocument } from '@/lib/data/media/attachments';
import type { AttachmentSource } from '@/lib/data/media/pick';
import { KIND_LABEL, type MediaKind, type MediaOwner } from '@/lib/data/media/records';
import { media } from '@/lib/data/media/stores';

import { PhotoViewer } from './PhotoViewer';
import { SourceChoice } from './SourceChoice';
import { Thumbs } from './Thumbs';

type Props = MediaOwner & {
  kinds?: MediaKind[];
  /** Whether files may be attached beside what the camera and the gallery give. */
  files?: boolean;
  /** Shown while there is nothing. */
  hint?: string;
  /** What is offered for a kind, the usual one first. */
  sourcesFor?: (kind: MediaKind) => AttachmentSource[];
  /** Leaves the buttons, for a place with a list of its own. */
  hideList?: boolean;
};

const HINT =
  'Anexe fotos e PDFs (antes e depois, nota, recibo, contrato). Ficam no aparelho e na sua conta, de forma privada.';

/** What is attached to a record, and the buttons to attach more. */
export function PhotoSection({
  kinds = ['antes', 'depois'],
  files = true,
  hint = HINT,
  sourcesFor = (kind) => usualSources(kind, files),
  hideList = false,
  ...owner
}: Props) {
  const { items } = media.use();
  const [adding, setAdding] = useState<MediaKind | null>(null);
  const [open, setOpen] = useState<number | null>(null);
  const list = hideList
    ? []
    : items.filter(({ ownerId, kind }) => ownerId === owner.ownerId && kinds.includes(kind));
  return (
    <>
      {list.length > 0 ? (
        <Thumbs list={list} onOpen={setOpen} />
      ) : (
        !hideList && (
          <T size={14} tone="muted" style={{ marginBottom: 10 }}>
            {hint}
          </T>
        )
      )}
      {adding ? (
        <SourceChoice
          owner={owner}
          kind={adding}
          sources={sourcesFor(adding)}
          files={files}
          onClose={() => setAdding(null)}
        />
      ) : (
        <Row>
          {kinds.map((kind) => (
            <Button
              key={kind}
              small
              variant="secondary"
              icon={isDocument(kind) ? 'document-attach-outline' : 'camera-outline'}
              label={`+ ${KIND_LABEL[kind]}`}
              accessibilityLabel={`Adicionar ${isDocument(kind) ? '' : 'foto '}${KIND_LABEL[kind]}`}
              onPress={() => setAdding(kind)}
            />
          ))}
        </Row>
      )}
      <PhotoViewer list={list} index={open} onClose={() => setOpen(null)} />
    </>
  );
}

function usualSources(kind: MediaKind, files: boolean): AttachmentSource[] {
  if (!files) return ['camera', 'library'];
  return isDocument(kind) ? ['file', 'camera', 'library'] : ['camera', 'library', 'file'];
}
