import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { CameraQuestion } from '@/components/loja/scanner/CameraQuestion';
import { ScannerView } from '@/components/loja/scanner/ScannerView';
import { TypedCode } from '@/components/loja/scanner/TypedCode';
import { useHandOver } from '@/components/loja/scanner/useHandOver';
import { Screen, T } from '@/components/ui';
import { useCameraAccess } from '@/native/scanner';

/** Reads one bar code for the screen beneath, by the camera or by hand. */
export default function ScanProduto() {
  const kind = useLocalSearchParams().tipo === 'boleto' ? 'boleto' : 'produto';
  const { granted, ask } = useCameraAccess();
  const [typing, setTyping] = useState(false);
  const handOver = useHandOver(kind);
  const type = () => setTyping(true);

  if (typing) return <TypedCode kind={kind} onCode={handOver} />;
  if (granted) return <ScannerView kind={kind} onCode={handOver} onType={type} />;
  return (
    <Screen title="Código de barras" back>
      {granted === null ? (
        <T tone="muted">Carregando câmera…</T>
      ) : (
        <CameraQuestion
          ask={ask}
          reason="ler o código de barras dos produtos"
          typing="Digitar o código"
          onType={type}
        />
      )}
    </Screen>
  );
}
