import { useEffect, useEffectEvent, useRef, useState, type Dispatch, type SetStateAction } from 'react';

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
  const latest = useRef(stored);

  useEffect(() => {
    if (value === latest.current) return;
    latest.current = value;
    // When it is tried again, something else may have been typed.
    const write = () => void keys?.write(entries(latest.current)).catch((error) => onUnwritten(write, error));
    write();
  }, [value, keys]);

  return [value, change];
}
