/*
 * Joins the pad to usePinEntry, which keeps the digits, judges them and opens the area, so nothing
 * is decided here. During a wait its notice takes the place of the prompt and the pad is disabled.
 */
import { Button, ErrorText, T } from '@/components/ui';
import type { WorkArea } from '@/lib/theme/areas';

import { PinPad } from './PinPad';
import { usePinEntry } from './usePinEntry';

type Props = {
  area: WorkArea;
  /** Without it there is no way for those who forgot. */
  onForgotten?: () => void;
};

export function PinEntry({ area, onForgotten }: Props) {
  const { length, typed, type, waits, notice, error } = usePinEntry(area);
  return (
    <>
      <T style={{ textAlign: 'center' }}>{notice ?? 'Digite seu PIN'}</T>
      <PinPad value={typed} onChange={type} max={length} disabled={waits} />
      <ErrorText text={error} style={{ textAlign: 'center' }} />
      {onForgotten && <Button variant="ghost" label="Esqueci o PIN" onPress={onForgotten} />}
    </>
  );
}
