/*
 * Opens the statement import with the file that was handed over, if there is one, as soon as the
 * import data is ready.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { StatementImport } from '@/components/extrato/importar/StatementImport';
import { Screen, SkeletonList } from '@/components/ui';
import { useImport } from '@/lib/extrato/useImport';
import { takePendingFile } from '@/lib/home/pending';

export default function ImportarExtrato() {
  const { uri, name, area, pdf } = useLocalSearchParams<Record<'uri' | 'name' | 'area' | 'pdf', string>>();
  const { ready } = useImport();
  // Runs once on mounting; a pending file wins over the route's uri. Without a name the last part
  // of the uri serves, so "docs/maio.ofx" gives "maio.ofx", and a uri ending in a slash gives
  // "extrato".
  const [received] = useState(
    () => takePendingFile() ?? (uri ? { uri, name: name || uri.split('/').pop() || 'extrato' } : null),
  );
  if (ready)
    return <StatementImport received={received} isPersonal={area === 'pessoal'} asksForPdf={!!pdf} />;
  return (
    <Screen title="Importar extrato" back>
      <SkeletonList />
    </Screen>
  );
}
