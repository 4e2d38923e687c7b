/*
 * Turns the debts of one month of sample records into charges, and charges into messages. The
 * tests check how debts are grouped, that paying the rows of a charge clears just its amount, and
 * that the message reaches the person who owes.
 */
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { ONE_MONTH } from '@/lib/negocio/dinheiro/testing/oneMonth';
import { nothingSettled, paymentOf, settler } from '@/lib/negocio/receber/settle';
import { withDefaults } from '@/lib/perfil/defaults';

import { chargeMessage, chargesOf } from './charges';
import { clubMember, giftCard } from './testing/records';

/**
 * Each phone is made from the name of its client, so an expected phone tells whose number was
 * picked. The gift card carries a phone for its recipient as well, which must not be used.
 */
const records = {
  ...ONE_MONTH,
  today: '2027-05-25',
  clients: ONE_MONTH.clients.map((client) => ({ ...client, phone: `phone of ${client.name}` })),
  club: [clubMember({ clientId: 'Otto', billDay: 5, startDate: '2027-03-05' })],
  gifts: [giftCard({ buyer: 'paula', recipient: 'Ana', recipientPhone: 'phone of Ana', paid: false })],
};

test('each debt has a card, and the months of a member share theirs', () => {
  const debts = debtsOf(records);
  const charges = chargesOf(debts.rows);
  expect(charges).toHaveLength(8);
  const months = charges.find(({ id }) => id === 'club:member')!;
  // Joined on 5 March with bill day 5, so by 25 May three months are open: 3 × 99 = 297, dated by
  // the oldest.
  expect(months).toMatchObject({
    amount: 3 * 99,
    what: 'Clube Barba · 3 meses',
    date: '2027-03-05',
    rows: [{ month: '2027-03' }, { month: '2027-04' }, { month: '2027-05' }],
  });

  const settled = nothingSettled();
  const { pay } = settler({ ...records, appointments: [] }, settled);
  for (const row of months.rows) pay(paymentOf(row), { id: 'resto', on: records.today });
  const club = settled.club.map(({ after }) => after);
  // The debts are worked out again from the members as the payments left them, so the total must
  // fall by exactly 297.
  expect(debtsOf({ ...records, club }).total).toBe(debts.total - months.amount);
});

test.each([
  [
    'gift:card',
    'phone of Paula',
    'Olá Paula! O pagamento de R$ 100,00 referente a Vale-presente do dia 01/03/2027',
  ],
  [
    'sale:on credit',
    'phone of Eva',
    'Olá Eva! O pagamento de R$ 120,00 referente a Venda nº 1 do dia 25/03/2027',
  ],
])('%s is asked for from who owes it', (id, phone, text) => {
  const charge = chargesOf(debtsOf(records).rows).find((one) => one.id === id)!;
  const clientById = (wanted: string) => records.clients.find((client) => client.id === wanted);
  const message = chargeMessage(charge, 'ultimo', clientById, withDefaults({}));
  expect(message).toMatchObject({ phone, title: 'Cobrança · Último aviso' });
  expect(message.text).toContain(text);
});
