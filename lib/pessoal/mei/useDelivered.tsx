import { useState } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useUnwritten } from '@/lib/data/documents/useUnwritten';
import { keyValue } from '@/native/keyValue';

import { dasnKey } from './declaration';

/** Whether a year's declaration was marked as delivered, on this device, and what marks it. */
export function useDelivered(year: number): [boolean, (delivered: boolean) => void] {
  const { user } = useAuth();
  const onUnwritten = useUnwritten();
  const key = dasnKey(user?.id, year);
  const [mark, setMark] = useState(() => ({ key, delivered: isMarked(key) }));
  // The year changes while the screen is open on the first of July.
  if (mark.key !== key) setMark({ key, delivered: isMarked(key) });

  const change = (delivered: boolean) =>
    void keyValue.write({ [key]: delivered ? '1' : null }).then(
      () => setMark({ key, delivered }),
      (error) => onUnwritten(() => change(delivered), error),
    );
  return [mark.delivered, change];
}

const isMarked = (key: string): boolean => keyValue.get(key) === '1';
