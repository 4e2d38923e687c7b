/*
 * Lists the voice notes of a visit or a client, newest first, with the recorder below. The list
 * comes from the shared media store and is filtered anew on each render. Each note hands its
 * reader to the audio button, so the sound is read only when it is played.
 */
import { View } from 'react-native';

import { Ico, IconButton, T } from '@/components/ui';
import { dayOf, fmtDuration, isAudio } from '@/lib/data/media/attachments';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import type { MediaItem, MediaOwner } from '@/lib/data/media/records';
import { media } from '@/lib/data/media/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { AudioPlay } from './AudioPlay';
import { VoiceRecording } from './VoiceRecording';

type Props = MediaOwner & {
  /** Lists also what was recorded at the client's visits. */
  includeClientAppointments?: boolean;
};

/** What was said about a visit or a client, and the button to say more. */
export function VoiceNotes({ includeClientAppointments = false, ...owner }: Props) {
  // A note belongs here if its owner matches or, when asked for, if it comes from a visit of the
  // same client. Without the check on clientId, an owner with no client would match each visit
  // note that has none either, as undefined equals undefined. The filter makes a new array, so
  // sorting leaves the store's own order alone.
  const notes = media
    .use()
    .items.filter(
      (item) =>
        isAudio(item) &&
        (item.ownerId === owner.ownerId ||
          (includeClientAppointments &&
            item.ownerType === 'appointment' &&
            !!owner.clientId &&
            item.clientId === owner.clientId)),
    )
    .sort((a, b) => b.createdAt - a.createdAt);
  return (
    <View style={{ gap: 12 }}>
      {notes.map((note) => (
        <Note
          key={note.id}
          note={note}
          fromVisit={owner.ownerType === 'client' && note.ownerType === 'appointment'}
        />
      ))}
      <VoiceRecording owner={owner} isFirst={notes.length === 0} />
    </View>
  );
}

/**
 * fromVisit is set only in a client's list, where visit notes stand among the client's own and
 * need telling apart.
 */
function Note({ note, fromVisit }: { note: MediaItem; fromVisit: boolean }) {
  const { c, fs } = useTheme();
  const { readMedia, removeMedia } = useExtras();
  const { show } = useToast();
  // Where fromVisit is false the last part is false too, and the filter below drops it.
  const about = [dayOf(note), fmtDuration(note.durationMs), fromVisit && 'do atendimento'];
  return (
    <View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Ico name="mic" size={fs(16)} color={c.muted} />
        <T size={13} tone="muted" style={{ flex: 1 }}>
          {about.filter(Boolean).join(' · ')}
        </T>
        <IconButton
          icon="trash-outline"
          label="Excluir nota de voz"
          onPress={() => void removeMedia(note.id)}
        />
      </View>
      <AudioPlay
        load={() => readMedia(note)}
        label="nota de voz"
        durationMs={note.durationMs}
        onFailure={() => show('Esta nota ainda não está neste aparelho. Ouça com internet.')}
      />
    </View>
  );
}
