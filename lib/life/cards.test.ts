/*
 * Checks two things that cards show: which items of today belong to a view, and the amount and
 * line that `spendRoom` makes of the month's numbers. Both use partial records with a cast,
 * holding just the fields that matter here.
 */
import type { LifeItem, LifeItemId, LifeNumbers } from './records';
import { shownToday } from './shownToday';
import { spendRoom } from './spendRoom';

const item = (id: LifeItemId, area: LifeItem['area']) => ({ id, area }) as LifeItem;
const today = [item('sobra', 'casa'), item('velmora', 'negocio'), item('agenda', 'negocio')];

test('a view shows its own items, and counts those of the others', () => {
  const areas = ['servicos' as const, 'pessoal' as const];
  // The id in the third argument takes `sobra` out of `items`, but it still counts among the 3
  // others.
  expect(shownToday({ today, areas }, 'pessoal', ['sobra'])).toEqual({
    items: [],
    others: 3,
    isQuiet: false,
  });
  expect(shownToday({ today, areas }, 'tudo').items).toHaveLength(3);
  // An item of `casa` shows in the view `pessoal` even when that area isn't in `areas`.
  expect(shownToday({ today, areas: ['servicos'] }, 'pessoal').items).toMatchObject([{ id: 'sobra' }]);
  // Here `sobra` isn't counted among the others, since `pessoal` is not one of the areas.
  expect(shownToday({ today, areas: ['servicos'] }, 'servicos')).toMatchObject({
    items: [{ id: 'velmora' }, { id: 'agenda' }],
    others: 0,
  });
});

const numbers = (fields: Partial<LifeNumbers>) =>
  ({
    free: 600,
    goalsNeed: 0,
    billsLeft: 0,
    nextBills: null,
    perWeekUnsaved: null,
    perDay: 30,
    perWeek: 200,
    daysLeft: 20,
    balance: 900,
    ...fields,
  }) as LifeNumbers;

const nextBills = { until: '2027-04-10', amount: 1780, invoices: 0 };

// With 7 days left or fewer, the line gives what is free until the end of the month instead of a
// weekly sum: 600 less 100 for goals is 500. When 900 must cover 1050, `value` is the missing 150,
// without a minus sign.
test.each<[Partial<LifeNumbers>, number, string]>([
  [{}, 30, 'R$ 200,00 por semana · sem contas a vencer'],
  [
    { perWeekUnsaved: 72.41, billsLeft: 300, invoicesLeft: 1 },
    30,
    'R$ 200,00 por semana · depois de R$ 300,00 em contas e faturas · sem mexer na poupança e nos investimentos, R$ 72,41 por semana',
  ],
  [
    { daysLeft: 1, nextBills },
    30,
    'R$ 600,00 livres até o fim do mês · sem contas neste mês · guarde R$ 1.780,00 para as contas até 10/04',
  ],
  [
    { daysLeft: 7, billsLeft: 300, goalsNeed: 100 },
    30,
    'R$ 500,00 livres até o fim do mês · depois de R$ 300,00 em contas e R$ 100,00 para as metas',
  ],
  [{ free: -150, billsLeft: 1050 }, 150, 'Saldo R$ 900,00 · R$ 1.050,00 em contas até o fim do mês'],
])('with %j there are %d reais: %s', (fields, value, line) => {
  // Rows that don't set `free` keep the 600 of `numbers`, so the fallback of 0 rightly expects
  // them not to be short.
  expect(spendRoom(numbers(fields))).toMatchObject({ value, line, short: (fields.free ?? 0) < 0 });
});
