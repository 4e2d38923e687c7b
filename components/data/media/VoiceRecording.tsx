/*
 * Records a voice note and stores it for its owner. While idle it shows one button; while
 * recording or saving it shows the elapsed time with buttons to cancel and save. Saving stops the
 * recorder, checks the length and the size, stores the note and tells the outcome in a toast.
 * Reaching the longest duration saves by the same path as the button.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { Button, Row, T } from '@/components/ui';
import { fmtDuration, MAX_ATTACHMENT_BYTES, MAX_VOICE_MS } from '@/lib/data/media/attachments';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import type { MediaOwner } from '@/lib/data/media/records';
import { useVoiceRecorder } from '@/lib/data/media/useVoiceRecorder';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * In milliseconds: a note of 599 is refused and one of 600 is kept.
 */
const SHORTEST = 600;

/** The button that records a note, and what it becomes meanwhile. */
export function VoiceRecording({ owner, isFirst }: { owner: MediaOwner; isFirst: boolean }) {
  const { c } = useTheme();
  const { show } = useToast();
  const { recording, elapsed, start, stop, cancel } = useVoiceRecorder();
  const { saving, save } = useSaving(owner, stop);

  const begin = async () => {
    try {
      // A falsy result is taken as a refused permission, while a throw gets the more general
      // message below.
      if (!(await start())) show('Permita o uso do microfone para gravar a nota de voz.');
    } catch {
      show('Não foi possível usar o microfone.');
    }
  };
  // Lets the effect call the newest save without depending on it; save is a new function on each
  // render and would run the effect again each time.
  const end = useEffectEvent(save);
  // Stays true while elapsed goes on changing, so the effect saves once when the limit is reached
  // and not at each tick.
  const isFull = recording && elapsed >= MAX_VOICE_MS;
  useEffect(() => {
    if (isFull) void end();
  }, [isFull]);

  // Saving counts too, because the recorder may have stopped while the note is still being stored.
  if (!recording && !saving) {
    return (
      <>
        {isFirst && (
          <T size={14} tone="muted">
            Grave um lembrete falado: preferências, cuidados, o que combinou. Fica privado no aparelho e na
            sua conta.
          </T>
        )}
        <Button
          small
          variant="secondary"
          icon="mic"
          label="Gravar nota de voz"
          onPress={() => void begin()}
        />
      </>
    );
  }
  return (
    <View style={{ gap: 10 }}>
      <Row>
        <View style={{ width: 12, height: 12, borderRadius: 6, backgroundColor: c.danger }} />
        <T weight="700" accessibilityLiveRegion="polite">
          {`Gravando ${fmtDuration(elapsed)} / ${fmtDuration(MAX_VOICE_MS)}`}
        </T>
      </Row>
      <Row>
        <Button
          small
          variant="ghost"
          label="Cancelar"
          disabled={saving}
          onPress={cancel}
          style={{ flex: 1 }}
        />
        <Button
          small
          icon="checkmark"
          label="Salvar"
          loading={saving}
          onPress={() => void save()}
          style={{ flex: 1 }}
        />
      </Row>
    </View>
  );
}

function useSaving(owner: MediaOwner, stop: ReturnType<typeof useVoiceRecorder>['stop']) {
  const { addMediaData } = useExtras();
  const { show } = useToast();
  const [saving, setSaving] = useState(false);

  // Gives the words for the toast in each case that does not throw. The recorder is stopped first,
  // since length and size are known only then, so a note refused here has already ended and must
  // be recorded again.
  const keep = async (): Promise<string> => {
    const note = await stop();
    if (!note || note.durationMs < SHORTEST) return 'Gravação muito curta. Segure um pouco mais.';
    if (note.size > MAX_ATTACHMENT_BYTES) return 'Áudio maior que 10 MB. Grave uma nota mais curta.';
    await addMediaData({
      ...owner,
      ...note,
      kind: 'audio',
      name: `Nota de voz ${fmtDuration(note.durationMs)}`,
    });
    return 'Nota de voz salva.';
  };
  const save = async () => {
    // The limit can be reached just as the person presses save; once the state is set, a further
    // call does nothing.
    if (saving) return;
    setSaving(true);
    // The catch turns a failure into words, so the line that ends saving is still reached.
    show(await keep().catch(() => 'Não foi possível salvar a nota de voz.'));
    setSaving(false);
  };
  return { saving, save };
}
