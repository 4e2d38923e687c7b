import { useState } from 'react';

import { Button, Card, Chip, ChipBar, Field, Row, Sheet, T } from '@/components/ui';
import type { ExpectedClient } from '@/lib/clientes/returnInfo';
import { firstName } from '@/lib/format/names';
import { RETURN_PRESETS } from '@/lib/perfil/inviteTexts';

type Props = TextProps & { visible: boolean; onClose: () => void };

type TextProps = {
  saved: string;
  /** Who reads the preview, when it is one of the clients. */
  sample?: ExpectedClient;
  preview: (text: string) => string;
  onSave: (text: string) => void;
  onRestore: () => void;
};

/** Edits the text of the invitation to come back. */
export function TemplateSheet({ visible, onClose, ...text }: Props) {
  return (
    <Sheet visible={visible} title="Mensagem do convite" onClose={onClose}>
      {visible && <TemplateText key={text.saved} {...text} />}
    </Sheet>
  );
}

function TemplateText({ saved, preview, sample, onSave, onRestore }: TextProps) {
  const [text, setText] = useState(saved);
  return (
    <>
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
      <Row gap={10}>
        <Button label="Restaurar" variant="secondary" onPress={onRestore} style={{ flex: 1 }} />
        <Button label="Salvar" onPress={() => onSave(text.trim() || saved)} style={{ flex: 1 }} />
      </Row>
    </>
  );
}
