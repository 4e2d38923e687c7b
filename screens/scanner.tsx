import { useRouter } from 'expo-router';
import { useRef } from 'react';

import { CameraQuestion } from '@/components/loja/scanner/CameraQuestion';
import { ScannerView } from '@/components/loja/scanner/ScannerView';
import { Screen, T } from '@/components/ui';
import { success } from '@/native/haptics';
import { useCameraAccess } from '@/native/scanner';

/** Reads the QR code of a receipt, and goes on to a new expense with what it says. */
export default function Scanner() {
  const { replace } = useRouter();
  const { granted, ask } = useCameraAccess();
  const done = useRef(false);
  const type = () => replace('/despesa/nova');
  const read = (nfe: string) => {
    // The camera sees the code many times.
    if (done.current) return;
    done.current = true;
    success();
    replace({ pathname: '/despesa/nova', params: { nfe } });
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
