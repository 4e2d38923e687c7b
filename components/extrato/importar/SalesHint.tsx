import { Button, InfoBox } from '@/components/ui';
import type { PickedFile } from '@/lib/extrato/files';

import { useSalesRoute } from './useStatementFile';

/** For a report of a card machine that can be read as a statement, but without its fees. */
export function SalesHint({ report }: { report: PickedFile }) {
  const importAsSales = useSalesRoute();
  return (
    <>
      <InfoBox
        icon="card-outline"
        text="Este arquivo parece um relatório de vendas da maquininha (tem taxa/valor líquido)."
      />
      <Button
        variant="secondary"
        label="Importar como vendas da maquininha"
        onPress={() => importAsSales(report)}
        style={{ marginBottom: 16 }}
      />
    </>
  );
}
