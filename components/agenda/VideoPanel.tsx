/*
 * Keeps the link of a video call on a visit. The visit's own `videoUrl` decides what shows:
 * without one, a form that makes a room or takes a pasted link; with one, the link and the buttons
 * to enter, send, copy or remove it. Both halves write through the same `store`, and neither
 * switches the view itself: that follows from the changed record.
 */
import { useState } from 'react';

import { Button, DeleteButton, Field, Panel, Row, T } from '@/components/ui';
import { jitsiUrl, normalizeVideoUrl, videoProvider } from '@/lib/agenda/atendimento/videoCall';
import type { Appointment, Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { firstName } from '@/lib/format/names';
import { VIDEO_LINE } from '@/lib/perfil/fillTemplate';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { copyText } from '@/native/clipboard';
import { openOutside } from '@/native/links';

/**
 * `null` removes the link. The message is for success, and is shown only after the update went
 * through.
 */
type Store = (videoUrl: string | null, message: string) => void;

/** The video call of a visit: made here, or the link of another service. */
export function VideoPanel({ a, cl }: { a: Appointment; cl?: Client | null }) {
  const { updateAppointment } = useOperations();
  const { show } = useToast();
  // Both handlers go into one `then`, so a failed update shows no success message and leaves no
  // unhandled rejection behind.
  const store: Store = (videoUrl, message) =>
    void updateAppointment(a.id, { videoUrl }).then(
      () => show(message),
      () => undefined, // The failure was told; the form keeps what was typed.
    );
  return (
    <Panel title="Chamada de vídeo">
      {a.videoUrl ? <Call link={a.videoUrl} cl={cl} store={store} /> : <NewCall store={store} />}
    </Panel>
  );
}

function Call({ link, cl, store }: { link: string; cl?: Client | null; store: Store }) {
  const { show } = useToast();
  const chat = useWhatsApp();
  const { sp } = useTheme();
  // The button for this appears only with a phone number, so `cl` is there whenever it can be
  // pressed; the check is still needed for the types. The link follows `VIDEO_LINE` directly, so
  // any space between them has to come from that text.
  const send = () => {
    if (cl) chat(cl.phone, `Olá ${firstName(cl.name)}! ${VIDEO_LINE}${link}`);
  };
  // The toast depends on what `copyText` resolves to: on a falsy result nothing is said here.
  const copy = async () => {
    if (await copyText(link)) show('Link copiado.');
  };
  return (
    <>
      <T
        size={14}
        tone="muted"
      >{`${videoProvider(link)} · o link vai junto na confirmação e no lembrete.`}</T>
      <T weight="700" selectable style={{ marginVertical: sp(10) }}>
        {link}
      </T>
      <Row>
        <Button small icon="videocam-outline" label="Entrar" onPress={() => void openOutside(link)} />
        {cl?.phone && (
          <Button small variant="success" icon="logo-whatsapp" label="Enviar ao cliente" onPress={send} />
        )}
        <Button small variant="secondary" icon="copy-outline" label="Copiar" onPress={() => void copy()} />
        <DeleteButton small label="Remover link" onPress={() => store(null, 'Link da chamada removido.')} />
      </Row>
    </>
  );
}

/** Gives way to `Call` once a link is kept, and its typed text goes with it. */
function NewCall({ store }: { store: Store }) {
  const { sp } = useTheme();
  const [text, setText] = useState('');
  const [error, setError] = useState('');
  // Each change clears the error, so it doesn't linger over a text that is being corrected.
  const type = (typed: string) => {
    setText(typed);
    setError('');
  };
  // The link is checked on the press and not while typing. The button appears only once the text
  // holds more than blanks, so blank input doesn't get this far.
  const save = () => {
    // What gets stored is the normalized link and not the text as typed. A falsy result stores
    // nothing and leaves the text in the field, with the error beside it.
    const link = normalizeVideoUrl(text);
    if (link) store(link, 'Link da chamada salvo.');
    else setError('Link inválido. Cole o endereço completo da chamada.');
  };
  return (
    <>
      <T size={14} tone="muted">
        Atendimento online? Gere uma sala grátis (Jitsi, sem conta nem instalação no computador) ou cole o
        link do Google Meet/Zoom.
      </T>
      <Row style={{ marginVertical: sp(12) }}>
        <Button
          small
          icon="videocam-outline"
          label="Gerar sala de vídeo"
          onPress={() => store(jitsiUrl(), 'Sala de vídeo criada.')}
        />
      </Row>
      <Field
        label="Ou cole o link (Meet, Zoom…)"
        value={text}
        onChangeText={type}
        error={error}
        placeholder="meet.google.com/abc-defg-hij"
        autoCapitalize="none"
        autoCorrect={false}
        inputMode="url"
        // An invitation keeps its lines.
        multiline
        style={{ minHeight: 52 }}
      />
      {text.trim() !== '' && (
        <Row>
          <Button small variant="secondary" icon="checkmark" label="Salvar link" onPress={save} />
        </Row>
      )}
    </>
  );
}
