import { useMemo } from 'react';

import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';

import type { GiftCard } from './records';
import { redeem, unredeem, type GiftUse } from './redeem';
import { giftCards } from './stores';

interface GiftPayment {
  /** Pays what the card can; gives what changed, or why nothing did. */
  pay(card: GiftCard, visit: Appointment): Promise<GiftUse | string>;
  /** The card gets back what the visit had taken; nothing happens for a visit without one. */
  giveBack(visit: Appointment): Promise<void>;
  /** The same for visits that are deleted in this breath. Gives what takes it back. */
  giveBackWith(deleted: readonly Appointment[]): () => void;
}

/** Card and visit are kept together, or neither is: when the visit can't be saved, the card has its balance. */
export function useGiftPayment(): GiftPayment {
  const { current, update } = giftCards.use();
  const { updateAppointments } = useOperations();
  return useMemo(() => {
    const keep = async (card: GiftCard, visit: Appointment, use: GiftUse) => {
      const asBefore = () => void update(card.id, { redemptions: card.redemptions });
      let [isThere, isKept] = [false, false];
      update(card.id, use.card);
      try {
        // In the same breath as the card, which makes it one transaction.
        await updateAppointments([visit.id], () => {
          isThere = true;
          return use.visit;
        });
        isKept = isThere;
      } finally {
        if (!isKept) asBefore();
      }
    };
    return {
      async pay(card, visit) {
        const use = redeem(card, visit, today(), amountDue(visit));
        if (typeof use !== 'string') await keep(card, visit, use);
        return use;
      },
      async giveBack(visit) {
        const card = current().find(({ id }) => id === visit.giftCardId);
        if (card) await keep(card, visit, unredeem(card, visit));
      },
      giveBackWith(deleted) {
        const ids = new Set(deleted.map(({ id }) => id));
        const usesOf = ({ redemptions }: GiftCard, isTheirs: boolean) =>
          redemptions.filter(({ appointmentId }) => ids.has(appointmentId) === isTheirs);
        const before = current().filter((card) => usesOf(card, true).length > 0);
        for (const card of before) update(card.id, { redemptions: usesOf(card, false) });
        return () => {
          for (const card of current()) {
            const paid = before.find(({ id }) => id === card.id);
            if (paid) update(card.id, { redemptions: [...usesOf(card, false), ...usesOf(paid, true)] });
          }
        };
      },
    };
  }, [current, update, updateAppointments]);
}
