import { useRef } from 'react';

import { backOr } from '@/components/home/backOr';
import type { ScanKind } from '@/components/loja/useScanner';
import { emitBoletoScan, emitScan } from '@/lib/loja/scanBus';
import { success } from '@/native/haptics';

/** Takes a code back to the screen that asked for it. The camera sees it many times; only the first one counts. */
export function useHandOver(kind: ScanKind): (code: string) => void {
  const done = useRef(false);
  return (code) => {
    if (done.current) return;
    done.current = true;
    success();
    // Before the code: it may open a page, which would be the one to leave otherwise.
    backOr('/produtos');
    (kind === 'boleto' ? emitBoletoScan : emitScan)(code.trim());
  };
}
