import { useState } from 'react';

/**
 * A text field of a screen without "Salvar": what makes sense is kept at once. It shows what was typed as it was typed,
 * until the kept text becomes another by itself. `read` gives what a text means, or null while it means nothing yet.
 */
export function useLiveField(
  kept: string,
  read: (typed: string) => string | null,
  keep: (text: string) => void,
) {
  const [typed, setTyped] = useState({ text: kept, meaning: kept });
  return {
    value: typed.meaning === kept ? typed.text : kept,
    onChangeText(text: string) {
      const meaning = read(text) ?? kept;
      setTyped({ text, meaning });
      if (meaning !== kept) keep(meaning);
    },
  };
}
