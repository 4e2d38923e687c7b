/*
 * Checks the life of a bill: when it is due again, how near its day is, what is listed and summed
 * as still to pay, and what a payment makes of it. The dates lie around the ends of months and the
 * edges of each range.
 */
import { billsDue, billStatus, billsToPay, monthlyCommitted, nextDueAfter, payBill } from './bills';
import { bill } from './testing/records';

// A month without the day takes its last one: the 31st of January leads to the 28th of February.
test.each([
  ['semanal', '2027-12-29', '2028-01-05'],
  ['mensal', '2027-01-31', '2027-02-28'],
  ['mensal', '2027-12-10', '2028-01-10'],
  ['anual', '2028-02-29', '2029-02-28'],
] as const)('a bill "%s" due on %s is due again on %s', (recurrence, nextDue, next) => {
  expect(nextDueAfter(bill({ recurrence, nextDue }))).toBe(next);
});

// A reminder reaches at least three days ahead: on the 7th the bill is "breve" even with 2 days
// set. On the 5th it is five days away and still "futura".
test.each([
  ['2027-03-11', 2, 'atrasada'],
  ['2027-03-10', 2, 'hoje'],
  ['2027-03-07', 2, 'breve'],
  ['2027-03-05', 2, 'futura'],
  ['2027-03-01', 10, 'breve'],
])('on %s, a bill of the 10th with a reminder %i days ahead is "%s"', (today, remindDays, status) => {
  expect(billStatus(bill({ remindDays }), today)).toBe(status);
});

test('the bills of the next week and those that are late, in their order', () => {
  const dates = ['2027-03-13', '2027-03-12', '2026-01-01', '2027-03-05'];
  const bills = [...dates.map((nextDue) => bill({ nextDue })), bill({ active: false })];
  // Seven days from the 5th reach the 12th, which still counts; the 13th is left out.
  const due = billsDue(bills, '2027-03-05').map(({ nextDue }) => nextDue);
  expect(due).toEqual(['2026-01-01', '2027-03-05', '2027-03-12']);
});

test('what is to pay: all that is open, what of it is late, and the amount of this month', () => {
  const dates = ['2027-04-01', '2027-03-31', '2027-02-28', '2027-03-04'];
  const bills = [...dates.map((nextDue) => bill({ nextDue, amount: 0.1 })), bill({ active: false })];
  const { open, late, ofMonth } = billsToPay(bills, '2027-03-05');
  expect(open.map(({ nextDue }) => nextDue)).toEqual(dates.toSorted());
  // The bill missed on the 28th of February counts in March by its next date, the 28th. With those
  // of the 4th and the 31st that makes three times 0.1.
  expect([late, ofMonth]).toEqual([2, 0.3]);
  const weekly = bill({ nextDue: '2027-03-04', amount: 10, recurrence: 'semanal' });
  // The weekly bill is due on the 4th, 11th, 18th and 25th, so March takes four times 10.
  expect(billsToPay([weekly], '2027-03-05')).toMatchObject({ open: [weekly], late: 1, ofMonth: 40 });
});

test('what the bills take out of a month', () => {
  const bills = [
    bill({ amount: 100 }),
    bill({ amount: 10, recurrence: 'semanal' }),
    bill({ amount: 100, recurrence: 'anual' }),
    bill({ amount: 100, recurrence: 'unica' }),
    bill({ amount: 100, active: false }),
  ];
  // 100 a month, 10 × 52 / 12 = 43.33 for the weekly bill and 100 / 12 = 8.33 for the yearly one;
  // the bill that comes once adds nothing.
  expect(monthlyCommitted(bills)).toBe(151.67);
});

test('paying a bill makes its entry and moves it on; one that comes once is over', () => {
  const rent = bill({ accountId: 'a' });
  const { tx, next } = payBill(rent, '2027-03-08');
  expect(tx).toMatchObject({
    date: '2027-03-08',
    amount: 120,
    accountId: 'a',
    billId: 'b',
    category: 'Outros',
    paid: true,
  });
  // The next date is counted from the due date, the 10th, not from the day of payment, the 8th.
  expect(next).toEqual({ ...rent, nextDue: '2027-04-10' });

  // Zero and null are kept as given: only an argument left out falls back to the bill's own amount
  // and account.
  const once = payBill({ ...rent, recurrence: 'unica' }, '2027-03-08', 0, null);
  expect(once.tx).toMatchObject({ amount: 0, accountId: null });
  expect(once.next).toMatchObject({ active: false, nextDue: '2027-03-10' });
});
