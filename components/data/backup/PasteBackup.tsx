import { useState } from 'react';

import { Button, Field } from '@/components/ui';

/** For a backup that came as a message. */
export function PasteBackup({ read }: { read: (text: string) => void }) {
  const [text, setText] = useState('');
  return (
    <>
      <Field
        label="Ou cole o conteúdo do backup"
        placeholder='{"app":"velmora", ...}'
        multiline
        autoCapitalize="none"
        autoCorrect={false}
        value={text}
        onChangeText={setText}
        // The whole business in one line would fill the screen many times over.
        style={{ maxHeight: 160 }}
      />
      <Button
        variant="secondary"
        icon="clipboard-outline"
        label="Ler backup colado"
        disabled={text.trim() === ''}
        onPress={() => read(text)}
      />
    </>
  );
}
