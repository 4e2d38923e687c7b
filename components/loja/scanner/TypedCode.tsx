/*
 * Takes a code from the keyboard and hands it on, by the button or by Enter.
 */
import { useState } from 'react';

import type { ScanKind } from '@/components/loja/useScanner';
import { Button, Field, Screen } from '@/components/ui';

/**
 * `nota` has no entry, as `ScanKind` does not contain it.
 */
const TEXTS: Record<ScanKind, { title: string; label: string }> = {
  produto: { title: 'Código de barras', label: 'Digite ou use um leitor USB/Bluetooth' },
  boleto: { title: 'Código do boleto', label: 'Digite ou cole a linha digitável' },
};

/** A reader on a cable types as a keyboard does, and ends with the Enter key. */
export function TypedCode({ kind, onCode }: { kind: ScanKind; onCode: (code: string) => void }) {
  const { title, label } = TEXTS[kind];
  const [code, setCode] = useState('');
  // Enter gets here even while the button is disabled, so blank text is checked again. The code
  // goes on as typed, with any spaces around it; trimming is left to `onCode`.
  const use = () => {
    if (code.trim()) onCode(code);
  };
  return (
    <Screen title={title} back>
      <Field
        label={label}
        keyboardType="number-pad"
        autoFocus
        value={code}
        onChangeText={setCode}
        onSubmitEditing={use}
      />
      <Button label="Usar código" disabled={!code.trim()} onPress={use} />
    </Screen>
  );
}
