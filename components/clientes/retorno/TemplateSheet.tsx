/*
 * Edits a message as a draft, from a preset or by hand, with a preview that follows each change.
 * The draft is kept here and reaches the caller only through Salvar. Closing, restoring and saving
 * all drop it, so the next opening starts from the saved text.
 */
import { useState } from 'react';

import { Button, Card, Chip, ChipBar, Field, Row, Sheet, T } from '@/components/ui';
import type { ExpectedClient } from '@/lib/clientes/returnInfo';
import { firstName } from '@/lib/format/names';
import { RETURN_PRESETS } from '@/lib/perfil/inviteTexts';

type Props = {
  visible: boolean;
  onClose: () => void;
  saved: string;
  /** Who reads the preview, when it is one of the clients. */
  sample?: ExpectedClient;
  preview: (text: string) => string;
  onSave: (text: string) => void;
  onRestore: () => void;
};

/** Edits the text of the invitation to come back. */
export function TemplateSheet({ visible, onClose, saved, preview, sample, onSave, onRestore }: Props) {
  // Null means nothing typed yet, which is not the same as an emptied field: ?? lets '' stand,
  // where || would bring the saved text back while the user is clearing it.
  const [typed, setText] = useState<string | null>(null);
  const text = typed ?? saved;
  /** What was typed goes with whatever ends it. */
  const end = (how: () => void) => () => {
    how();
    setText(null);
  };
  // Blank text is never saved: spaces alone trim to nothing and the saved text is passed instead.
  // A preset is marked by exact match, so changing one letter unmarks it.
  return (
    <Sheet
      visible={visible}
      title="Mensagem do convite"
      onClose={end(onClose)}
      footer={
        <Row gap={10}>
          <Button label="Restaurar" variant="secondary" onPress={end(onRestore)} style={{ flex: 1 }} />
          <Button label="Salvar" onPress={end(() => onSave(text.trim() || saved))} style={{ flex: 1 }} />
        </Row>
      }
    >
      <T size={13} tone="muted" style={{ marginBottom: 12 }}>
        Variáveis: {'{nome} {dias} {servico} {link_agenda} {profissional}'}
      </T>
      <ChipBar>
        {RETURN_PRESETS.map((preset) => (
          <Chip
            key={preset.id}
            label={preset.label}
            selected={text === preset.text}
            onPress={() => setText(preset.text)}
          />
        ))}
      </ChipBar>
      <Field label="Texto (pode editar)" multiline value={text} onChangeText={setText} />
      <T size={14} weight="600" style={{ marginBottom: 6 }}>
        Prévia{sample && ` para ${firstName(sample.client.name)}`}
      </T>
      <Card>
        <T size={15}>{preview(text)}</T>
      </Card>
    </Sheet>
  );
}
