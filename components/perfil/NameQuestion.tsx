/*
 * Lets code below it ask for a business name and wait for the answer as a promise. The context
 * hands out `ask`, which opens the sheet and stores the promise's resolver; each way out of the
 * sheet goes through `end`, which closes it and resolves.
 */
import { useCallback, useState, type PropsWithChildren } from 'react';

import { Button, Field, Sheet, T } from '@/components/ui';
import { AskNameContext } from '@/lib/perfil/useBusinessName';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Null when the sheet is closed, an empty string when the question is skipped, otherwise the
 * trimmed name.
 */
type Answer = (name: string | null) => void;

/** Asks for the name of the business where something is about to be made of it. */
export function NameQuestion({ children }: PropsWithChildren) {
  const [asked, setAsked] = useState<{ answer: Answer } | null>(null);
  // The resolver sits inside an object because a bare function given to a state setter would be
  // called as an updater.
  const ask = useCallback(() => new Promise<string | null>((answer) => setAsked({ answer })), []);
  const end: Answer = (name) => {
    setAsked(null);
    asked?.answer(name);
  };
  return (
    <AskNameContext value={ask}>
      {children}
      <Sheet visible={asked !== null} title="Como seus clientes conhecem você?" onClose={() => end(null)}>
        <Name onEnd={end} />
      </Sheet>
    </AskNameContext>
  );
}

function Name({ onEnd }: { onEnd: Answer }) {
  const { sp } = useTheme();
  const [name, setName] = useState('');
  // A name of spaces alone counts as empty: the button stays disabled and submitting does nothing.
  const typed = name.trim();
  return (
    <>
      <T tone="muted" style={{ marginBottom: sp(14) }}>
        O nome aparece para eles e entra no endereço do seu link, que depois não muda.
      </T>
      <Field
        label="Seu nome ou o do seu negócio"
        placeholder="Ex.: Joana"
        value={name}
        onChangeText={setName}
        onSubmitEditing={() => typed && onEnd(typed)}
        autoFocus
        autoCapitalize="words"
        maxLength={80}
      />
      <Button label="Continuar" disabled={!typed} onPress={() => onEnd(typed)} />
      <Button variant="ghost" label="Pular" onPress={() => onEnd('')} />
    </>
  );
}
