/*
 * Shows the lines of the current cart, lets their quantities be stepped or typed, and offers to
 * clear the cart or set it aside as a tab. Each edit goes through the counter it is given, which
 * holds the state; nothing is kept here. Steps that leave the cart empty are announced by a toast
 * with an undo, built on the till as it was when this was drawn.
 */
import type { ComponentProps } from 'react';

import { Stepper } from '@/components/loja/Stepper';
import { Button, Ends, Panel, T } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { roundCents } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { beyondStock, pieces, takeOne, withQty } from '@/lib/loja/cartLines';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { SaleItem } from '@/lib/loja/records';
import { emptied, lessOf, restored, tabName } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** What is being sold. */
export function CartPanel({ counter, onPark }: { counter: Counter; onPark: () => void }) {
  const { till, cart, change, set, add } = counter;
  const { sp } = useTheme();
  const { show } = useToast();
  const { ready, stock } = useLoja();
  const { products } = useLists('products');
  const { items, comandaId, name } = cart;
  // Until the shop's data is ready there is no stock to compare with, so no line is called
  // missing. The list feeds a warning and doesn't stop the sale.
  const missing = (ready ? beyondStock(items, stock) : []).map((line) => line.name);

  /** A tab can be open though nothing is on it. */
  const isOpen = items.length > 0 || comandaId !== null;

  // The till caught here is the one drawn before the change, and undo hands it to restored along
  // with the state of that later moment, so what to bring back is still at hand.
  const tell = (text: string) => show(text, { undo: () => change((now) => restored(now, till)) });
  const clear = () => {
    change(emptied);
    tell('Carrinho limpo.');
  };
  // The change works on the newest state, while takeOne foresees the outcome from the items on
  // screen. A single line with quantity 2 still has something left, so nothing is said; with
  // quantity 1 the cart ends empty and the toast tells whether a tab went back or a plain cart was
  // cleared.
  const less = (productId: string) => {
    change((now) => lessOf(now, productId));
    if (takeOne(items, productId).length > 0) return;
    tell(comandaId ? `${tabName(till)} voltou para “Comandas abertas”.` : 'Carrinho limpo.');
  };
  // Without an open cart there is no action for "Limpar". A step looks just at the sign of its
  // number: above zero adds the line again, otherwise one is taken away. A typed quantity replaces
  // the old one through withQty.
  return (
    <Panel
      title={`${comandaId ? name || 'Comanda' : 'Carrinho'} (${numStr(pieces(items))})`}
      action="Limpar"
      onAction={isOpen ? clear : undefined}
    >
      {items.map((line) => (
        <Line
          key={line.productId}
          line={line}
          unit={products.find(({ id }) => id === line.productId)?.unit}
          onStep={(by) => (by > 0 ? add(line) : less(line.productId))}
          onType={(qty) => set({ items: withQty(items, line.productId, qty) })}
        />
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

/**
 * The types are taken from Stepper, so the props handed on can't drift away from what it accepts.
 */
type LineProps = { line: SaleItem } & Pick<ComponentProps<typeof Stepper>, 'unit' | 'onStep' | 'onType'>;

/**
 * The rest, named number, carries unit, onStep and onType straight on to the Stepper.
 */
function Line({ line: { name, qty, price }, ...number }: LineProps) {
  const money = useMoney();
  const { sp } = useTheme();
  return (
    <Ends
      least={110}
      end={
        <Stepper
          value={qty}
          valueLabel={`Quantidade de ${name}`}
          lessLabel={`Diminuir ${name}`}
          moreLabel={`Aumentar ${name}`}
          {...number}
        />
      }
      style={{ alignItems: 'center', paddingVertical: sp(6) }}
    >
      <T size={15} weight="600">
        {name}
      </T>
      <T size={13} tone="muted">{`${money(price)} · ${money(roundCents(price * qty))}`}</T>
    </Ends>
  );
}
