/*
 * Two panels, one for files and one for voice notes, that are both tied to the same visit and its
 * client.
 */
import { PhotoSection } from '@/components/data/media/PhotoSection';
import { VoiceNotes } from '@/components/data/media/VoiceNotes';
import { Panel } from '@/components/ui';
import type { Appointment } from '@/lib/data/records';

/** Pictures, papers and spoken notes of a visit. */
export function VisitMedia({ a: { id, clientId } }: { a: Appointment }) {
  // `as const` keeps ownerType as the literal 'appointment'; otherwise it would widen to string.
  const owner = { ownerType: 'appointment', ownerId: id, clientId } as const;
  return (
    <>
      <Panel title="Anexos · fotos, PDFs e nota">
        <PhotoSection {...owner} kinds={['antes', 'depois', 'nota', 'doc']} />
      </Panel>
      <Panel title="Notas de voz">
        <VoiceNotes {...owner} />
      </Panel>
    </>
  );
}
