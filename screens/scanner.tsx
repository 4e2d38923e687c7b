import { useRouter } from 'expo-router';
import { useRef } from 'react';

import { backOr } from '@/components/home/backOr';
import { ScannerView } from '@/components/loja/scanner/ScannerView';
import { emitReceiptScan } from '@/lib/loja/scanBus';
import { success } from '@/native/haptics';

/** Reads the QR code of a receipt for the expense beneath, or goes on to a new one with what it says. */
export default function Scanner() {
  const { back, replace } = useRouter();
  const done = useRef(false);
  const read = (nfe: string) => {
    // The camera sees the code many times.
    if (done.current) return;
    done.current = true;
    success();
    if (emitReceiptScan(nfe)) back();
    else replace({ pathname: '/despesa/nova', params: { nfe } });
  };

  return <ScannerView kind="nota" onCode={read} onType={() => backOr('/despesa/nova')} />;
}
