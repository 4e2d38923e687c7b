import { useRouter } from 'expo-router';
import { useRef } from 'react';

import { backOr } from '@/components/home/backOr';
import { CameraQuestion } from '@/components/loja/scanner/CameraQuestion';
import { ScannerView } from '@/components/loja/scanner/ScannerView';
import { Screen, T } from '@/components/ui';
import { emitReceiptScan } from '@/lib/loja/scanBus';
import { success } from '@/native/haptics';
import { useCameraAccess } from '@/native/scanner';

/** Reads the QR code of a receipt for the expense beneath, or goes on to a new one with what it says. */
export default function Scanner() {
  const { back, replace } = useRouter();
  const { granted, ask } = useCameraAccess();
  const done = useRef(false);
  const type = () => backOr('/despesa/nova');
  const read = (nfe: string) => {
    // The camera sees the code many times.
    if (done.current) return;
    done.current = true;
    success();
    if (emitReceiptScan(nfe)) back();
    else replace({ pathname: '/despesa/nova', params: { nfe } });
  };

  if (granted) return <ScannerView kind="nota" onCode={read} onType={type} />;
  return (
    <Screen title="Ler QR da nota" back>
      {granted === null ? (
        <T tone="muted">Carregando câmera…</T>
      ) : (
        <CameraQuestion
          ask={ask}
          reason="ler o QR code da nota fiscal"
          typing="Digitar manualmente"
          onType={type}
        />
      )}
    </Screen>
  );
}
