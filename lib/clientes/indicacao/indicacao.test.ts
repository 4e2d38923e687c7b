/*
 * Checks the referral programme without rendering anything: codes and share texts, the coupons and
 * notes owed to referrers, the report, and the reading of typed settings. The reward test chains
 * its steps, each building on what came before: owed pairs, then coupons, then notes, then the
 * pairs that are still owed. `rita`, `friends` and `done` serve both the reward test and the
 * report test.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Client } from '@/lib/data/records';

import { readReferral, referralForm } from './referralForm';
import { makeReferralCode, referralLink, referralShareText } from './referralLink';
import { referralStats } from './referralStats';
import { pendingRewards, rewardCode, rewardedReferrers, withRewards } from './rewards';

const client = (id: string, fields: Partial<Client> = {}) => ({ id, name: id, ...fields }) as Client;

// ELIDA takes A1B, the first three signs of the cleaned id A1B2C3. BERNARDETE is cut to six
// letters, and with BERNARA1B taken the window moves on by one, to 1B2. JO is padded to JOX, and
// the id AB is too short for a window, so counting starts at 2. A blank name gives CLI, where
// CLIABC and CLI2 are taken and 3 is free.
test.each([
  ['Élida Souza', 'a1b2-c3', [], 'ELIDAA1B'],
  ['Bernardete', 'a1b2-c3', ['BERNARA1B'], 'BERNAR1B2'],
  ['Jô', 'ab', [], 'JOX2'],
  [' ', 'abc', ['CLIABC', 'CLI2'], 'CLI3'],
])('the code of "%s"', (name, id, taken, code) => {
  expect(makeReferralCode({ id, name }, new Set(taken))).toBe(code);
});

test.each([
  [{ kind: 'value', amount: 1500 }, ' e ganhe R$ 1500,00 de desconto'],
  [{ kind: 'percent', amount: 7.5 }, ' e ganhe 7,5% de desconto'],
  [{ amount: 0 }, ''],
] as const)('what friends gain with %j', (discount, gain) => {
  const link = referralLink('https://v.br', 'ana', 'ANA1');
  expect(referralShareText('', link, discount)).toBe(
    `Oi! Indico meu profissional. Agende pelo meu link${gain} no primeiro horário: https://v.br/agendar/ana?ref=ANA1`,
  );
});

const rita = client('rita');
const friends = [client('ana', { referredBy: 'rita' }), client('bia', { referredBy: 'rita' })];
const done = (clientId: string, fields = {}) => visit({ clientId, status: 'Realizado', ...fields });

test('each friend who came earns one coupon and one note, also when both come at once', () => {
  // None of these earns anything: one names itself, one names a referrer who isn't in the list,
  // and the visit of the third isn't done.
  const others = [
    client('self', { referredBy: 'self' }),
    client('lost', { referredBy: 'gone' }),
    client('booked', { referredBy: 'rita' }),
  ];
  const clients = [rita, ...friends, ...others];
  const visits = [done('ana'), done('bia'), done('self'), done('lost'), visit({ clientId: 'booked' })];
  const owed = pendingRewards(clients, visits);
  const codes = [rewardCode('rita', 'ana'), rewardCode('rita', 'bia')];
  expect(codes.every((code) => /^INDICA[0-9A-Z]{4}$/.test(code))).toBe(true);

  const settings = { rewardKind: 'value', rewardAmount: 20, rewardDays: 7 } as const;
  const coupons = withRewards([], owed, settings, '2027-03-08');
  const coupon = { kind: 'value', amount: 20, until: '2027-03-15' };
  expect(coupons).toEqual(codes.map((code) => ({ code, ...coupon })));
  // A second run weeks later finds both codes there and adds nothing, so the coupons keep the end
  // they got from the first run.
  expect(withRewards(coupons, owed, settings, '2027-04-01')).toEqual(coupons);

  const [rewarded] = rewardedReferrers(owed, '2027-03-08');
  expect(rewarded?.referralRewards).toEqual([
    { code: codes[0], forClientId: 'ana', at: '2027-03-08' },
    { code: codes[1], forClientId: 'bia', at: '2027-03-08' },
  ]);
  expect(pendingRewards([rewarded!, ...friends, ...others], visits)).toEqual([]);
});

test('the report puts who brought clients before who invited many', () => {
  const leo = client('leo', { referralRewards: [{ code: 'X', forClientId: 'caio', at: '' }] });
  const clients = [rita, leo, ...friends, client('caio', { referredBy: 'leo' })];
  // Both visits make `caio` one converted friend, but the second lies after the last day asked
  // for, so the revenue is 80 and not 100.
  const visits = [done('caio', { value: 80 }), done('caio', { date: '2027-04-01', value: 20 })];
  expect(referralStats(clients, visits, '', '2027-03-31')).toEqual({
    referrers: [
      { referrer: leo, invited: 1, converted: 1, revenue: 80, rewards: 1 },
      { referrer: rita, invited: 2, converted: 0, revenue: 0, rewards: 0 },
    ],
    ...{ invited: 3, converted: 1, revenue: 80 },
  });
});

// Days are held between 7 and 365, and 0 falls back to 90. As a percentage 101 is refused.
test.each([
  [{ rewardDays: '3' }, { rewardDays: 7, friendAmount: 10 }],
  [
    { rewardDays: '400', friendAmount: '' },
    { rewardDays: 365, friendAmount: 0 },
  ],
  [
    { rewardDays: '0', friendKind: 'value', friendAmount: '150,5' },
    { rewardDays: 90, friendAmount: 150.5 },
  ],
  [{ friendKind: 'value', friendAmount: '1.000' }, { friendAmount: 1000 }],
  [{ friendAmount: ',5' }, { friendAmount: 0.5 }],
  [{ rewardAmount: '101' }, { rewardAmount: 'Desconto inválido (porcentagem até 100).' }],
] as const)('the programme %j', (typed, expected) => {
  const read = readReferral({ ...referralForm(), ...typed });
  expect('value' in read ? read.value : read.errors).toMatchObject(expected);
});
