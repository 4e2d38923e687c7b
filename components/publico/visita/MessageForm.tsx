/*
 * Draws the card in which a client may add a note before asking for another time or cancelling. It
 * keeps no state: the text comes in as `message`, each edit goes out through `onChange`, and the
 * sending and going back belong to the parent.
 */
import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import type { ClientAnswer } from '@/lib/publico/answers';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';

/** The answers that may come with a message. */
export type MessageAnswer = Exclude<ClientAnswer, 'confirmado'>;

type Props = {
  answer: MessageAnswer;
  message: string;
  onChange: (message: string) => void;
  /**
   * Turns only the send button to its loading look.
   */
  busy: boolean;
  onSend: () => void;
  onBack: () => void;
};

/**
 * Must have a key for each `MessageAnswer`, since the form looks its texts up by `answer` with no
 * fallback. `as const` keeps each `variant` a literal instead of widening it to `string`.
 */
const TEXTS = {
  remarcar: {
    title: 'Quer sugerir outro dia ou horário?',
    placeholder: 'Ex.: pode ser sexta à tarde?',
    send: 'Enviar pedido',
    variant: 'primary',
  },
  cancelado: {
    title: 'Quer deixar um recado?',
    placeholder: 'Ex.: surgiu um imprevisto',
    send: 'Confirmar cancelamento',
    variant: 'danger',
  },
} as const;

export function MessageForm({ answer, message, onChange, busy, onSend, onBack }: Props) {
  const { title, placeholder, send, variant } = TEXTS[answer];
  return (
    <Card>
      <T size={18} weight="800" heading={2}>
        {title}
      </T>
      <Field
        label="Mensagem (opcional)"
        value={message}
        onChangeText={onChange}
        placeholder={placeholder}
        multiline
        maxLength={300}
      />
      <Button variant={variant} label={send} loading={busy} onPress={onSend} />
      <Button variant="ghost" label="Voltar" onPress={onBack} />
    </Card>
  );
}
