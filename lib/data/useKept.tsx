import { useEffect, useEffectEvent, useState, type Dispatch, type SetStateAction } from 'react';

import { useAccount } from './account';
import { useUnwritten } from './documents/useUnwritten';

/**
 * State that this device keeps for the account: what no other device has to know. `read` makes it of the stored texts,
 * `entriesOf` gives the texts to store, which are written together.
 */
export function useKept<Value>(
  read: (get: (key: string) => string | null) => Value,
  entriesOf: (value: Value) => Record<string, string>,
): [Value, Dispatch<SetStateAction<Value>>] {
  const keys = useAccount()?.keys;
  const onUnwritten = useEffectEvent(useUnwritten());
  const entries = useEffectEvent(entriesOf);
  const [stored] = useState(() => read((key) => keys?.get(key) ?? null));
  const [value, change] = useState(stored);

  useEffect(() => {
    const write = () => void keys?.write(entries(value)).catch(() => onUnwritten(write));
    if (value !== stored) write();
  }, [value, stored, keys]);

  return [value, change];
}
