/*
 * Reads a typed or spoken sentence as a command and shows what came of it. Speech and keyboard
 * write to the same text, so both take the same path through the parser. A sentence that is a
 * known command goes to the confirmation; an unknown one is handed to the assistant, which can put
 * another text in the field.
 */
import { useDeferredValue, useState } from 'react';
import { View } from 'react-native';

import { Field } from '@/components/ui';
import { parseVoice } from '@/lib/assistant/voz/parseVoice';
import { useSpeech } from '@/lib/assistant/voz/useSpeech';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { timeOf } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { SpeakButton, SpeechNews } from './SpeakButton';
import { VoiceConfirmation } from './VoiceConfirmation';
import { VoiceReply } from './VoiceReply';

/** A command is read anew at each letter, and when another client is saved. */
export function VoiceCommands() {
  const { clients } = useData();
  const { isLocked } = useAreaLock();
  const { profile } = useProfile();
  const { hours } = bookingOf(profile);
  const today = useToday();
  const [text, setText] = useState('');
  // A letter shows at once, also while the names of thousands of clients are read for the first time.
  const command = useDeferredValue(text);
  const speech = useSpeech(setText);
  // While the area servicos is locked the parser gets no clients, so a sentence can't bring up
  // their names or records. The deferred command goes in here, not the text of the field, so for a
  // moment the reading may lag behind what is typed.
  const understood = parseVoice(
    command,
    isLocked('servicos') ? [] : clients,
    today,
    hours,
    timeOf(new Date()),
    profile.services,
  );
  return (
    <>
      <View style={{ gap: 8, marginBottom: 16 }}>
        <SpeakButton speech={speech} />
        <SpeechNews speech={speech} hint="Digite o comando — funciona igual." />
      </View>
      <Field
        label="Ou digite o comando"
        placeholder="agendar Otávio sexta às 9"
        autoCapitalize="none"
        value={text}
        onChangeText={setText}
      />
      {command.trim() !== '' &&
        (understood.kind === 'desconhecido' ? (
          <VoiceReply command={understood} ask={setText} />
        ) : (
          <VoiceConfirmation command={understood} />
        ))}
    </>
  );
}
