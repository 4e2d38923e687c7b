/*
 * Asks for the PIN of the servicos area and calls onPassed once checkPin accepts what was typed.
 * The field is checked by itself as soon as it holds as many digits as the PIN has, and again on
 * submit.
 */
import { useState } from 'react';

import { Field } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { checkPin } from '@/lib/conta/bloqueio/pin';
import { digits } from '@/lib/format/search';
import { warn } from '@/native/haptics';

export function ExitPin({ onPassed }: { onPassed: () => void }) {
  const entry = useAreaLock().state.areas.servicos;
  const [pin, setPin] = useState('');
  const [error, setError] = useState('');
  const length = entry?.mode === 'pin' ? entry.len : undefined;

  const isRight = (typed: string): boolean => {
    if (checkPin(entry, typed)) {
      onPassed();
      return true;
    }
    setPin('');
    setError('PIN incorreto.');
    return false;
  };
  const type = (text: string) => {
    const typed = digits(text).slice(0, 6);
    setPin(typed);
    // Must come before the check below: a wrong PIN sets its own error there, and clearing it
    // afterwards would hide the message.
    setError('');
    // With a len of 4 the fourth digit starts the check. Without a known length it never matches,
    // so only submitting checks.
    if (typed.length === length && !isRight(typed)) warn();
  };
  return (
    <Field
      label="Digite o PIN da área Serviços."
      value={pin}
      onChangeText={type}
      onSubmitEditing={() => isRight(pin)}
      error={error}
      secureTextEntry
      autoFocus
      autoComplete="off"
      keyboardType="number-pad"
    />
  );
}
