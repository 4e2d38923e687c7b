import { newlySaying } from '@/lib/consequences/newsSince';
import type { Rule } from '@/lib/consequences/records';
import { roomIn } from '@/lib/consequences/tooMany';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment } from '@/lib/data/records';
import { byDate } from '@/lib/data/records/lists';
import { compare } from '@/lib/format/compare';
import { momentOf } from '@/lib/format/dates';
import { brl, roundCents, sum } from '@/lib/format/money';
import { opened } from '@/lib/negocio/dinheiro/parts';

import { isFree, isGiftAbove, withoutGiftRest } from '../visitPrice';

import { giftUsed } from './balance';
import type { GiftCard, GiftRedemption } from './records';

/**
 * What a gift card has paid, the visits say. Two phones may have spent the same balance: the first uses stand, the others
 * are to be paid. A visit that was deleted gives back what it took.
 */
export const giftUses: Rule = ({ appointments, gifts, nameOf }, news) => {
  const settled = gifts.flatMap((card) => {
    const paidBy = (visit?: Appointment) => (visit?.giftCardId === card.id && taken(visit)) || 0;
    const changes = news.appointments.filter(({ now, was }) => paidBy(now) + paidBy(was) > 0);
    const was = news.gifts.find(({ now }) => now?.id === card.id)?.was;
    const touched = new Set([
      ...changes.map(({ now, was }) => (now ?? was)!.id),
      ...(was ? changedUses(was, card) : []),
    ]);
    if (touched.size === 0) return [];

    const uses = inOrder(card, appointments.filter(paidBy));
    const fresh = sum(changes.map(({ now, was }) => Math.max(0, paidBy(now) - paidBy(was))));
    const spent = sum(uses.map(paidBy)) - roomIn(card, news.gifts, ({ amount }) => amount);
    const short = cutBack(uses, Math.min(spent, fresh));

    const paid = new Map([...uses, ...short].map((visit) => [visit.id, paidBy(visit)]));
    const redemptions = corrected(card, new Set([...touched, ...short.map(({ id }) => id)]), paid, uses);
    const back = sum(changes.map(({ now, was }) => (now ? 0 : usedBy(card, was!.id))));
    return { card, short, back, redemptions };
  });
  return {
    changes: {
      appointments: settled.flatMap(({ short }) => short),
      gifts: settled.flatMap(({ card, redemptions }) => (redemptions ? { ...card, redemptions } : [])),
    },
    told: settled.flatMap(({ card: { code }, short, back }) => [
      ...short.map((visit) => ({
        text: `O vale ${code} já não tinha saldo para ${nameOf(visit.clientId)} em ${momentOf(visit)}: o atendimento ficou a receber.`,
      })),
      ...(back > 0
        ? [{ text: `O vale ${code} recebeu ${brl(back)} de volta de um atendimento excluído.` }]
        : []),
    ]),
  };
};

/** A visit that was paid by a card on one phone costs less since, on another. */
export const priceBelowGift: Rule = ({ appointments, nameOf }, news) => {
  const fallen = newlySaying(news.appointments, isGiftAbove);
  const visits = fallen.size > 0 ? appointments.filter(({ id }) => fallen.has(id)) : [];
  return {
    changes: { appointments: visits.map((visit) => ({ ...visit, ...withoutGiftRest(visit) })) },
    told: visits.map((visit) => ({
      text: `O atendimento de ${nameOf(visit.clientId)} em ${momentOf(visit)} ficou mais barato: o vale recebeu o resto de volta.`,
    })),
  };
};

/**
 * What a visit takes no more, because its price has fallen or because it was cancelled, is on the card again at once;
 * "Desfazer" takes it anew.
 */
export const giftRests: Rule = ({ appointments, gifts }) => {
  if (gifts.length === 0) return {};
  const visits = groupBy(appointments.filter(paidByGift), ({ giftCardId }) => giftCardId);
  // Another phone's card may arrive before the visit that it paid: only one that costs nothing surely needs none.
  const free = new Set(appointments.filter(isFree).map(({ id }) => id));
  const settled = gifts.flatMap((card) => {
    const uses = visits.get(card.id) ?? [];
    const paid = new Map(uses.map((visit) => [visit.id, taken(visit)]));
    const freed = card.redemptions.flatMap(({ appointmentId: id }) => (free.has(id) ? id : []));
    const redemptions = corrected(card, new Set([...paid.keys(), ...freed]), paid, uses);
    return redemptions ? { card, now: { ...card, redemptions } } : [];
  });
  return {
    changes: { gifts: settled.map(({ now }) => now) },
    told: settled.flatMap(({ card, now }) => {
      const back = roundCents(giftUsed(card) - giftUsed(now));
      return back > 0 ? { text: `O vale ${card.code} recebeu ${brl(back)} de volta.` } : [];
    }),
  };
};

const paidByGift = ({ giftCardId, giftAmount }: Appointment): boolean => Boolean(giftCardId && giftAmount);

/** A cancelled visit still names its card, which has its money. */
const taken = ({ status, giftAmount }: Appointment): number =>
  status === 'Cancelado' ? 0 : (giftAmount ?? 0);

const usedBy = ({ redemptions }: GiftCard, id: string): number =>
  sum(redemptions.filter(({ appointmentId }) => appointmentId === id).map(({ amount }) => amount));

const changedUses = (was: GiftCard, now: GiftCard): string[] =>
  [...was.redemptions, ...now.redemptions]
    .map(({ appointmentId }) => appointmentId)
    .filter((id) => usedBy(was, id) !== usedBy(now, id));

function inOrder({ redemptions }: GiftCard, visits: Appointment[]): Appointment[] {
  const days = new Map(redemptions.map(({ appointmentId, date }) => [appointmentId, date]));
  const dayOf = ({ id, date }: Appointment) => days.get(id) ?? date;
  return visits.sort((a, b) => compare(dayOf(a), dayOf(b)) || byDate(a, b));
}

/** Takes so much from the last uses. */
function cutBack(uses: Appointment[], amount: number): Appointment[] {
  const cut: Appointment[] = [];
  for (let [place, left] = [uses.length - 1, amount]; left > 0 && place >= 0; place -= 1) {
    const visit = uses[place]!;
    const stays = roundCents(Math.max(0, visit.giftAmount! - left));
    left = roundCents(left - visit.giftAmount!);
    cut.push({
      ...visit,
      giftCardId: stays > 0 ? visit.giftCardId : null,
      giftAmount: stays || null,
      payment: 'Pendente',
      parts: opened(visit.parts),
    });
  }
  return cut;
}

/** The card's uses by these visits, as they say them in `paid`; null when the card says the same. */
function corrected(
  card: GiftCard,
  visits: ReadonlySet<string>,
  paid: ReadonlyMap<string, number>,
  uses: Appointment[],
): GiftRedemption[] | null {
  const wrong = new Set([...visits].filter((id) => usedBy(card, id) !== (paid.get(id) ?? 0)));
  if (wrong.size === 0) return null;
  const dates = new Map([
    ...uses.map(({ id, date }) => [id, date] as const),
    ...card.redemptions.map(({ appointmentId, date }) => [appointmentId, date] as const),
  ]);
  return [
    ...card.redemptions.filter(({ appointmentId }) => !wrong.has(appointmentId)),
    ...[...wrong].flatMap((appointmentId) => {
      const amount = paid.get(appointmentId);
      return amount ? { appointmentId, date: dates.get(appointmentId)!, amount } : [];
    }),
  ];
}
