import { View } from 'react-native';

import { BAR_PAUSE, DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useBottomInset } from '@/components/ui/InTabsContext';
import { useColumn } from '@/components/ui/Screen';
import type { Sale } from '@/lib/loja/records';
import type { Counter } from '@/lib/loja/useTill';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { CheckoutBar } from './CheckoutBar';
import { SoldBar } from './SoldBar';

type Props = Pick<Counter, 'cart' | 'set'> & {
  /** The sale before this cart. */
  sold: Sale | null;
  onLook: () => void;
  onFinish: () => void;
};

/** Stays under the thumb, however many products there are above: the cart, or what has just been sold. */
export function CounterBar({ cart, set, sold, onLook, onFinish }: Props) {
  const { c, sp } = useTheme();
  const bottom = useBottomInset();
  const column = useColumn();
  const isSelling = cart.items.length > 0;
  if (!isSelling && !sold) return null;
  return (
    // It comes up over the products, and "Comprovante" where "Finalizar venda" was.
    <DoubleTapGuard pause={sold ? undefined : BAR_PAUSE} shown={isSelling ? 'cart' : 'sold'}>
      <View style={{ borderTopWidth: 1, borderTopColor: c.border, backgroundColor: c.bg }}>
        <View style={[column, { gap: 6, paddingTop: sp(10), paddingBottom: sp(10) + bottom }]}>
          {isSelling ? (
            <CheckoutBar cart={cart} set={set} onLook={onLook} onFinish={onFinish} />
          ) : (
            sold && <SoldBar sale={sold} />
          )}
        </View>
      </View>
    </DoubleTapGuard>
  );
}
