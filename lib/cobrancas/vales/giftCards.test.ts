/*
 * Checks gift cards from the form, through use and merging, to the message. Most tests start from
 * `giftCard()`, worth 100 reais and good until 1 September 2027, lay a few fields over it and
 * compare balances or states instead of whole records. What `redeem` and `unredeem` return is
 * partial, so it is spread over the card or the visit before the next step reads it.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { amountDue } from '@/lib/cobrancas/deposit';
import { giftCard } from '@/lib/cobrancas/testing/records';
import type { Known, News } from '@/lib/consequences/records';
import type { Appointment } from '@/lib/data/records';
import { joined } from '@/lib/data/testing/joined';
import { incomeBy } from '@/lib/negocio/dinheiro/incomeOf';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';

import { giftBalance, giftState } from './balance';
import { findGift, freeGiftCode, newGiftCode } from './code';
import { giftRests } from './consequences';
import { NEW_GIFT, readGiftForm, type GiftForm } from './giftForm';
import { giftMessage } from './giftMessage';
import type { GiftCard } from './records';
import { redeem, unredeem, type GiftUse } from './redeem';
import { GIFT_CARDS } from './rows';

const TODAY = '2027-03-08';
/**
 * The default id must differ from the tested visit's: `unredeem` drops uses by id, and these have
 * to stay.
 */
const used = (amount: number, appointmentId = 'other') => ({ appointmentId, date: '2027-03-02', amount });

// The last day itself still counts. In the last row 30 + 70 leaves nothing, and `giftState` looks
// at the balance before the date.
test.each<[string, Partial<GiftCard>, string]>([
  ['on its last day', { expires: TODAY }, 'ativo'],
  ['on the day after', { expires: '2027-03-07' }, 'vencido'],
  ['without an end', { expires: null }, 'ativo'],
  ['used up, whatever its last day', { expires: '2027-03-07', redemptions: [used(30), used(70)] }, 'usado'],
])('a card %s', (_name, fields, state) => {
  expect(giftState(giftCard(fields), TODAY)).toBe(state);
});

// In the first row 100 − 30 leaves 70 for a visit of 120, so 50 stay due and it isn't 'Pago'. In
// the fourth the visit already has 10 from this card: 110 are due, 100 are taken, and `giftAmount`
// adds up to 110. A string is the reason for a refusal.
test.each<[Partial<GiftCard>, Partial<Appointment>, object | string]>([
  [{ redemptions: [used(30)] }, { value: 120 }, { giftAmount: 70, payment: 'Pendente', due: 50, left: 0 }],
  [{ redemptions: [used(30)] }, { value: 50 }, { giftAmount: 50, payment: 'Pago', due: 0, left: 20 }],
  [
    { amount: 50 },
    { value: 100, deposit: 30, depositStatus: 'pago' },
    { giftAmount: 50, payment: 'Pendente', due: 20, left: 0 },
  ],
  [{}, { value: 120, giftCardId: 'card', giftAmount: 10 }, { giftAmount: 110, due: 10 }],
  [{ expires: '2027-03-07' }, { value: 50 }, 'Vale vencido em 07/03/2027.'],
  [{}, { value: 50, giftCardId: 'another' }, 'Este atendimento já usou outro vale.'],
  [{ redemptions: [used(100)] }, { value: 50 }, 'Este vale não tem mais saldo.'],
  [{}, { value: 0 }, 'Nada a pagar neste atendimento.'],
])('a card with %j on a visit with %j', (fields, owed, expected) => {
  const [card, a] = [giftCard(fields), visit(owed)];
  const use = redeem(card, a, TODAY, amountDue(a));
  if (typeof use === 'string') return expect(use).toBe(expected);
  const paid = { ...a, ...use.visit };
  expect({ ...paid, due: amountDue(paid), left: giftBalance({ ...card, ...use.card }) }).toMatchObject(
    expected as object,
  );
  const undone = unredeem({ ...card, ...use.card }, a);
  expect(giftBalance({ ...card, ...undone.card })).toBe(giftBalance(card));
  // `toEqual` ignores keys whose value is undefined, so `parts` needs no mention.
  expect(undone.visit).toEqual({ giftCardId: null, giftAmount: null, payment: 'Pendente' });
});

test('a cancelled visit gives the card its money back, and takes it again once it is booked', () => {
  const paid = visit({ value: 60, payment: 'Pago', giftCardId: 'card', giftAmount: 60 });
  // `giftRests` uses neither the news nor `nameOf`, so the casts suffice; it gives no card when
  // the redemptions already agree with the visit.
  const cardAfter = (visitNow: Appointment, card: GiftCard) =>
    giftRests({ appointments: [visitNow], gifts: [card] } as unknown as Known, {} as News).changes
      ?.gifts?.[0];
  const back = cardAfter({ ...paid, status: 'Cancelado' }, giftCard({ redemptions: [used(60, paid.id)] }))!;
  expect(giftBalance(back)).toBe(100);
  // The visit still carries its 60, which is entered anew: 100 − 60.
  expect(giftBalance(cardAfter(paid, back)!)).toBe(40);
});

