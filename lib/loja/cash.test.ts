/*
 * Checks the cash drawer from opening to closing: which session is open, what it sold, how much
 * money should lie in it, which credit was paid meanwhile, and how the closing form is read. The
 * records are built by hand around one drawer with the id 'c'.
 */
import { creditReceived, openSession, sessionSummary } from './cash';
import { readClosingForm } from './cashForms';
import type { Sale } from './records';
import { sale, session } from './testing/records';

const drawer = session({
  opening: 100,
  counted: 0,
  moves: [
    { id: '1', kind: 'sangria', amount: 50.1, at: 1 },
    { id: '2', kind: 'suprimento', amount: 20, at: 2 },
  ],
});
const sold: Partial<Sale>[] = [
  { total: 10.1 },
  { total: 20.2 },
  { total: 5, paid: false },
  { total: 7, canceled: true },
  { total: 30, method: 'pix' },
  { total: 40, method: 'fiado', paid: false },
  { total: 99, sessionId: 'another' },
];
/**
 * `sessionId` stands before the spread, so the last sale can move itself to another session.
 */
const sales = sold.map((fields) => sale({ sessionId: 'c', ...fields }));

// Expected is 100 - 50.1 + 20 + 10.1 + 20.2 = 100.2. The unpaid 5 counts as sold in cash but not
// as money in the drawer.
test('only paid cash is expected in the drawer; what was sold counts all that was not canceled', () => {
  expect(sessionSummary(drawer, sales)).toEqual({
    count: 5,
    total: 105.3,
    by: { pix: 30, dinheiro: 35.3, credito: 0, debito: 0, fiado: 40 },
    expected: 100.2,
    diff: -100.2,
  });
  expect(sessionSummary({ ...drawer, counted: null }, sales).diff).toBeNull();
});

// The day of the payment decides, not the session of the sale: `before` belongs to this session
// and is still left out. Two parts of 12 remain.
test('credit that was paid since the day of opening is told: it may lie in the drawer', () => {
  const paidOn = (on: string, fields: Partial<Sale> = {}) =>
    sale({ method: 'fiado', paid: false, total: 50, parts: [{ id: on, on, amount: 12 }], ...fields });
  const before = paidOn('2027-03-07', { sessionId: 'c' });
  const all = [before, paidOn('2027-03-08'), paidOn('2027-03-09'), paidOn('2027-03-09', { method: 'pix' })];
  expect(creditReceived({ ...drawer, date: '2027-03-08' }, all)).toBe(24);
});

test('of several open sessions the last one opened counts', () => {
  const [first, last] = [session({ id: 'first', openedAt: 1 }), session({ id: 'last', openedAt: 2 })];
  const closed = session({ id: 'closed', openedAt: 3, closedAt: 4 });
  expect(openSession([last, first, closed])?.id).toBe('last');
  expect(openSession([closed])).toBeUndefined();
});

// An empty field is an error, while a typed 0 is a valid count.
test('a drawer closes with what was counted, also when that is nothing', () => {
  expect(readClosingForm({ counted: '100,20', notes: ' ' })).toEqual({
    value: { counted: 100.2, notes: null },
  });
  expect(readClosingForm({ counted: '0', notes: 'Sangria' })).toEqual({
    value: { counted: 0, notes: 'Sangria' },
  });
  expect(readClosingForm({ counted: '', notes: '' })).toHaveProperty('errors.counted');
});
