/*
 * Checks the set-up from its steps to the screen on which the app opens afterwards. It covers the
 * flow for the chosen areas, the stored place in it, the first bills, the first actions and the
 * home area. Times and days are passed in, so no result depends on the clock.
 */
import type { FinBill } from '@/lib/pessoal/records';
import { startHref, type WorkArea } from '@/lib/theme/areas';

import { firstActions, firstPrefs } from './firstActions';
import { areasForKind, clampStep, onbFlow } from './flow';
import { parseProgress } from './progress';
import { newBills, nextDueForDay } from './quickBills';

const DAY = 86_400_000;
const all: WorkArea[] = ['servicos', 'loja', 'pessoal'];

// The step "negocio" needs a business area and is skipped only on a short run with a picked trade.
// The last row is the full run, which adds the two steps for services.
test.each<[areas: WorkArea[], full: boolean, picked: boolean, flow: string]>([
  [['pessoal'], false, false, 'voce dinheiro pronto'],
  [['servicos', 'pessoal'], false, true, 'voce dinheiro pronto'],
  [['loja', 'pessoal'], false, false, 'voce dinheiro negocio pronto'],
  [['loja', 'pessoal'], true, true, 'voce dinheiro negocio pronto'],
  [['servicos', 'pessoal'], true, true, 'voce dinheiro negocio servicos mensagens pronto'],
])('%j, whole: %s, picked: %s: %s', (areas, full, picked, flow) => {
  expect(onbFlow(areas, full, picked).join(' ')).toBe(flow);
});

test('the step stays inside the flow', () => {
  // With no steps at all the last index would be -1; the lower bound still makes it 0.
  expect([clampStep(5, 0), clampStep(-2, 4), clampStep(9, 4)]).toEqual([0, 0, 3]);
});

// Read on day 31, so a place from just before day 1 is over 30 days old and dropped. Too high a
// step becomes 20, a fraction is cut off, and unknown or repeated areas go; a negative step or no
// areas at all make the whole place null.
test.each([
  [
    { i: 35, areas: ['loja', 'x', 'loja'], at: 30 * DAY },
    { i: 20, areas: ['loja'], at: 30 * DAY },
  ],
  [
    { i: 1.9, areas: ['pessoal'], at: 30 * DAY },
    { i: 1, areas: ['pessoal'], at: 30 * DAY },
  ],
  [{ i: -1, areas: ['pessoal'], at: 30 * DAY }, null],
  [{ i: 1, areas: [], at: 30 * DAY }, null],
  [{ i: 1, areas: ['pessoal'], at: DAY - 1 }, null],
  [{ i: 1, areas: ['pessoal'] }, null],
  [null, null],
])('the place %j is read as %j', (stored, read) => {
  expect(parseProgress(JSON.stringify(stored), 31 * DAY)).toEqual(read);
});

test('an unreadable place is none', () => {
  expect([parseProgress('{'), parseProgress(''), parseProgress(null)]).toEqual([null, null, null]);
});

// A day that has passed moves to the next month, today itself still counts, and a day that the
// month lacks becomes its last one: the 30th turns into February 29th.
test.each([
  ['2024-01-31', 30, '2024-02-29'],
  ['2024-01-15', 15, '2024-01-15'],
  ['2024-12-20', 5, '2025-01-05'],
  ['2024-04-10', 40, '2024-04-30'],
])('on %s, day %i comes next on %s', (today, day, due) => {
  expect(nextDueForDay(today, day)).toBe(due);
});

// "Água" has no amount and "Internet" is known under another case, so two bills remain. Without a
// day, "Luz" falls on the 10th; the 5th has passed on January 6th, so "Aluguel" waits until
// February.
test('the chosen bills with an amount are created once', () => {
  const chosen = {
    Luz: { amount: '1.200', day: '' },
    Aluguel: { amount: '950,50', day: '5' },
    Água: { amount: '', day: '10' },
    Internet: { amount: '99', day: '10' },
  };
  const known = [{ name: 'internet', active: true }] as FinBill[];
  const created = newBills(chosen, known, 'bank', '2027-01-06');
  expect(created).toMatchObject([
    { name: 'Aluguel', amount: 950.5, nextDue: '2027-02-05', accountId: 'bank', category: 'Moradia' },
    { name: 'Luz', amount: 1200, nextDue: '2027-01-10' },
  ]);
  // A second run with the created bills among the known ones adds nothing.
  expect(newBills(chosen, [...known, ...(created as FinBill[])], 'bank', '2027-01-06')).toEqual([]);
});

// Selling trades start with the shop only if that area is in use. Otherwise the order of ALL_AREAS
// decides, not that of the list passed in, and no areas at all give the personal actions.
test.each<[profession: string, areas: WorkArea[], ids: string]>([
  ['Manicure', ['servicos', 'pessoal'], 'agendar cliente gasto extrato'],
  ['Comida e doces', all, 'produto agendar cliente gasto extrato'],
  ['Loja / comércio', ['servicos', 'pessoal'], 'agendar cliente gasto extrato'],
  ['Loja de roupas', ['loja', 'servicos'], 'agendar cliente produto'],
  ['', [], 'gasto extrato'],
])('"%s" in %j starts with %s', (profession, areas, ids) => {
  expect(
    firstActions(areas, profession)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(ids);
});

test.each<[profession: string, areas: WorkArea[], opens: string | null]>([
  ['Loja / comércio', ['loja', 'pessoal'], '/loja'],
  ['Comida e doces', all, '/loja'],
  ['Manicure', all, null],
  ['', ['pessoal'], '/pessoal'],
])('after the set-up "%s" in %j opens on %s', (profession, areas, href) => {
  expect(startHref(firstPrefs(areas, profession))).toBe(href);
  // A home chosen before wins over the trade.
  expect(startHref(firstPrefs(all, profession, 'tudo'))).toBe('/tudo');
});

// The chosen home is no longer among the areas, so the first action of the trade decides instead.
test('who turns to another trade begins in an area that is still there', () => {
  expect(startHref(firstPrefs(['loja', 'pessoal'], 'Loja / comércio', 'servicos'))).toBe('/loja');
});

test('every trade has its areas', () => {
  expect([areasForKind('casa'), areasForKind('comercio'), areasForKind('alimentacao')]).toEqual([
    ['pessoal'],
    ['loja', 'pessoal'],
    ['loja', 'servicos', 'pessoal'],
  ]);
  // One of the kinds without a rule of its own, which get services and personal.
  expect(areasForKind('pets')).toEqual(['servicos', 'pessoal']);
});
