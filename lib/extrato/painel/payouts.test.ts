/*
 * Checks how unpaid card sales are split by payout day into expected sums and missing ones, with
 * sales that have a payout transaction left out of both.
 */
import { cardSale } from '../testing/records';

import { openPayouts } from './payouts';

const TODAY = '2027-03-20';

// Both edges are covered: 2027-02-03 is exactly 45 days back and counts, 2027-02-02 doesn't, so 5
// + 6 = 11 are missing.
test('card sales wait for their payout from today on, and are missed for 45 days after', () => {
  const sales = [
    { payoutDate: '2027-03-25', net: 10 },
    { payoutDate: '2027-03-25', net: 20.5 },
    { payoutDate: '2027-03-25', net: 7, provider: 'rede' },
    { payoutDate: TODAY, net: 1 },
    { payoutDate: '2027-03-21', payoutTxId: 'arrived' },
    { payoutDate: '2027-03-19', net: 5 },
    { payoutDate: '2027-02-03', net: 6 },
    { payoutDate: '2027-02-02', net: 100 },
    { payoutDate: '2027-03-18', payoutTxId: 'arrived' },
  ];
  expect(openPayouts(sales.map(cardSale), TODAY)).toEqual({
    expected: [
      { provider: 'stone', date: TODAY, net: 1 },
      { provider: 'stone', date: '2027-03-25', net: 30.5 },
      { provider: 'rede', date: '2027-03-25', net: 7 },
    ],
    missing: { count: 2, net: 11 },
  });
});
