/*
 * Three panels for the media of one client: photos, voice notes and documents. Photos and
 * documents read the shared media store and filter it by client, while PhotoSection and VoiceNotes
 * are told the owner. The store is read through its hook, so the lists follow its changes.
 */
import { useState } from 'react';

import { DocList } from '@/components/data/media/DocList';
import { PhotoSection } from '@/components/data/media/PhotoSection';
import { PhotoViewer } from '@/components/data/media/PhotoViewer';
import { Thumbs } from '@/components/data/media/Thumbs';
import { VoiceNotes } from '@/components/data/media/VoiceNotes';
import { Panel, T } from '@/components/ui';
import { isAudio, isDocument, isPdf } from '@/lib/data/media/attachments';
import { media } from '@/lib/data/media/stores';
import type { Client } from '@/lib/data/records';

/**
 * For the client's own media, owner and client are the same id. `as const` keeps 'client' a
 * literal type instead of any string.
 */
const ownerOf = ({ id }: Client) => ({ ownerType: 'client', ownerId: id, clientId: id }) as const;

/** Their own photos, and those of their visits. */
export function ClientPhotos({ client }: { client: Client }) {
  // Place of the open photo in `ofVisits`, null when none is open; 0 is the first photo and must
  // not count as closed.
  const [open, setOpen] = useState<number | null>(null);
  // Media of a visit carry the client's id too; `ownerType` tells them from the client's own,
  // which PhotoSection gets by owner below.
  const ofVisits = media
    .use()
    .items.filter(
      (item) => item.clientId === client.id && item.ownerType === 'appointment' && !isAudio(item),
    );
  return (
    <Panel title="Fotos do cliente">
      {ofVisits.length > 0 && (
        <>
          <T size={13} tone="muted">
            Dos atendimentos
          </T>
          <Thumbs list={ofVisits} onOpen={setOpen} />
          <PhotoViewer list={ofVisits} index={open} onClose={() => setOpen(null)} />
        </>
      )}
      <PhotoSection
        {...ownerOf(client)}
        kinds={['antes', 'depois', 'foto']}
        files={false}
        hint="Fotos do cliente e do antes e depois. Ficam no aparelho e na sua conta, de forma privada."
      />
    </Panel>
  );
}

export const ClientVoiceNotes = ({ client }: { client: Client }) => (
  <Panel title="Notas de voz">
    <VoiceNotes {...ownerOf(client)} includeClientAppointments />
  </Panel>
);

export function ClientDocuments({ client }: { client: Client }) {
  // Matched by client whoever the owner is, so documents of visits are listed as well. `filter`
  // has made a new array, so sorting it, the newest first, leaves the store's order alone.
  const documents = media
    .use()
    .items.filter((item) => item.clientId === client.id && (isDocument(item.kind) || isPdf(item)))
    .sort((a, b) => b.createdAt - a.createdAt);
  return (
    <Panel title={`Documentos (${documents.length})`}>
      <DocList
        list={documents}
        empty="Contratos, exames, termos e outros documentos em PDF ou foto ficam guardados aqui."
      />
      <PhotoSection {...ownerOf(client)} kinds={['contrato', 'exame', 'doc']} hideList />
    </Panel>
  );
}
