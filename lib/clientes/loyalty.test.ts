/*
 * Checks both ways of rewarding a client's paid visits, the card that counts them and the points
 * that add up their value, and then the clean-up of the stored rewards. The visits of `OTHERS` are
 * mixed in because both ways share one filter: if it let one through, the expected numbers would
 * no longer fit. The tests rely on `visit` giving its visits to 'ana' by default.
 */
import { visit } from '@/lib/agenda/testing/visit';

import { cleanRewards, loyaltyStatus, pointsBalance, type LoyaltyRedemption } from './loyalty';
import points from './points.cases.json';

const paid = (value = 50) => visit({ status: 'Realizado', payment: 'Pago', value });
const CARD = { enabled: true, everyN: 10, reward: 'Hidratação' };
/** None of them counts. */
const OTHERS = [
  visit({ status: 'Realizado' }),
  visit({ payment: 'Pago' }),
  { ...paid(), clientId: 'bia' },
  { ...paid(), packageId: 'p1' },
  { ...paid(), sample: true },
];

// With a reward every 10 visits, 21 visits make 2 rewards and 1 visit towards the next, so 9 are
// missing. Three handed over would leave -1, which is held at 0. At exactly 20 the count starts
// again, so `toNext` is a full 10 and not 0.
test.each([
  [21, 0, { earned: 2, available: 2, progress: 1, toNext: 9 }],
  [21, 3, { earned: 2, available: 0, progress: 1, toNext: 9 }],
  [20, 1, { earned: 2, available: 1, progress: 0, toNext: 10 }],
])('%s paid visits and %s rewards handed over', (visits, loyaltyRedeemed, status) => {
  const appointments = [...OTHERS, ...Array.from({ length: visits }, () => paid())];
  expect(loyaltyStatus({ id: 'ana', loyaltyRedeemed }, appointments, CARD)).toMatchObject(status);
});

test('a card that is off has no status', () => {
  // An `everyN` of 0 turns the card off even when it is enabled, since the visits are divided by
  // it.
  const off = [undefined, { ...CARD, enabled: false }, { ...CARD, everyN: 0 }];
  expect(off.map((settings) => loyaltyStatus({ id: 'ana' }, [paid()], settings))).toEqual([null, null, null]);
});

test.each(points.earned)('R$ $paid at $perReal points per real make $points points', (given) => {
  const visits = [...OTHERS, paid(given.paid)];
  expect(pointsBalance({ id: 'ana' }, visits, given.perReal).earned).toBe(given.points);
});

test('points asked for are used until the reward is cancelled', () => {
  const redemption = { id: '1', clientId: 'ana', reward: 'Brinde', points: 20, createdAt: '' };
  const redemptions: LoyaltyRedemption[] = [
    { ...redemption, status: 'pendente' },
    { ...redemption, status: 'entregue' },
    { ...redemption, status: 'cancelado' },
    { ...redemption, status: 'pendente', clientId: 'bia' },
  ];
  // One visit of 50 at 1 point per real earns 50. The pending and the delivered reward take 20
  // each; the cancelled one and the one of 'bia' take nothing.
  expect(pointsBalance({ id: 'ana' }, [paid()], 1, redemptions)).toEqual({
    earned: 50,
    used: 40,
    balance: 10,
  });
  // Nothing earned minus 40 used would be -40, but a balance never goes below 0.
  expect(pointsBalance({ id: 'ana' }, [], 1, redemptions).balance).toBe(0);
});

test('rewards that nobody can buy are left out', () => {
  expect(cleanRewards(points.rewards.stored)).toEqual(points.rewards.shown);
  // All twelve have a name and a cost, so only the limit can drop two of them.
  expect(cleanRewards(Array.from({ length: 12 }, () => ({ name: 'a'.repeat(90), cost: 1 })))).toHaveLength(
    10,
  );
  expect(cleanRewards(null)).toEqual([]);
});
