import { useIsFocused, useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { emitScan, onBoletoScan, onScan } from '@/lib/loja/scanBus';
import { onTypedCode } from '@/lib/loja/typedCodes';

export type ScanKind = 'produto' | 'boleto';

/**
 * Gives what opens the scanner; the code that it reads comes to `onCode`. The screen beneath sleeps meanwhile, so
 * `onCode` takes nothing from its last drawing: it looks products up in `current()`, and changes its state by a function.
 * While the screen is in front, `onCode` also gets the codes of products that a reader types.
 */
export function useScanner(onCode: (code: string) => void, kind: ScanKind = 'produto'): () => void {
  const { push } = useRouter();
  const listen = kind === 'boleto' ? onBoletoScan : onScan;
  const take = useEffectEvent(onCode);
  const hearsReader = useIsFocused() && kind === 'produto';
  useEffect(() => {
    if (!hearsReader) return;
    onScan((code) => take(code));
    return onTypedCode(emitScan);
  }, [hearsReader]);
  return () => {
    listen(onCode);
    push(kind === 'boleto' ? '/scan-produto?tipo=boleto' : '/scan-produto');
  };
}
