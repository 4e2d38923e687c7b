/*
 * Takes the client's name and message for the answer chosen, and offers to send them or go back.
 * The form keeps no text of its own: `words` comes from the parent, and each keystroke hands back
 * a whole new object with one field replaced. Beyond the maximum lengths it checks nothing; a
 * refusal arrives as `state.error`.
 */
import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import type { QuoteAnswer, QuoteState } from '@/lib/publico/useQuote';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { ErrorLine } from '../frame/ErrorLine';
import { useIntoView } from '../frame/useIntoView';

/**
 * Wording and look by answer. Both entries have the same fields, with `icon` undefined for a
 * refusal, so the form can take them apart without asking which one it got; `as const` keeps
 * variants and icons as literal types.
 */
const TEXTS = {
  aceito: {
    title: 'Confirmar o aceite',
    placeholder: 'Ex.: pode ser no sábado de manhã?',
    send: 'Aceitar orçamento',
    variant: 'primary',
    icon: 'check',
  },
  recusado: {
    title: 'Quer dizer o motivo?',
    placeholder: 'Ex.: fechei com outra data',
    send: 'Recusar orçamento',
    variant: 'danger',
    icon: undefined,
  },
} as const;

interface Words {
  name: string;
  message: string;
}

type Props = {
  answer: QuoteAnswer;
  words: Words;
  onChange: (words: Words) => void;
  state: Pick<QuoteState, 'busy' | 'error'>;
  onSend: () => void;
  onBack: () => void;
};

export function AnswerForm({ answer, words, onChange, state, onSend, onBack }: Props) {
  const { title, placeholder, send, variant, icon } = TEXTS[answer];
  // Runs as the form appears in place of the buttons. No `reason` is passed, so typing does not
  // scroll the page again.
  const view = useIntoView('nearest');
  return (
    <View ref={view}>
      <Card>
        <T size={18} weight="800" heading={2}>
          {title}
        </T>
        {answer === 'aceito' && (
          <Field
            label="Seu nome"
            value={words.name}
            onChangeText={(name) => onChange({ ...words, name })}
            autoCapitalize="words"
            autoComplete="name"
            maxLength={80}
          />
        )}
        <Field
          label="Mensagem (opcional)"
          value={words.message}
          onChangeText={(message) => onChange({ ...words, message })}
          placeholder={placeholder}
          multiline
          maxLength={300}
        />
        {state.error && <ErrorLine text={state.error} />}
        <Button variant={variant} icon={icon} label={send} loading={state.busy} onPress={onSend} />
        <Button variant="ghost" label="Voltar" onPress={onBack} />
      </Card>
    </View>
  );
}
