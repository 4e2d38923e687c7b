/*
 * Sums up one client from the money records in four figures. Until `useSums` has a result,
 * `figures` is empty, each Stat gets that empty value and the tones stay at their default.
 */
import { useCallback } from 'react';

import { Row, Stat } from '@/components/ui';
import { clientFigures } from '@/lib/clientes/clientFigures';
import type { Client } from '@/lib/data/records';
import { useMoney } from '@/lib/format/useMoney';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the client has paid and still owes, and how often the client came. */
export function ClientFigures({ client }: { client: Client }) {
  // The callback stays the same function until the client's id changes, so `useSums` is not handed
  // a new one at each drawing.
  const figures = useSums(
    useCallback((records: MoneyRecords) => clientFigures(records, client.id), [client.id]),
  );
  // Only `figures` itself is tested before formatting, so a sum of 0 is still shown as money.
  const money = useMoney();
  const { sp } = useTheme();
  return (
    <Row gap={10} style={{ marginBottom: sp(14) }}>
      <Stat label="Total pago" value={figures && money(figures.paid)} tone="green" />
      <Stat
        label="Pendente"
        value={figures && money(figures.pending)}
        tone={figures?.pending ? 'warn' : 'default'}
      />
      <Stat label="Atendimentos" value={figures && figures.done} tone="accent" />
      <Stat label="Faltas" value={figures && figures.missed} tone={figures?.missed ? 'danger' : 'default'} />
    </Row>
  );
}
