/*
 * Runs a sale from picking goods to payment on one screen. A single counter from useTill is
 * shared: the parked sales, the cart and the checkout get it whole, while the panels that pick
 * goods or take payment get its cart, set or add. The screen itself keeps just whether the park
 * sheet is open and where the cart lies, for scrolling.
 */
import { useRef, useState } from 'react';
import { View, type ScrollView } from 'react-native';

import { PixSheet } from '@/components/loja/PixSheet';
import { ReaderRoom } from '@/components/loja/ReaderRoom';
import { useScanner } from '@/components/loja/useScanner';
import { CartPanel } from '@/components/loja/vender/CartPanel';
import { CounterBar } from '@/components/loja/vender/CounterBar';
import { ParkedTabs } from '@/components/loja/vender/ParkedTabs';
import { ParkSheet } from '@/components/loja/vender/ParkSheet';
import { PaymentPanel } from '@/components/loja/vender/PaymentPanel';
import { Products } from '@/components/loja/vender/Products';
import { ServiceChips } from '@/components/loja/vender/ServiceChips';
import { useCheckout } from '@/components/loja/vender/useCheckout';
import { useHandedOrder } from '@/components/loja/vender/useHandedOrder';
import { useScanned } from '@/components/loja/vender/useScanned';
import { IconButton, Screen } from '@/components/ui';
import { useLoja } from '@/lib/loja/LojaProvider';
import { totalsOf } from '@/lib/loja/till';
import { useTill } from '@/lib/loja/useTill';

/** The counter: tap or scan, take the money, next. */
export default function Vender() {
  const { openSession } = useLoja();
  const counter = useTill();
  // The payment panel is mounted only while the cart has items, so emptying the cart also drops
  // any state that panel holds itself.
  const { cart, set, add } = counter;
  useHandedOrder(counter);
  // Scanned codes go through the same add as tapped products and services, so all of them end in
  // one cart.
  const scan = useScanner(useScanned(add));
  const [parking, setParking] = useState(false);
  const scroller = useRef<ScrollView>(null);
  // Top of the cart within the scrolled content, written by onLayout whenever the panels above
  // push it up or down. It is a ref because only a later press on the bar reads it, and a new
  // position needs no render. Until the first layout it is 0, the top of the page.
  const cartTop = useRef(0);
  // Does nothing while no scroll view is attached to the ref.
  const scrollTo = (y: number) => scroller.current?.scrollTo({ y });
  // Both answers of the Pix sheet end in finish, with true for received and false for pending;
  // closing the sheet calls closeCode instead. The callback given here brings the page back to the
  // top.
  const { pay, code, closeCode, finish, lastSale } = useCheckout(counter, () => scrollTo(0));

  return (
    <ReaderRoom>
      <Screen
        title="Vender"
        subtitle={openSession ? 'Caixa aberto' : 'Caixa fechado'}
        right={<IconButton icon="barcode-outline" label="Ler código de barras" onPress={scan} />}
        scroller={scroller}
        bottomPad={32}
        fab={
          <CounterBar
            cart={cart}
            set={set}
            sold={lastSale}
            onLook={() => scrollTo(cartTop.current)}
            onFinish={pay}
          />
        }
      >
        <ParkedTabs counter={counter} />
        <ServiceChips add={add} />
        <Products cart={cart} add={add} />
        <View onLayout={({ nativeEvent }) => (cartTop.current = nativeEvent.layout.y)}>
          <CartPanel counter={counter} onPark={() => setParking(true)} />
        </View>
        {cart.items.length > 0 && <PaymentPanel cart={cart} set={set} />}
        <ParkSheet
          counter={counter}
          visible={parking}
          onParked={() => scrollTo(0)}
          onClose={() => setParking(false)}
        />
        <PixSheet
          code={code}
          total={totalsOf(cart).total}
          onReceived={() => finish(true)}
          onPending={() => finish(false)}
          onClose={closeCode}
        />
      </Screen>
    </ReaderRoom>
  );
}
