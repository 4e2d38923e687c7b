/*
 * Shows a skeleton until useImport reports ready, then gives SalesImport the file left pending for
 * it, if there is one.
 */
import { useState } from 'react';

import { SalesImport } from '@/components/extrato/vendas/SalesImport';
import { Screen, SkeletonList } from '@/components/ui';
import { useImport } from '@/lib/extrato/useImport';
import { takePendingFile } from '@/lib/home/pending';

export default function ImportarVendas() {
  const { ready } = useImport();
  // Passed uncalled, so React runs it for the initial state only and later renders keep the same
  // file.
  const [received] = useState(takePendingFile);
  // A pending value without bytes counts as no file.
  if (ready) return <SalesImport received={received && 'bytes' in received ? received : null} />;
  return (
    <Screen title="Vendas da maquininha" back>
      <SkeletonList />
    </Screen>
  );
}
