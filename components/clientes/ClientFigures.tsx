import { Row, Stat } from '@/components/ui';
import { clientFigures } from '@/lib/clientes/clientFigures';
import { useVisits } from '@/lib/clientes/useVisits';
import type { Client } from '@/lib/data/records';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the client has paid and still owes, and how often the client came. */
export function ClientFigures({ client }: { client: Client }) {
  const { paid, pending, done, missed } = clientFigures(useVisits().get(client.id) ?? []);
  const money = useMoney();
  const { sp } = useTheme();
  return (
    <Row gap={10} style={{ marginBottom: sp(14) }}>
      <Stat label="Total pago" value={money(paid)} tone="green" />
      <Stat label="Pendente" value={money(pending)} tone={pending > 0 ? 'warn' : 'default'} />
      <Stat label="Atendimentos" value={done} tone="accent" />
      <Stat label="Faltas" value={missed} tone={missed > 0 ? 'danger' : 'default'} />
    </Row>
  );
}
