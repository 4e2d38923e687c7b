import { useRouter } from 'expo-router';

import { onBoletoScan, onScan } from '@/lib/loja/scanBus';

export type ScanKind = 'produto' | 'boleto';

/**
 * Gives what opens the scanner; the code that it reads comes to `onCode`. The screen beneath sleeps meanwhile, so
 * `onCode` takes nothing from its last drawing: it looks products up in `current()`, and changes its state by a function.
 */
export function useScanner(onCode: (code: string) => void, kind: ScanKind = 'produto'): () => void {
  const { push } = useRouter();
  return () => {
    const listen = kind === 'boleto' ? onBoletoScan : onScan;
    listen(onCode);
    push(kind === 'boleto' ? '/scan-produto?tipo=boleto' : '/scan-produto');
  };
}
