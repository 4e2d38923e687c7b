/*
 * Puts the voice commands on a screen of their own, with an example phrase as subtitle.
 */
import { VoiceCommands } from '@/components/assistant/VoiceCommands';
import { EXAMPLE } from '@/components/assistant/VoiceConfirmation';
import { Screen } from '@/components/ui';

export default function Voz() {
  return (
    <Screen title="Comando de voz" subtitle={`Ex.: ${EXAMPLE}`} back>
      <VoiceCommands />
    </Screen>
  );
}
