import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { ScannerView } from '@/components/loja/scanner/ScannerView';
import { TypedCode } from '@/components/loja/scanner/TypedCode';
import { useHandOver } from '@/components/loja/scanner/useHandOver';

/** Reads one bar code for the screen beneath, by the camera or by hand. */
export default function ScanProduto() {
  const kind = useLocalSearchParams().tipo === 'boleto' ? 'boleto' : 'produto';
  const [typing, setTyping] = useState(false);
  const handOver = useHandOver(kind);

  if (typing) return <TypedCode kind={kind} onCode={handOver} />;
  return <ScannerView kind={kind} onCode={handOver} onType={() => setTyping(true)} />;
}
