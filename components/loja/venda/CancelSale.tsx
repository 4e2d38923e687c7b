/*
 * Shows a ghost button that gives way, in the same place, to a panel asking whether the sale is
 * really to be cancelled. One local flag decides which of the two is drawn: "Manter" clears it,
 * while the danger button hands the sale to the shop's provider and confirms with a toast.
 */
import { useState } from 'react';

import { Button, InSight, Panel, Row, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { Sale } from '@/lib/loja/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** Asks first: there is no way back from it. */
export function CancelSale({ sale }: { sale: Sale }) {
  const { sp } = useTheme();
  const { show } = useToast();
  const { cancelSale } = useLoja();
  const money = useMoney();
  // The warning in the panel needs both amounts above zero, which is a sale paid in part: with 40
  // received and 60 due it names the 40.
  const { received, due } = soldMoney(sale);
  const [asking, setAsking] = useState(false);
  // The hooks stand above this return because React needs the same ones, in the same order, on
  // each render.
  if (!asking) return <Button variant="ghost" label="Cancelar venda" onPress={() => setAsking(true)} />;

  // The flag stays set here: SaleActions stops drawing this component once the sale it gets is
  // marked as canceled.
  const cancel = () => {
    cancelSale(sale);
    show('Venda cancelada. Itens devolvidos ao estoque.');
  };
  return (
    <InSight>
      <Panel title="Cancelar esta venda?">
        <T size={15} tone="muted">
          Os itens voltam para o estoque e a venda sai dos relatórios e do caixa.
        </T>
        {received > 0 && due > 0 && (
          <T size={15} weight="700" tone="warn">
            {`O cliente já pagou ${money(received)} desta venda: devolva ou conte na próxima.`}
          </T>
        )}
        <Row gap={10} style={{ marginTop: sp(14) }}>
          <Button
            variant="secondary"
            label="Manter"
            onPress={() => setAsking(false)}
            style={{ flexGrow: 1 }}
          />
          <Button variant="danger" label="Cancelar venda" onPress={cancel} style={{ flexGrow: 1 }} />
        </Row>
      </Panel>
    </InSight>
  );
}
