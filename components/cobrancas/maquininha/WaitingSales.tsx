import { ListItem, Panel, T } from '@/components/ui';
import { pixSaleLabel } from '@/lib/cobrancas/pixSale';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { Sale } from '@/lib/loja/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';

const SHOWN = 20;

/** Codes that may have been paid since: one touch ticks them off. */
export function WaitingSales({ waiting, onReceived }: { waiting: Sale[]; onReceived: (id: string) => void }) {
  const money = useMoney();
  const shown = waiting.slice(0, SHOWN);
  if (shown.length === 0) return null;
  return (
    <Panel title={`Aguardando pagamento (${waiting.length})`}>
      <T size={13} tone="muted">
        Ao importar o extrato do banco, o Pix recebido é ligado sozinho pelo valor e data.
      </T>
      {shown.map((sale) => (
        <ListItem
          key={sale.id}
          icon="time-outline"
          title={`${money(soldMoney(sale).due)} · ${pixSaleLabel(sale)}`}
          subtitle={`${fmtBR(sale.date)} ${sale.time}`}
          right="Recebi"
          rightTone="accent"
          chevron={false}
          onPress={() => onReceived(sale.id)}
        />
      ))}
    </Panel>
  );
}
