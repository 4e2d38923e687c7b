import { useState } from 'react';

import { clearFails } from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { checkPin } from '@/lib/conta/bloqueio/pin';
import type { WorkArea } from '@/lib/theme/areas';
import { success } from '@/native/haptics';

import { useWrongPins } from './useWrongPins';

/** The digits typed at the gate of an area, and what becomes of them. */
export function usePinEntry(area: WorkArea) {
  const { state, save, markUnlocked } = useAreaLock();
  const { waits, notice, count } = useWrongPins();
  const [typed, setTyped] = useState('');
  const [error, setError] = useState('');
  const entry = state.areas[area];
  const known = entry?.mode === 'pin' ? entry.len : undefined;
  const length = known ?? 6;

  const judge = (pin: string) => {
    const isRight = checkPin(entry, pin);
    if (!isRight && pin.length < length) return;
    setTyped('');
    if (!isRight) {
      count();
      return setError('PIN incorreto.');
    }
    success();
    void save(clearFails(state));
    markUnlocked(area);
  };
  const type = (pin: string) => {
    setTyped(pin);
    setError('');
    // Each check takes a moment, so a PIN of known length is checked once. The last dot is drawn first.
    if (pin.length >= (known ?? 4) && pin.length > typed.length) setTimeout(() => judge(pin));
  };
  return { length, typed, type, waits, notice, error };
}
