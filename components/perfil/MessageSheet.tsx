import { useState } from 'react';

import { Field, SaveButtons, Sheet, T } from '@/components/ui';
import { sentences } from '@/lib/perfil/fill';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';

/** A message to one client, ready to be read before it goes out. */
export interface MessageRequest {
  title: string;
  name: string;
  phone: string;
  text: string;
  /** Gets the text as the person left it. */
  onSent?: (text: string) => void;
}

type Props = { req: MessageRequest | null; onClose: () => void };

export function MessageSheet({ req, onClose }: Props) {
  return (
    <Sheet visible={req !== null} title={req?.title} onClose={onClose}>
      {req && <Message key={`${req.title} ${req.phone}`} req={req} onClose={onClose} />}
    </Sheet>
  );
}

function Message({ req, onClose }: { req: MessageRequest; onClose: () => void }) {
  const chat = useWhatsApp();
  const [{ given, text }, setText] = useState({ given: req.text, text: req.text });
  if (given !== req.text) setText({ given: req.text, text: withNews(text, given, req.text) });

  const send = () => {
    chat(req.phone, text);
    req.onSent?.(text);
    onClose();
  };

  return (
    <>
      <T tone="muted" style={{ marginBottom: 12 }}>{`Para ${req.name}${req.phone && ` · ${req.phone}`}`}</T>
      <Field
        label="Mensagem (pode editar)"
        value={text}
        onChangeText={(typed) => setText({ given, text: typed })}
        multiline
      />
      <SaveButtons icon="whatsapp" label="Abrir WhatsApp" onSave={send} onCancel={onClose} />
    </>
  );
}

/** The request may gain a sentence, such as that with a link, while its text is being changed here. */
function withNews(typed: string, before: string, now: string): string {
  if (typed === before) return now;
  const [known, said] = [before, now].map((text) =>
    text.split('\n').flatMap((line) => sentences(line).map((sentence) => sentence.trim())),
  );
  return [typed, ...said!.filter((sentence) => !known!.includes(sentence))].join('\n');
}
