/*
 * Runs the counter: an amount becomes a stored sale with a Pix code, and the sale is later marked
 * as received or cancelled. Two pieces of state steer the screen: the charge whose code is shown,
 * and the id of the sale last received. The sales store holds the rest, so a charge that is left
 * open still turns up among the waiting ones. Once a sale is received and no code is shown, it is
 * asked what that money paid for.
 */
import { useState } from 'react';

import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { pixSale, pixSaleCode, waitingSales } from '@/lib/cobrancas/pixSale';
import { uid } from '@/lib/data/ids';
import { iso, timeOf } from '@/lib/format/dates';
import { nextSaleNumber } from '@/lib/loja/sales';
import { sales } from '@/lib/loja/stores';
import type { PixSettings } from '@/lib/perfil/records';
import { useToast } from '@/lib/toast/useToast';

import { AmountEntry } from './AmountEntry';
import { DebtPaid } from './DebtPaid';
import { OpenCharge, type Charge } from './OpenCharge';
import { VisitPaid } from './VisitPaid';
import { WaitingSales } from './WaitingSales';

/** The phone as a card machine: type an amount, show the code, and tick off what has come in. */
export function PixCounter({ pix }: { pix: PixSettings }) {
  const { items, ready, current, save, update } = sales.use();
  const { show } = useToast();
  const [charge, setCharge] = useState<Charge | null>(null);
  const [received, setReceived] = useState<string | null>(null);
  const waiting = waitingSales(items);
  // Looked up afresh on each render, so the questions go away by themselves when an undo clears
  // paid, a client is put on the sale, or it is cancelled.
  const paid = items.find(
    ({ id, ...sale }) => id === received && sale.paid && !sale.clientId && !sale.canceled,
  );

  // The id comes first because the code and the sale must share it; it follows the spread so that
  // it wins over an id from pixSale. The number is taken from current() at the press, not from the
  // rendered items. Clearing received drops the questions about the sale before.
  const make = (amount: number, description: string) => {
    const id = uid();
    const now = new Date();
    const code = pixSaleCode(id, { amount, description }, pix);
    const number = nextSaleNumber(current());
    save({ ...pixSale({ amount, description }, { number, date: iso(now), time: timeOf(now) }), id });
    setCharge({ id, code, amount });
    setReceived(null);
  };
  // A failed update ends here, with no message and the code still on screen. The id is compared
  // because a waiting sale can be ticked off too, and that must not close another charge.
  const receive = (id: string) => {
    if (!update(id, { paid: true })) return;
    if (id === charge?.id) setCharge(null);
    setReceived(id);
    show('Pagamento registrado ✓', { undo: () => void update(id, { paid: false }) });
  };
  // Undo brings back the sale, not its code on screen: charge stays null.
  const cancel = (id: string) => {
    if (!update(id, { canceled: true })) return;
    if (id === charge?.id) setCharge(null);
    show('Cobrança cancelada.', { undo: () => void update(id, { canceled: false }) });
  };

  return (
    // What moves up to where "Recebi" was pressed may have a "Recebi" of its own.
    <DoubleTapGuard shown={`${charge?.id} ${waiting.length}`}>
      {/* Not beside a code: the client who pays would read the names of others. */}
      {paid && !charge && (
        <>
          <VisitPaid sale={paid} />
          <DebtPaid sale={paid} />
        </>
      )}
      {charge ? (
        <OpenCharge
          charge={charge}
          recipient={pix.name}
          onReceived={() => receive(charge.id)}
          onNext={() => setCharge(null)}
        />
      ) : (
        <AmountEntry disabled={!ready} onMake={make} />
      )}
      <WaitingSales waiting={waiting} onReceived={receive} onCancel={cancel} />
    </DoubleTapGuard>
  );
}
