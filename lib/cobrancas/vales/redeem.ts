import type { Appointment } from '@/lib/data/records';
import { fmtBR, type Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { opened } from '@/lib/negocio/dinheiro/parts';

import { giftBalance, giftExpired } from './balance';
import type { GiftCard } from './records';

type Covered = Pick<Appointment, 'id' | 'giftCardId' | 'giftAmount' | 'payment'>;
type Paid = Pick<Appointment, 'giftCardId' | 'giftAmount' | 'payment' | 'parts'>;

/** What using a card changes, on the card and on the visit. */
export interface GiftUse {
  card: Pick<GiftCard, 'redemptions'>;
  visit: Paid;
}

/** Pays what is due for a visit, as far as the card's balance reaches; or says why not. */
export function redeem(card: GiftCard, visit: Covered, today: Day, due: number): GiftUse | string {
  const balance = giftBalance(card);
  if (card.expires && giftExpired(card, today)) return `Vale vencido em ${fmtBR(card.expires)}.`;
  if (visit.giftCardId && visit.giftCardId !== card.id) return 'Este atendimento já usou outro vale.';
  if (balance === 0) return 'Este vale não tem mais saldo.';
  if (due <= 0) return 'Nada a pagar neste atendimento.';

  const amount = roundCents(Math.min(balance, due));
  return {
    card: { redemptions: [...card.redemptions, { appointmentId: visit.id, date: today, amount }] },
    visit: {
      giftCardId: card.id,
      giftAmount: roundCents((visit.giftAmount ?? 0) + amount),
      payment: amount >= due ? 'Pago' : visit.payment,
    },
  };
}

/** The card has its balance back, and the visit owes what that had paid. */
export const unredeem = (card: GiftCard, visit: Pick<Appointment, 'id' | 'parts'>): GiftUse => ({
  card: { redemptions: card.redemptions.filter(({ appointmentId }) => appointmentId !== visit.id) },
  visit: { giftCardId: null, giftAmount: null, payment: 'Pendente', parts: opened(visit.parts) },
});
