/*
 * Checks what a goal still needs by its deadline, and how a month's entries fill the budgets. The
 * expected numbers rest on defaults from `testing/records`: a target of 900, and 100 for an entry.
 */
import { budgetMonth } from './budgets';
import { goalPlan } from './goals';
import type { FinBudget } from './records';
import { deposits, entry, goal } from './testing/records';

// With 225 of 900 saved, 675 are left. 61 days count as three months, hence 225 a month; a
// deadline already past still counts as one, so all 675 fall into it.
test.each([
  [
    '61 days ahead',
    '2027-05-05',
    deposits(225),
    { saved: 225, left: 675, pct: 25, months: 3, perMonth: 225 },
  ],
  ['already past', '2027-01-01', deposits(225), { months: 1, perMonth: 675 }],
  ['none', null, deposits(225, -25.5), { saved: 199.5, months: null, perMonth: null }],
  ['passed by', '2027-05-05', deposits(900, 10), { left: 0, pct: 100, perMonth: 0 }],
])('the plan of a goal, its deadline %s', (_name, deadline, saved, plan) => {
  expect(goalPlan(goal({ deadline, deposits: saved }), '2027-03-05')).toMatchObject(plan);
});

test('budgets count what the household spent, the fullest first, and the rest stands beside them', () => {
  const budget = (category: string, amount: number) => ({ category, amount }) as FinBudget;
  const [food, fun, health] = [budget('Mercado', 400), budget('Lazer', 90), budget('Saúde', 0)];
  const entries = [
    entry({ category: 'Mercado' }),
    entry({ category: 'Lazer', paid: false }),
    entry({ category: 'Lazer', scope: 'negocio' }),
    entry({ category: 'Pets', amount: 7 }),
  ];
  // Of the two entries for Lazer only the household's counts, though unpaid: 100 of 90 is 111
  // percent. A budget of 0 gives 0 percent, and the 7 without a budget stay out of `spent`.
  expect(budgetMonth([food, health, fun], entries, '2027-03')).toEqual({
    usage: [
      { budget: fun, spent: 100, left: -10, pct: 111 },
      { budget: food, spent: 100, left: 300, pct: 25 },
      { budget: health, spent: 0, left: 0, pct: 0 },
    ],
    spent: 200,
    planned: 490,
    unlimited: [{ category: 'Pets', total: 7 }],
  });
});
