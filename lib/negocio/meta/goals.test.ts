/*
 * Checks how the goal of a month is read and suggested, and how the goals of services are measured
 * and go through their form. Visits made without a date fall in 2027-03, the month that the
 * progress is asked for.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import type { Service } from '@/lib/perfil/records';

import { moneyRecords } from '../dinheiro/testing/moneyRecords';

import { readGoal, suggestedGoal } from './monthGoal';
import { formOf, readGoals, serviceGoalProgress } from './serviceGoals';

// A blank text means no goal and gives null, while a typed 0 stays a value.
test.each<[string, object]>([
  ['5.000', { value: 5000 }],
  ['234,5', { value: 234.5 }],
  ['0', { value: 0 }],
  [' ', { value: null }],
  ['-10', { errors: { goal: 'Informe um valor válido.' } }],
  ['muito', { errors: { goal: 'Informe um valor válido.' } }],
])('"%s" as a goal', (goal, result) => {
  expect(readGoal({ goal })).toEqual(result);
});

test('the suggestion goes by what was paid in the three months before', () => {
  const paid = (date: string, value: number) => visit({ date, value, status: 'Realizado', payment: 'Pago' });
  // 600 + 300 over three months is 300 on average; a tenth more is 330, which goes up to the next
  // hundred, 400.
  const visits = [paid('2026-12-31', 600), paid('2027-02-01', 300)];
  // The first two lie just outside the three months and the last was not paid, so on their own
  // they suggest nothing.
  const others = [paid('2027-03-01', 9000), paid('2026-11-30', 9000), visit({ date: '2027-02-01' })];
  const suggested = (appointments: Appointment[]) =>
    suggestedGoal(moneyRecords({ today: '2027-03-31', appointments }));
  expect(suggested([...visits, ...others])).toBe(400);
  expect(suggested(others)).toBeNull();
});

const service = (id: string, name: string): Service => ({ id, name, price: 0, frequencyDays: 0 });
/**
 * The stray space and the second name check that visits are matched by key and under each name of
 * the service.
 */
const SERVICES = [{ ...service('c', 'Corte '), names: ['Cabelo', 'Corte '] }, service('u', 'Unha')];

// The nearer goal decides: 5 of 10 visits is 50 % but R$ 800 of 1.000 is 80 %; with 12 visits the
// count wins at 120 %.
test.each([
  [5, 160, 80],
  [12, 800 / 12, 120],
])('%s visits at %s reach %s %% of 10 visits or R$ 1.000', (count, value, pct) => {
  const visits = Array.from({ length: count }, (_, place) =>
    visit({ status: 'Realizado', service: place === 0 ? 'Cabelo' : ' corte', value }),
  );
  // Null and 0 both mean no goal, so the second service gives no entry.
  const goals = { c: { count: 10, revenue: 1000 }, u: { count: null, revenue: 0 } };
  const progress = serviceGoalProgress(goals, SERVICES, [...visits, visit()], '2027-03');
  expect(progress).toMatchObject([{ service: SERVICES[0], count, revenue: 800, pct }]);
});

test('a visit with two services counts for both, and its price is shared out between them', () => {
  const priced = [
    { ...SERVICES[0]!, price: 50 },
    { ...SERVICES[1]!, price: 30 },
  ];
  // 72 is split 50 to 30, so 45 and 27. The second visit adds its whole 60 to Unha, 87 in all, but
  // counts as one visit.
  const visits = [
    visit({ status: 'Realizado', service: 'Corte + Unha', value: 72 }),
    visit({ status: 'Realizado', service: 'Unha + Unha', value: 60 }),
  ];
  const goals = { c: { count: 1 }, u: { count: 1 } } as Parameters<typeof serviceGoalProgress>[0];
  expect(serviceGoalProgress(goals, priced, visits, '2027-03')).toMatchObject([
    { count: 1, revenue: 45 },
    { count: 2, revenue: 87 },
  ]);
});

test('empty fields are no goals, and services that are gone keep theirs', () => {
  const before = { c: { count: 3, revenue: null }, gone: { count: 1 } };
  const form = formOf(before, SERVICES);
  expect(readGoals(form, before, SERVICES)).toEqual({ value: before });
  // An emptied count leaves this service without a goal, so its entry goes.
  expect(readGoals({ ...form, 'count c': '' }, before, SERVICES)).toEqual({
    value: { gone: { count: 1 } },
  });
  expect(readGoals({ ...form, 'revenue u': '1.500' }, before, SERVICES)).toMatchObject({
    value: { u: { count: null, revenue: 1500 } },
  });
  expect(readGoals({ ...form, 'revenue u': '1500 reais' }, before, SERVICES)).toHaveProperty('errors');
});
