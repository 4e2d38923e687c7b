import { startTransition, useState } from 'react';

import { Field } from '@/components/ui';

/** Shows each letter at once; the list, which is slower to draw, follows as soon as it can. */
export function SearchField({ onSearch }: { onSearch: (text: string) => void }) {
  const [text, setText] = useState('');
  const type = (typed: string) => {
    setText(typed);
    startTransition(() => onSearch(typed));
  };
  return (
    <Field
      label="Buscar"
      placeholder="Nome, telefone ou serviço"
      autoCorrect={false}
      value={text}
      onChangeText={type}
    />
  );
}
