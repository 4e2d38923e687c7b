import { useState } from 'react';

import { Button, Field, Row, Sheet, T } from '@/components/ui';
import { openWhatsApp } from '@/lib/perfil/whatsapp';
import { useToast } from '@/lib/toast/useToast';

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
      {req && <Message req={req} onClose={onClose} />}
    </Sheet>
  );
}

function Message({ req, onClose }: { req: MessageRequest; onClose: () => void }) {
  const toast = useToast();
  const [{ of, text }, setEdited] = useState({ of: req, text: req.text });
  // Another request in the open sheet brings its own text.
  if (of !== req) setEdited({ of: req, text: req.text });

  const send = () => {
    openWhatsApp(req.phone, text).catch(() => toast.show('Não foi possível abrir o WhatsApp.'));
    req.onSent?.(text);
    onClose();
  };

  return (
    <>
      <T tone="muted" style={{ marginBottom: 12 }}>{`Para ${req.name} · ${req.phone}`}</T>
      <Field
        label="Mensagem (pode editar)"
        value={text}
        onChangeText={(value) => setEdited({ of: req, text: value })}
        multiline
      />
      <Row gap={10}>
        <Button label="Cancelar" variant="secondary" onPress={onClose} style={{ flexGrow: 1 }} />
        <Button label="Abrir WhatsApp" onPress={send} style={{ flexGrow: 1 }} />
      </Row>
    </>
  );
}
