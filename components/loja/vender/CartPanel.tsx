import { View } from 'react-native';

import { Stepper } from '@/components/loja/Stepper';
import { Button, Panel, T } from '@/components/ui';
import { brl, roundCents } from '@/lib/format/money';
import { beyondStock, pieces, takeOne } from '@/lib/loja/cartLines';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { SaleItem } from '@/lib/loja/records';
import { emptied, lessOf, restored, tabName } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** What is being sold. */
export function CartPanel({ counter, onPark }: { counter: Counter; onPark: () => void }) {
  const { till, cart, change, add } = counter;
  const { sp } = useTheme();
  const { show } = useToast();
  const { stock } = useLoja();
  const { items, comandaId, name } = cart;
  const missing = beyondStock(items, stock).map((line) => line.name);

  /** A tab can be open though nothing is on it. */
  const isOpen = items.length > 0 || comandaId !== null;

  const tell = (text: string) => show(text, { undo: () => change((now) => restored(now, till)) });
  const clear = () => {
    change(emptied);
    tell('Carrinho limpo.');
  };
  const less = (productId: string) => {
    change((now) => lessOf(now, productId));
    if (takeOne(items, productId).length > 0) return;
    tell(comandaId ? `${tabName(till)} voltou para “Comandas abertas”.` : 'Carrinho limpo.');
  };
  return (
    <Panel
      title={`${comandaId ? name || 'Comanda' : 'Carrinho'} (${pieces(items)})`}
      action="Limpar"
      onAction={isOpen ? clear : undefined}
    >
      {items.map((line) => (
        <Line key={line.productId} line={line} onLess={() => less(line.productId)} onMore={() => add(line)} />
      ))}
      {items.length === 0 && <T tone="muted">Toque nos serviços ou produtos para adicionar.</T>}
      {missing.length > 0 && (
        <T size={13} tone="warn" style={{ marginVertical: sp(8) }}>
          {`Estoque insuficiente: ${missing.join(', ')}. A venda fica registrada e o estoque fica negativo.`}
        </T>
      )}
      {isOpen && (
        <Button
          small
          variant="secondary"
          label="Guardar como comanda aberta"
          onPress={onPark}
          style={{ marginTop: sp(8) }}
        />
      )}
    </Panel>
  );
}

type LineProps = { line: SaleItem; onLess: () => void; onMore: () => void };

function Line({ line: { name, qty, price }, onLess, onMore }: LineProps) {
  const { sp } = useTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: sp(6) }}>
      <View style={{ flex: 1 }}>
        <T size={15} weight="600" numberOfLines={2}>
          {name}
        </T>
        <T size={13} tone="muted">{`${brl(price)} · ${brl(roundCents(price * qty))}`}</T>
      </View>
      <Stepper
        value={qty}
        lessLabel={`Diminuir ${name}`}
        moreLabel={`Aumentar ${name}`}
        onStep={(by) => (by > 0 ? onMore() : onLess())}
      />
    </View>
  );
}
