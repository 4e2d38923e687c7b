import { clubMember } from '@/lib/cobrancas/testing/records';

import { knownPlans, newMember, readClubForm, type ClubForm } from './clubForm';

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
  const form = { ...newMember('ana', '2027-03-31'), planName: 'Clube Barba', price: '99,90', ...typed };
  const read = readClubForm(members, '2027-03-31')(form);
  expect('value' in read ? read.value : read.errors).toMatchObject(expected);
});

test('offers the plans sold so far as they are sold now', () => {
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
