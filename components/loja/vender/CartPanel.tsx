import { View } from 'react-native';

import { Stepper } from '@/components/loja/Stepper';
import { Button, Panel, T } from '@/components/ui';
import { brl, roundCents } from '@/lib/format/money';
import { beyondStock, pieces, takeOne } from '@/lib/loja/cartLines';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { SaleItem } from '@/lib/loja/records';
import { emptied, restored } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** What is being sold. */
export function CartPanel({ counter, onPark }: { counter: Counter; onPark: () => void }) {
  const { till, cart, change, set, add } = counter;
  const { sp } = useTheme();
  const { show } = useToast();
  const { stock } = useLoja();
  const { items, comandaId, name } = cart;
  const missing = beyondStock(items, stock).map((line) => line.name);

  const clear = () => {
    change(emptied);
    show('Carrinho limpo.', { undo: () => change((now) => restored(now, till)) });
  };
  return (
    <Panel
      title={`${comandaId ? name || 'Comanda' : 'Carrinho'} (${pieces(items)})`}
      action="Limpar"
      onAction={items.length > 0 ? clear : undefined}
    >
      {items.map((line) => (
        <Line
          key={line.productId}
          line={line}
          onLess={() => set({ items: takeOne(items, line.productId) })}
          onMore={() => add(line)}
        />
      ))}
      {items.length === 0 && <T tone="muted">Toque nos serviços ou produtos para adicionar.</T>}
      {missing.length > 0 && (
        <T size={13} tone="warn" style={{ marginVertical: sp(8) }}>
          {`Estoque insuficiente: ${missing.join(', ')}. A venda fica registrada e o estoque fica negativo.`}
        </T>
      )}
      {items.length > 0 && (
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
