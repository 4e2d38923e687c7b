/*
 * Lists the sales whose Pix has not been confirmed, each with a touch to mark it as received and,
 * where possible, a button to cancel it. The list comes ready from the parent, and both actions
 * only pass the sale's id back to it.
 */
import { View } from 'react-native';

import { IconButton, ListItem, Panel, T } from '@/components/ui';
import { pixSaleLabel } from '@/lib/cobrancas/pixSale';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { Sale } from '@/lib/loja/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';

/**
 * Limits the rows, not the count in the title: with 25 waiting, the title says 25 and 20 rows are
 * drawn. The others move up as rows are ticked off or cancelled.
 */
const SHOWN = 20;

type Props = { waiting: Sale[]; onReceived: (id: string) => void; onCancel: (id: string) => void };

/** Codes that may have been paid since: one touch ticks them off. */
export function WaitingSales({ waiting, onReceived, onCancel }: Props) {
  const money = useMoney();
  const shown = waiting.slice(0, SHOWN);
  if (shown.length === 0) return null;
  return (
    <Panel title={`Aguardando pagamento (${waiting.length})`}>
      <T size={13} tone="muted">
        Ao importar o extrato do banco, o Pix recebido é ligado sozinho pelo valor e data.
      </T>
      {shown.map((sale, place) => {
        // The title shows what is due. The cancel button needs received to be exactly 0, so a sale
        // with part of its money in can't be cancelled from here.
        const { due, received } = soldMoney(sale);
        const title = `${money(due)} · ${pixSaleLabel(sale)}`;
        return (
          <View key={sale.id} style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
            <View style={{ flex: 1 }}>
              <ListItem
                icon="time-outline"
                title={title}
                subtitle={`${fmtBR(sale.date)} ${sale.time}`}
                right="Recebi"
                rightTone="accent"
                chevron={false}
                last={place === shown.length - 1}
                onPress={() => onReceived(sale.id)}
              />
            </View>
            {received === 0 && (
              <IconButton icon="close" label={`Cancelar ${title}`} onPress={() => onCancel(sale.id)} />
            )}
          </View>
        );
      })}
    </Panel>
  );
}
