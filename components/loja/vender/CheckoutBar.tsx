import { View } from 'react-native';

import { Button, Press, T } from '@/components/ui';
import { useBottomInset } from '@/components/ui/InTabsContext';
import { useColumn } from '@/components/ui/Screen';
import { useData } from '@/lib/data/records/DataProvider';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { pieces } from '@/lib/loja/cartLines';
import { METHOD_LABEL } from '@/lib/loja/records';
import { totalsOf } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = Pick<Counter, 'cart'> & { onLook: () => void; onFinish: () => void };

/** Stays under the thumb, however many products there are above: what is in the cart, and the way to be paid. */
export function CheckoutBar({ cart, onLook, onFinish }: Props) {
  const { c, sp } = useTheme();
  const { clientById } = useData();
  const bottom = useBottomInset();
  const column = useColumn();
  const { items, method, clientId } = cart;
  if (items.length === 0) return null;
  const count = pieces(items);
  const inCart = counted(count, 'item', 'itens');
  const total = brl(totalsOf(cart).total);
  const isPix = method === 'pix';
  return (
    <View style={{ borderTopWidth: 1, borderTopColor: c.border, backgroundColor: c.bg }}>
      <View
        style={[
          column,
          { flexDirection: 'row', alignItems: 'center', gap: 12 },
          { paddingTop: sp(10), paddingBottom: sp(10) + bottom },
        ]}
      >
        <Press
          label={`Ver carrinho: ${inCart}, ${total}, ${METHOD_LABEL[method]}`}
          onPress={onLook}
          style={{ minHeight: 44, minWidth: 64, justifyContent: 'center', borderRadius: 8 }}
        >
          <T size={15} weight="800">
            {isPix ? total : inCart}
          </T>
          <T size={13} weight="600" tone="accent">
            {isPix ? `${inCart} · Pix` : METHOD_LABEL[method]}
          </T>
        </Press>
        <Button
          label={isPix ? 'Cobrar com Pix' : `Finalizar venda · ${total}`}
          disabled={method === 'fiado' && !clientById(clientId)}
          onPress={onFinish}
          style={{ flex: 1 }}
        />
      </View>
    </View>
  );
}
