import { useRef, useState } from 'react';

import { pixFor } from '@/lib/cobrancas/appointmentPix';
import type { Sale } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';
import { emptied, saleOf, totalsOf, type Cart } from '@/lib/loja/till';
import { useSell } from '@/lib/loja/useSell';
import type { Counter } from '@/lib/loja/useTill';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';
import { success } from '@/native/haptics';

interface Checkout {
  /** Finishes the sale, or shows the Pix code that comes before it. */
  pay(): void;
  /** The code that is being paid. */
  code: string | null;
  closeCode(): void;
  /** Writes the sale down. A Pix may still be on its way. */
  finish(isPaid?: boolean): void;
  /** The one before this cart. */
  lastSale: Sale | null;
}

export function useCheckout({ cart, change }: Counter, onSold: () => void): Checkout {
  const { show } = useToast();
  const sell = useSell();
  const { pix } = useProfile().profile;
  const { items: members } = team.use();
  /** A scan may change the cart while its code is shown, which then asks for too little. */
  const [made, setMade] = useState<{ code: string; cart: Cart } | null>(null);
  const [lastSale, setLastSale] = useState<Sale | null>(null);
  const sold = useRef<Cart>(null);

  const finish = (isPaid = true) => {
    // The second of two quick taps finds the same cart.
    if (cart.items.length === 0 || sold.current === cart) return;
    const request = saleOf(cart, isPaid);
    if ('refused' in request) return show(request.refused);
    sold.current = cart;
    // Who left the team can't be chosen any more, but may be the one who was chosen last.
    const seller = members.find(({ id, active }) => active && id === cart.memberId);
    setLastSale(sell({ ...request, memberId: seller?.id }));
    change(emptied);
    success();
    onSold();
  };

  const pay = () => {
    const { total } = totalsOf(cart);
    // Made once: a code that changed while it is shown could not be scanned.
    const isReady = !('refused' in saleOf(cart, true));
    const code = isReady && cart.method === 'pix' && total > 0 ? pixFor(pix, total, `V${Date.now()}`) : null;
    if (code) setMade({ code, cart });
    else finish();
  };

  const code = made?.cart === cart ? made.code : null;
  return { pay, code, closeCode: () => setMade(null), finish, lastSale };
}
