/*
 * Writes a payment that has come in to the record it concerns, and offers a way to undo it. Gift
 * cards, sales and club months are changed in their stores here, and `told` then shows the toast
 * whose undo writes to the same record again. `row` takes a mixed row and picks by its kind,
 * handing visits and packages to operations of other modules without calling `told`.
 */
import { usePackageOperations } from '@/lib/clientes/pacotes/usePackageOperations';
import { useOperations } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { monthLabel, type Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import { sales } from '@/lib/loja/stores';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';
import { celebrate } from '@/lib/toast/celebrate';
import { useToast } from '@/lib/toast/useToast';

import { withoutPayment, withPayment } from './clube/history';
import type { ClubMember } from './clube/records';
import { club } from './clube/stores';
import type { PaidBy } from './paidBy';
import { paidOn } from './vales/balance';
import type { GiftCard } from './vales/records';
import { giftCards } from './vales/stores';

/** Marks what is owed as paid, today, and says so with a way back. */
export function useReceive() {
  const { setPayment } = useOperations();
  const { receivePackage } = usePackageOperations();
  const [cards, sold, members] = [giftCards.use(), sales.use(), club.use()];
  const { show } = useToast();
  const told = (text: string, undo: () => void) => {
    celebrate();
    show(text, { undo });
  };

  const receive = {
    gift({ id, paid, method, soldAt }: GiftCard) {
      cards.update(id, paidOn({ method }, today()));
      // The values from before are kept for the undo, as `paidOn` moves `soldAt` to today: a card
      // sold on 1 March and paid on the 8th gets 1 March back.
      told('Vale marcado como pago.', () => void cards.update(id, { paid, method, soldAt }));
    },
    sale({ id }: Sale) {
      sold.update(id, { paid: true });
      told('Venda recebida.', () => void sold.update(id, { paid: false }));
    },
    month({ id, price: amount }: ClubMember, month: Month, method: PaidBy = 'pix') {
      // Looks the member up when it runs, as the undo may come after other changes to the
      // payments; a member who is gone is skipped.
      const change = (payments: (member: ClubMember) => ClubMember['payments']) => {
        const member = members.current().find((one) => one.id === id);
        if (member) members.update(id, { payments: payments(member) });
      };
      change(({ payments }) => withPayment(payments, { month, paidAt: today(), amount, method }));
      told(`Mensalidade de ${monthLabel(month)} recebida.`, () =>
        change(({ payments }) => withoutPayment(payments, month)),
      );
    },
  };
  return {
    ...receive,
    /** Whatever the row stands for, as a whole. */
    row(row: MoneyRow) {
      switch (row.kind) {
        case 'visit':
          return void setPayment(row.record.id, 'Pago');
        case 'package':
          return void receivePackage(row.record);
        case 'gift':
          return receive.gift(row.record);
        case 'sale':
          return receive.sale(row.record);
        case 'club':
          // No method is passed, so the default 'pix' is recorded.
          return receive.month(row.record, row.month);
        case 'entry':
          return; // money that came in already
      }
    },
  };
}
