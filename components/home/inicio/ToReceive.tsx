/*
 * Shows the sum clients owe, the number of open payments and the first of them, with a way to the
 * charges screen. The parent passes the debts in already added up.
 */
import { useRouter } from 'expo-router';

import { MoneyItem } from '@/components/negocio/MoneyItem';
import { Badge, Panel, Row, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import type { Amounts } from '@/lib/negocio/dinheiro/records';
import { refOf } from '@/lib/negocio/dinheiro/rowText';
import { useTheme } from '@/lib/theme/ThemeProvider';

const SHOWN = 2;

/** What clients still owe, of any month. */
export function ToReceive({ debts: { rows, total } }: { debts: Amounts }) {
  const { push } = useRouter();
  const { c } = useTheme();
  const money = useMoney();
  // Only the list is shortened. Total and badge cover all the rows, so with five debts the badge
  // counts five while two are listed. The last flag must therefore follow the shortened list.
  const shown = rows.slice(0, SHOWN);
  return (
    <Panel title="A receber" action="Cobrar" onAction={() => push('/cobrancas')}>
      <Row gap={12} style={{ justifyContent: 'space-between' }}>
        <T size={28} weight="800" tone="warn" style={{ letterSpacing: -0.5 }}>
          {money(total)}
        </T>
        <Badge label={counted(rows.length, 'pendente')} color={c.warn} />
      </Row>
      {shown.map((row, place) => (
        <MoneyItem key={refOf(row)} row={row} state="Pendente" last={place === shown.length - 1} />
      ))}
      {rows.length === 0 && (
        <T size={14} tone="muted">
          Nenhum pagamento pendente.
        </T>
      )}
    </Panel>
  );
}
