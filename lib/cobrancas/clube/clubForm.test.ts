/*
 * Checks how the typed form becomes a member, what the joining hint says and which plans are
 * offered again. The first table types one field at a time over a form that reads well, so each
 * error comes from that field alone. The second test passes the read value on to the due rules,
 * because a month already paid shows there as a pause and not as a payment.
 */
import { clubMember } from '@/lib/cobrancas/testing/records';

import { dueHint, knownPlans, newMember, readClubForm, type ClubForm } from './clubForm';
import { dueMonths, monthToReceive } from './dues';

/**
 * The cancelled membership of ana does not stop her from joining again; only an active one does,
 * as with bia.
 */
const members = [clubMember({ clientId: 'bia' }), clubMember({ clientId: 'ana', status: 'cancelado' })];

test.each<[Partial<ClubForm>, object]>([
  [{}, { startDate: '2027-03-31', billDay: 28, price: 99.9, sessions: 2, status: 'ativo', services: null }],
  [{ clientId: '' }, { clientId: 'Escolha o cliente.' }],
  [{ clientId: 'bia' }, { clientId: 'Este cliente já tem uma assinatura ativa.' }],
  [{ planName: ' ' }, { planName: 'Dê um nome ao plano (ex.: Clube Barba).' }],
  [{ price: '0' }, { price: 'Informe o valor da mensalidade.' }],
  [{ billDay: '29' }, { billDay: 'Dia de cobrança entre 1 e 28.' }],
  [{ billDay: '' }, { billDay: 'Dia de cobrança entre 1 e 28.' }],
])('a new member with %j', (typed, expected) => {
  // Joining on the 31st gives bill day 28, since newMember caps it at the last day allowed.
  const form = { ...newMember('ana', '2027-03-31'), planName: 'Clube Barba', price: '99,90', ...typed };
  const read = readClubForm(members, '2027-03-31')(form);
  expect('value' in read ? read.value : read.errors).toMatchObject(expected);
});

test('who joins the same plan again at a new price owes no month that was paid', () => {
  const payments = [{ month: '2027-03', paidAt: '2027-03-05', amount: 99, method: 'pix' }] as const;
  const before = [clubMember({ status: 'cancelado', payments: [...payments] })];
  const form = { ...newMember('ana', '2027-03-08'), price: '120' };
  // The name differs in case only, and hasPaid folds both names, so this is still the same plan.
  const again = { ...form, planName: 'clube barba', billDay: '10' };
  const join = (typed: ClubForm) => {
    const read = readClubForm(before, '2027-03-08')(typed);
    if (!('value' in read)) throw new Error(JSON.stringify(read.errors));
    return clubMember(read.value);
  };
  // March falls due on the joining day, 2027-03-08, which the one-day pause covers, so it is not
  // charged. The pause ends on the 9th, and April falls due on the 10th as usual.
  expect(monthToReceive(join(again), '2027-03-31')).toBeNull();
  expect(dueMonths(join(again), '2027-04-10')).toEqual(['2027-04']);
  expect(dueHint(before, again, '2027-03-08')).toBe(
    'O mês de março/2027 já foi pago, os outros todo dia 10.',
  );
  const other = { ...again, planName: 'Clube Corte' };
  // The March payment was for another plan, so no pause is added and March is due at once.
  expect(dueMonths(join(other), '2027-03-08')).toEqual(['2027-03']);
  expect(dueHint(before, other, '2027-03-08')).toBe('O 1º mês vence na entrada, os outros todo dia 10.');
});

test('offers the plans sold so far as they are sold now', () => {
  // Barba is sold at 90 and again at 92: the later price wins, but the plan keeps its first place.
  // Cílios is the fifth plan and drops out.
  const sold = ['Barba', 'Corte', 'Barba', 'Unhas', 'Pele', 'Cílios'].map((planName, place) =>
    clubMember({ planName, price: 90 + place }),
  );
  expect(knownPlans(sold).map(({ planName, price }) => `${planName} ${price}`)).toEqual([
    'Barba 92',
    'Corte 91',
    'Unhas 93',
    'Pele 94',
  ]);
});
