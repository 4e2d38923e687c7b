/*
 * Follows the monthly tax from the payments and bills that are known to the day it is next due.
 * Most cases go through dasStatus, which finds the open month from the paid entries and lets a
 * matching bill replace the day and the amount of the settings. The others check how a bill's
 * payment is categorised and whether somebody counts as a MEI, as both rest on telling the tax
 * from similar names.
 */
import { stamped } from '@/lib/data/testing/stamped';
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';

import { payBill } from '../bills';
import type { FinBill } from '../records';
import { DEFAULT_SETTINGS, liveSettings, paysDas } from '../settings';
import { bill, entry } from '../testing/records';

import { dasStatus } from './das';

const das = entry({ category: 'DAS MEI', scope: 'negocio' });
const of = (...dates: string[]) => dates.map((date) => ({ ...das, date }));
// After the name come today, the day of the month it is due, the entries, and then the due day,
// the days left and whether it is late. After a gap, a payment more than 10 days before its own
// month's due day is for the month before: 2027-04-02 is 18 days early and pays March, 2027-04-19
// is one day early and pays April. The description written by the button goes before that rule, so
// the entry of 2027-04-25 pays March. However long the gap, nothing older than last month is asked
// for.
test.each([
  ['on its day', '2027-03-20', 20, [], '2027-03-20', 0, false],
  ['a day later', '2027-03-21', 20, [], '2027-03-20', -1, true],
  ['once it is paid', '2027-03-21', 20, [das], '2027-04-20', 30, false],
  ['entered, but not paid yet', '2027-03-21', 20, [{ ...das, paid: false }], '2027-03-20', -1, true],
  ['paid last month', '2027-04-01', 20, [das], '2027-04-20', 19, false],
  ['on the 31st, in a shorter month', '2027-04-30', 31, [], '2027-04-30', 0, false],
  ['paid in December', '2027-12-05', 20, of('2027-12-01'), '2028-01-20', 46, false],
  ['left out last month', '2027-04-05', 20, of('2027-02-20'), '2027-03-20', -16, true],
  ['of last month, paid late', '2027-04-05', 20, of('2027-02-20', '2027-04-02'), '2027-04-20', 15, false],
  ['of both months', '2027-04-05', 20, of('2027-02-20', '2027-04-02', '2027-04-05'), '2027-05-20', 45, false],
  [
    'always paid a month late',
    '2027-05-05',
    20,
    of('2027-01-20', '2027-03-02', '2027-04-02'),
    '2027-04-20',
    -15,
    true,
  ],
  [
    'left out once, and on time again',
    '2027-05-05',
    20,
    of('2027-02-20', '2027-04-19'),
    '2027-05-20',
    15,
    false,
  ],
  [
    'left out, and then noted by the button',
    '2027-05-05',
    20,
    [...of('2027-02-20'), { ...das, date: '2027-04-25', description: 'DAS MEI Março 2027' }],
    '2027-04-20',
    -15,
    true,
  ],
  ['paid twice in a month', '2027-04-21', 20, of('2027-03-02', '2027-03-20'), '2027-04-20', -1, true],
  ['of someone new', '2027-04-05', 20, [], '2027-04-20', 15, false],
])('the monthly tax %s', (_name, today, dasDay, paid, due, daysLeft, late) => {
  const status = dasStatus({ ...DEFAULT_SETTINGS, dasDay }, paid, [], today);
  // No bills are passed, so the value is the one of the default settings.
  expect(status).toMatchObject({ due, daysLeft, late, value: 86.05 });
});

// A monthly bill is found even when its next day is in a later month. With March open and the bill
// due on 2027-04-22, March counts as paid. The last two names hold "das" or "DAS" and still aren't
// the tax, not even under its category.
test('a bill for the monthly tax is that tax, whatever its category', () => {
  const status = (fields: Partial<FinBill>, today: string) =>
    dasStatus(DEFAULT_SETTINGS, [], [bill({ name: 'DAS MEI', amount: 92.05, ...fields })], today);
  expect(status({ nextDue: '2027-03-22' }, '2027-03-21')).toMatchObject({ daysLeft: 1, value: 92.05 });
  expect(status({ nextDue: '2027-04-22' }, '2027-03-21')).toMatchObject({ paid: true, late: false });
  expect(status({ name: 'Casa das Tintas' }, '2027-03-21').bill).toBeUndefined();
  expect(status({ name: 'Parcelamento DAS', category: 'DAS MEI' }, '2027-03-21').bill).toBeUndefined();
});

// The name decides before the category does: a tax bill filed elsewhere is paid as the tax, and an
// old debt filed as the tax is not. Other bills keep their category.
test.each([
  ['Guia DAS', 'Contas da casa', 'DAS MEI'],
  ['Parcelamento DAS', 'DAS MEI', 'Impostos'],
  ['Parcelamento do sofá', 'Moradia', 'Moradia'],
])('what pays the bill "%s" of "%s" is "%s"', (name, category, paidAs) => {
  expect(payBill(bill({ name, category }), '2027-03-21').tx.category).toBe(paidAs);
});

// Null means that nothing was said, and then a payment or a bill of the tax is enough for a yes.
// Without one it stays null and doesn't become a no. An answer that was given outweighs both.
test.each([
  ['never said so', null, [], [], null],
  ['has paid the tax', null, [das], [], true],
  ['keeps it as a bill', null, [], [bill({ name: 'DAS' })], true],
  ['only pays off old ones', null, [], [bill({ name: 'Parcelamento DAS' })], null],
  ['pays one, and says no', false, [das], [], false],
])('whether somebody is a MEI who %s', (_who, said, entries, bills, meiEnabled) => {
  const documents = [{ ...DEFAULT_SETTINGS, id: 'settings', updatedAt: 1, meiEnabled: said }];
  expect(liveSettings(documents, paysDas(entries, bills)).meiEnabled).toBe(meiEnabled);
});

// The category is the same each time, so only the description can make the difference.
test('noted as an expense of the business alone, it is paid, unless it is a part of an old debt', () => {
  const after = (description: string) => {
    const expense = {
      ...stamped('e'),
      date: '2027-03-19',
      value: 86.05,
      category: 'Taxas' as const,
      description,
    };
    return dasStatus(DEFAULT_SETTINGS, withCosts({ txs: [], expenses: [expense] }), [], '2027-03-21').paid;
  };
  expect(['DAS', 'Simples Nacional', 'Parcelamento DAS', 'Casa das Tintas'].map(after)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});
