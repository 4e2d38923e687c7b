import { useRouter } from 'expo-router';

import { StatementRow } from '@/components/negocio/StatementRow';
import { Badge, Panel, Row, T } from '@/components/ui';
import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

const SHOWN = 2;

/** What clients still owe, of any month. */
export function ToReceive({ charges }: { charges: Appointment[] }) {
  const { push } = useRouter();
  const { c } = useTheme();
  const money = useMoney();
  const { length } = charges;
  const shown = charges.slice(0, SHOWN);
  return (
    <Panel title="A receber" action="Cobrar" onAction={() => push('/cobrancas')}>
      <Row gap={12} style={{ justifyContent: 'space-between' }}>
        <T size={28} weight="800" tone="warn" style={{ letterSpacing: -0.5 }}>
          {money(sum(charges.map(amountDue)))}
        </T>
        <Badge label={counted(length, 'pendente')} color={c.warn} />
      </Row>
      {shown.map((visit, place) => (
        // What is owed, not the price: a deposit may be paid. A missed visit stands here for its fee, which is owed too.
        <StatementRow
          key={visit.id}
          a={{ ...visit, status: 'Realizado', value: amountDue(visit) }}
          last={place === shown.length - 1}
        />
      ))}
      {length === 0 && (
        <T size={14} tone="muted">
          Nenhum pagamento pendente.
        </T>
      )}
    </Panel>
  );
}
