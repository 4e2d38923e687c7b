/*
 * Collects a message, its kind and an optional score, and passes them on by mail, chat or sharing.
 * The fields live in local state and are gathered into one input on each render, together with the
 * profession and the build details. All three buttons work from that same input, so they carry the
 * same content, and they are enabled together. The chat button is there only if a support number
 * is set.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Chip, ChipBar, Field, Panel, Row, T } from '@/components/ui';
import {
  FEEDBACK_KINDS,
  feedbackMailto,
  feedbackText,
  kindOf,
  type FeedbackInput,
  type FeedbackKind,
} from '@/lib/ajuda/feedback';
import { SUPPORT_WHATSAPP } from '@/lib/ajuda/support';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useShareText } from '@/lib/toast/useShareText';
import { build } from '@/native/build';

import { useSupportMail } from './useSupportMail';

/** A message to the people who make the app. It leaves by the person's own mail or chat, nothing is stored. */
export function FeedbackForm() {
  const { sp } = useTheme();
  const { profession } = useProfile().profile;
  // There is always a kind selected, since tapping a chip replaces the kind and never clears it.
  // It also decides the placeholder of the message field.
  const [kind, setKind] = useState<FeedbackKind>('ideia');
  const [text, setText] = useState('');
  // Null means not answered and must stay distinct from 0, which is a real and lowest score.
  // Tapping the selected score again brings back null.
  const [score, setScore] = useState<number | null>(null);
  const mail = useSupportMail();
  const chat = useWhatsApp();
  const share = useShareText();

  // `build` is spread last, so a field of the same name in it would win over those before it.
  const input: FeedbackInput = { kind, text, score, profession, ...build };
  // Spaces around the text do not count: " ab " has two characters and keeps the buttons off,
  // while "abc" turns them on. A score or a kind alone is not enough. The text itself is passed on
  // untrimmed.
  const disabled = text.trim().length < 3;
  return (
    <Panel title="O que você quer contar?">
      <ChipBar>
        {FEEDBACK_KINDS.map(({ id, label }) => (
          <Chip key={id} label={label} selected={id === kind} onPress={() => setKind(id)} />
        ))}
      </ChipBar>
      <Field
        label="Sua mensagem"
        placeholder={kindOf(kind).placeholder}
        hint="Não escreva senhas nem dados dos seus clientes."
        multiline
        numberOfLines={5}
        maxLength={1200}
        value={text}
        onChangeText={setText}
        style={{ minHeight: 132 }}
      />
      <T size={14} weight="600" style={{ marginBottom: 8 }}>
        Você recomendaria o Velmora a um colega? (opcional)
      </T>
      <Row>
        {SCORES.map((value) => (
          <Chip
            key={value}
            label={String(value)}
            accessibilityLabel={`Nota ${value}`}
            selected={value === score}
            onPress={() => setScore(value === score ? null : value)}
          />
        ))}
      </Row>
      <T size={13} tone="muted" style={{ marginTop: 6 }}>
        0 = de jeito nenhum · 10 = com certeza.
      </T>
      <View style={{ marginTop: sp(16), marginBottom: 4, gap: 8 }}>
        <Button
          icon="mail-outline"
          label="Enviar por e-mail"
          disabled={disabled}
          onPress={() => mail(feedbackMailto(input))}
        />
        {SUPPORT_WHATSAPP !== '' && (
          <Button
            variant="secondary"
            icon="whatsapp"
            label="Enviar pelo WhatsApp"
            disabled={disabled}
            onPress={() => chat(SUPPORT_WHATSAPP, feedbackText(input))}
          />
        )}
        <Button
          variant="ghost"
          icon="share-outline"
          label="Compartilhar o texto"
          disabled={disabled}
          onPress={() => share(feedbackText(input), 'Texto copiado.')}
        />
      </View>
    </Panel>
  );
}

/**
 * The eleven scores from 0 to 10. Standing below the component is fine, because it is read only at
 * render, when the module has finished loading.
 */
const SCORES = Array.from({ length: 11 }, (_, score) => score);
