/*
 * Checks how a bill is split and how a typed form becomes a bill or an error. `typed` lays a few
 * fields over a valid form and reads it as of 14 March 2027, so that a row shows just what matters
 * to it.
 */
import type { FinBill } from '../records';
import { bill } from '../testing/records';

import { newForm, readBillForm, type BillForm } from './billForm';
import { sharesOf, splitEqual } from './split';

const typed = (fields: Partial<BillForm>, edited?: FinBill) =>
  readBillForm(
    { ...newForm('a'), name: 'Luz', amount: '100', due: '10/03/2027', ...fields },
    '2027-03-14',
    edited,
  );

test('a bill is shared out to the last cent', () => {
  // The others pay 33.33 each; the cent left over is mine.
  expect(splitEqual(100, ['Lia', 'Rui'])).toEqual({
    mine: 33.34,
    shares: [
      { name: 'Lia', share: 33.33 },
      { name: 'Rui', share: 33.33 },
    ],
  });
  // Shares follow what was really paid: 30 each of 90 become 20 each of 60.
  const { shares } = splitEqual(90, ['Lia', 'Rui']);
  expect(sharesOf(shares, 90, 60).map(({ share }) => share)).toEqual([20, 20]);
});

test('what was typed becomes a bill', () => {
  const names = Array.from({ length: 11 }, (_, place) => `P${place}`).join(' , ,');
  // Eleven names are cut to ten, and the empty pieces between commas don't count.
  expect(typed({ amount: '1.500', remind: '45', barcode: '8360 1', splitNames: names })).toMatchObject({
    value: { amount: 1500, nextDue: '2027-03-10', remindDays: 30, barcode: '83601', split: { length: 10 } },
  });
  expect(typed({ amount: '0', remind: '' })).toMatchObject({
    value: { amount: 0, remindDays: 0, barcode: null, split: [] },
  });
});

test.each([
  [{ name: ' ' }, 'name'],
  [{ amount: '' }, 'amount'],
  [{ amount: '-5' }, 'amount'],
  [{ due: '31/02/2027' }, 'due'],
  [{ due: '10/03/2026', autoPay: true }, 'due'],
])('%j is no bill', (fields, wrong) => {
  expect(typed(fields)).toHaveProperty(`errors.${wrong}`);
});

test('what pays itself is paid once for a day that has just passed; stored, it can always be saved', () => {
  // Monthly, the 10th of January, February and March have all passed by 14 March.
  const late = { due: '10/01/2027', autoPay: true };
  expect(typed({ autoPay: true })).toHaveProperty('value');
  expect(typed({ ...late, recurrence: 'unica' })).toHaveProperty('value');
  expect(typed(late, bill({ nextDue: '2027-01-10', autoPay: true }))).toHaveProperty('value');
  expect(typed(late, bill({ nextDue: '2027-01-10' }))).toHaveProperty('errors.due');
});
