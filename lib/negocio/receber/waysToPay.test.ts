/*
 * Checks which debts an amount is taken to pay, and which way comes first. Debts are written as
 * short text and each way is printed in the same shape, with the part paid in place of the whole
 * debt.
 */
import { waysToPay, type Debt } from './waysToPay';

/** "Ana 35 9": who owes how much since which day of March. */
const debtsIn = (text: string): Debt[] =>
  text.split(', ').map((debt) => {
    const [clientId = '', amount, day = '', kind = 'visit'] = debt.split(' ');
    return { kind, clientId, amount: Number(amount), date: `2027-03-${day.padStart(2, '0')}` };
  });
/**
 * Eva has no family and everybody else shares one, so Ana and Davi may be paid in one sum, but Ana
 * and Eva may not.
 */
const siblings = (clientId: string | null) => (clientId === 'Eva' ? undefined : 'Nogueira');
const ways = (debts: string, amount: number) =>
  waysToPay(debtsIn(debts), amount, siblings).map((way) =>
    way.map(({ row, amount: part }) => `${row.clientId} ${part} ${Number(row.date.slice(8))}`).join(' + '),
  );

// Only the first way is compared. In the row of 55, the 30 and the 25 would add up, but 30 is not
// the first debt of day 9, so a part of the oldest, 90, wins.
test.each([
  ['one as high, the older of two', 'Eva 35 8, Eva 20 9, Eva 20 12', 20, 'Eva 20 9'],
  ['one as high as others together', 'Eva 35 8, Eva 20 9, Eva 55 12', 55, 'Eva 55 12'],
  ['all of them, to the cent', 'Eva 0.1 8, Eva 0.2 9', 0.3, 'Eva 0.1 8 + Eva 0.2 9'],
  ['some of one day', 'Eva 100 1, Eva 80 16, Eva 50 16, Eva 30 16', 110, 'Eva 80 16 + Eva 30 16'],
  ['the last ones', 'Eva 200 1, Eva 80 9, Eva 80 12', 160, 'Eva 80 9 + Eva 80 12'],
  ['no chance sum', 'Eva 90 1, Eva 70 9, Eva 30 9, Eva 25 12', 55, 'Eva 55 1'],
  ['one, and a part of the next', 'Eva 35 8, Eva 80 9', 60, 'Eva 35 8 + Eva 25 9'],
  ['what may be paid in part', 'Eva 99 8 club, Eva 80 9', 60, 'Eva 60 9'],
  ['brother and sister', 'Ana 150 9, Ana 150 16, Davi 130 16', 280, 'Ana 150 16 + Davi 130 16'],
  ['neither with a stranger', 'Ana 150 16, Eva 130 16', 280, undefined],
  ['not more than is owed', 'Eva 35 8, Eva 20 9', 60, undefined],
])('an amount pays %s', (_, debts, amount, surest) => expect(ways(debts, amount)[0]).toBe(surest));

// The kind of way counts before the owner: the family's 60 + 60 of day 1 precede Ana's own two in
// turn. That pair is found three times and listed once.
test('the surest way comes first, and one client’s before a family’s', () => {
  expect(ways('Ana 60 1, Davi 60 1, Ana 60 9, Ana 200 16, Davi 120 16', 120)).toEqual([
    'Davi 120 16',
    'Ana 60 1 + Davi 60 1',
    'Ana 60 1 + Ana 60 9',
    'Davi 60 1 + Davi 60 16',
    'Ana 120 16',
  ]);
});
