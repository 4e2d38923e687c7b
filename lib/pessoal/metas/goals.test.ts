/*
 * Covers the goals from list to form: their order and sums per area, then what the typed goal and
 * deposit forms accept.
 */
import { deposits, goal } from '../testing/records';

import { formOf, readDepositForm, readGoalForm } from './goalForm';
import { areaPlan, goalsOf } from './goalList';

/**
 * "reached" is the oldest yet must come last, because being done outweighs age. Of the open ones,
 * only "old" has a deadline here: 1,200 over the three months from March to June gives the 400 per
 * month.
 */
const goals = [
  goal({ id: 'reached', done: true, createdAt: 1 }),
  goal({ id: 'new', createdAt: 3, deposits: deposits(100) }),
  goal({ id: 'old', createdAt: 2, target: 1200, deadline: '2027-06-03' }),
  goal({ id: 'shop', scope: 'negocio', target: 50 }),
];

test('goals still to be reached come first, and only they are summed up', () => {
  expect(goalsOf(goals, 'pessoal').map(({ id }) => id)).toEqual(['old', 'new', 'reached']);
  expect(areaPlan(goals, 'pessoal', '2027-03-05')).toEqual({ open: 2, left: 2000, perMonth: 400 });
  expect(areaPlan(goals, 'negocio', '2027-03-05')).toEqual({ open: 1, left: 50, perMonth: 0 });
});

// 31 February has the right shape but is no day, so it is refused rather than read as no deadline.
test.each([
  [{ target: '1.200', deadline: '' }, { value: { target: 1200, deadline: null } }],
  [{ name: ' ' }, { errors: { name: 'Informe nome e valor da meta.' } }],
  [{ target: '0' }, { errors: { target: 'Informe nome e valor da meta.' } }],
  [{ deadline: '31/02/2026' }, { errors: { deadline: 'Prazo inválido (DD/MM/AAAA).' } }],
])('a goal with %j', (typed, read) => {
  expect(readGoalForm({ ...formOf(goal()), ...typed })).toMatchObject(read);
});

// Only zero is refused, and an empty account becomes null.
test('money may also be taken out of a goal', () => {
  expect(readDepositForm({ amount: '-50', accountId: '' })).toEqual({
    value: { amount: -50, accountId: null },
  });
  expect(readDepositForm({ amount: '0', accountId: 'a' })).toEqual({
    errors: { amount: 'Informe o valor.' },
  });
});