test('a code is found as people type it, and given only once', () => {
  expect(newGiftCode(() => 0.9999)).toBe('VP99999999');
  // Eight draws make a code: the zeros give the one that is taken, so a second round follows,
  // where 0.5 of 31 signs is place 15, the S.
  const draws = [...Array<number>(8).fill(0), ...Array<number>(8).fill(0.5)];
  expect(freeGiftCode([giftCard({ code: 'VPAAAAAAAA' })], () => draws.shift()!)).toBe('VPSSSSSSSS');
  expect(findGift([giftCard()], ' vp-abcd efgh')?.id).toBe('card');
  expect(findGift([giftCard()], 'VPABCDEFG')).toBeUndefined();
});

test('a sale counts whole in its month, once it is paid', () => {
  // The first counts its 100 though it is used up; the second isn't paid, and the third belongs to
  // April.
  const cards = [
    giftCard({ soldAt: '2027-03-31', redemptions: [used(100)] }),
    giftCard({ paid: false }),
    giftCard({ soldAt: '2027-04-01' }),
  ];
  expect(incomeBy(moneyRecords({ gifts: cards }), '2027-03', 'gift').total).toBe(100);
});

test('what two phones took from a card, or were paid for it, both stays', () => {
  // The state both phones started from. The second still says unpaid, which is no change against
  // this one, so the payment stays; the uses add up to 30 + 20.
  const sold = giftCard({ paid: false, method: null });
  const paid = {
    ...sold,
    paid: true,
    method: 'pix',
    soldAt: '2027-03-05',
    redemptions: [used(30, 'a')],
  } as const;
  const later = { ...sold, redemptions: [used(20, 'b')] };
  const card = joined(GIFT_CARDS, sold, { ...paid, redemptions: [...paid.redemptions] }, later);
  expect(card).toMatchObject({ paid: true, method: 'pix', soldAt: '2027-03-05' });
  expect(giftBalance(card)).toBe(50);
});

test('a use that one phone took back stays so, whatever another did to the card meanwhile', () => {
  const a = visit({ value: 40 });
  const spent = { ...giftCard(), ...(redeem(giftCard(), a, TODAY, 40) as GiftUse).card };
  const undone = { ...spent, ...unredeem(spent, a).card };
  // This copy still has the use of 40. Were the lists just put together, 30 would be left instead
  // of 100 − 30 = 70.
  const elsewhere = { ...spent, recipient: 'Bia', redemptions: [...spent.redemptions, used(30, 'b')] };
  expect(giftBalance(joined(GIFT_CARDS, spent, undone, elsewhere))).toBe(70);
  expect(giftBalance(joined(GIFT_CARDS, spent, elsewhere, undone))).toBe(70);
});

// Six months from 31 August end on 28 February, as that month is shorter. The limit of 100.000,00
// is itself allowed, and the refused phone has nine digits where ten are needed.
test.each<[Partial<GiftForm>, object]>([
  [
    { amount: '1.234,56' },
    { amount: 1234.56, expires: '2027-02-28', paid: true, method: 'pix', recipient: null },
  ],
  [
    { amount: '100.000,00', method: null, months: 12 },
    { amount: 100_000, expires: '2027-08-31', paid: false },
  ],
  [{ amount: '100.000,01' }, { amount: 'Informe o valor do vale.' }],
  [{ amount: '' }, { amount: 'Informe o valor do vale.' }],
  [{ recipientPhone: '(71) 9999-123' }, { recipientPhone: 'WhatsApp com DDD.' }],
])('a card sold with %j', (typed, expected) => {
  const read = readGiftForm('2026-08-31')({ ...NEW_GIFT, ...typed });
  expect('value' in read ? read.value : read.errors).toMatchObject(expected);
});

test('the message has what is known of the card', () => {
  const bare = giftCard({ expires: null });
  const gift = giftCard({ recipient: 'Ana Lima', buyer: 'Bia Reis', service: 'Corte', message: 'Parabéns!' });
  // Absent parts leave no empty line; the link is matched loosely, as its start comes from
  // `APP_URL`.
  expect(giftMessage(bare, 'Studio').split('\n')).toEqual([
    'Você ganhou um vale-presente! 🎁',
    'Valor: R$ 100,00',
    'Código: VPABCDEFGH',
    expect.stringMatching(/^Veja e agende: .*\/vale\/VPABCDEFGH$/),
    'Studio',
  ]);
  expect(giftMessage(gift, 'Studio').split('\n').slice(0, 4)).toEqual([
    'Ana, você ganhou um vale-presente de Bia! 🎁',
    'Corte · Valor: R$ 100,00',
    '“Parabéns!”',
    'Código: VPABCDEFGH · válido até 01/09/2027',
  ]);
});
