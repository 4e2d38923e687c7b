/*
 * Offers the microphone button and the messages around it, both fed by the same speech state from
 * the caller. Where listening is not available the button gives way to a note, joined with the
 * caller's hint on what to do instead.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import { Button, T } from '@/components/ui';
import type { SpeechInput } from '@/lib/assistant/voz/useSpeech';

type Props = { speech: SpeechInput; style?: StyleProp<ViewStyle> };

/** Not there where the device can't listen. */
export function SpeakButton({ speech: { available, listening, start }, style }: Props) {
  // The button is also disabled while it listens, so a second tap can't start again over a running
  // recording.
  if (!available) return null;
  return (
    <Button
      icon="mic-outline"
      label={listening ? 'Ouvindo… fale agora' : 'Falar'}
      disabled={listening}
      onPress={start}
      style={style}
    />
  );
}

/** That the device can't listen, or what went wrong when it did. */
export function SpeechNews({
  speech: { available, note, err },
  hint,
}: Pick<Props, 'speech'> & { hint: string }) {
  return (
    <>
      {!available && (
        <T size={14} tone="muted">
          {`${note} ${hint}`}
        </T>
      )}
      {err !== '' && (
        <T size={14} tone="warn" accessibilityLiveRegion="polite">
          {err}
        </T>
      )}
    </>
  );
}
