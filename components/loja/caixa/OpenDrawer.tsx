/*
 * Shows how an open cash session stands: the cash expected, the sales, and their split by payment
 * method, followed by the moves and the closing. One `sessionSummary` feeds the figures, and its
 * expected sum is also what `ClosingPanel` holds the count against, so the two cannot differ.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { Button, Panel, Row, Stat, TotalLine } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { creditReceived, sessionSummary } from '@/lib/loja/cash';
import { METHOD_LABEL, METHODS, type CashSession } from '@/lib/loja/records';
import { sales } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ClosingPanel } from './ClosingPanel';
import { MovesPanel } from './MovesPanel';

export function OpenDrawer({ session }: { session: CashSession }) {
  const money = useMoney();
  const { push } = useRouter();
  const { sp } = useTheme();
  const { items } = sales.use();
  // Worked out again only when the session or the list of sales is another object; a change made
  // in place would leave old figures standing.
  const { count, total, by, expected } = useMemo(() => sessionSummary(session, items), [session, items]);
  // Each payment method keeps its line at zero too, only muted, so `by` needs a number for each of
  // `METHODS`.
  return (
    <>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Dinheiro esperado" value={money(expected)} tone="green" />
        <Stat label={`Vendas (${count})`} value={money(total)} />
      </Row>
      <Panel title="Por forma de pagamento">
        {METHODS.map((method) => (
          <TotalLine
            key={method}
            label={METHOD_LABEL[method]}
            value={money(by[method])}
            tone={by[method] === 0 ? 'muted' : undefined}
          />
        ))}
      </Panel>
      <MovesPanel session={session} />
      <ClosingPanel expected={expected} credit={creditReceived(session, items)} />
      <Button variant="ghost" label="Ir para o caixa rápido" onPress={() => push('/vender')} />
    </>
  );
}
