/*
 * Checks the list of entries: which ones a filter finds and in what order, and what title and line
 * of details a row shows. The sample entries differ in kind, account, day and time of creation, so
 * that each filter picks its own set out of them. The tests of texts use the same samples or build
 * a bank's line of their own.
 */
import { aboutEntry, filterEntries, titleOf } from './entryList';
import { entry, invoicePayment, purchase } from './testing/records';

/**
 * Shares its day with `pay`, so createdAt decides between them: 2 comes before 1 in the lists
 * below.
 */
const market = entry({ id: 'market', description: 'Mercado', createdAt: 1 });
const pay = entry({ id: 'pay', description: 'Serviço', type: 'receita', scope: 'negocio', createdAt: 2 });
const transfer = entry({ id: 'transfer', type: 'transferencia', toAccountId: 'b', date: '2027-03-09' });
const rent = entry({ id: 'rent', category: 'Moradia', accountId: 'b', paid: false, date: '2027-03-31' });
const invoice = { ...invoicePayment(90), id: 'invoice', date: '2027-03-01' };
/**
 * The April entry fits no row of the table, since the month is checked along with every other
 * filter.
 */
const all = [market, pay, transfer, rent, invoice, entry({ id: 'april', date: '2027-04-01' })];
const line = 'Transferência enviada pelo Pix - JOANA LIMA - •••.123.456-•• - XP (0102) Agência: 1 Conta: 2-3';

// The transfer is found under both "a" and "b" but not among the expenses, as its type is its own.
// The query " MORA" is trimmed and lowercased before it meets "Moradia".
test.each([
  [{}, ['rent', 'transfer', 'pay', 'market', 'invoice']],
  [{ kind: 'despesa' as const }, ['rent', 'market', 'invoice']],
  [{ kind: 'negocio' as const }, ['pay']],
  [{ kind: 'pendentes' as const }, ['rent']],
  [{ source: 'a' }, ['transfer', 'pay', 'market', 'invoice']],
  [{ source: 'b' }, ['rent', 'transfer']],
  [{ source: 'c' }, ['invoice']],
  [{ query: ' MORA' }, ['rent']],
])('entries by %j', (filter, ids) => {
  const found = filterEntries(all, { month: '2027-03', kind: 'todos', query: '', ...filter });
  expect(found.map(({ id }) => id)).toEqual(ids);
});

test("the bank's line for a bill is found by both names, and shown without the other bank", () => {
  // "Reforço" stands only in the note, which is searched because matchRef is set; without that
  // link the second count would be 0.
  const paid = entry({ description: line, matchRef: 'bill:1', note: 'Conta: Reforço' });
  const found = ['joana', 'reforço', 'escola'].map(
    (query) => filterEntries([paid], { month: '2027-03', kind: 'todos', query }).length,
  );
  expect(found).toEqual([1, 1, 0]);
  expect(titleOf(paid)).toBe('Transferência enviada pelo Pix - JOANA LIMA');
});

test('what a row says', () => {
  const names: Record<string, string> = { a: 'Banco', c: 'Azul' };
  // Account "b" has no name here: a transfer shows "?" for it, while an expense falls back to "Sem
  // conta".
  const about = [transfer, purchase('2027-03-05', 10), rent, pay].map((one) =>
    aboutEntry(one, (id) => names[id]),
  );
  expect(about).toEqual([
    'Transferência · Banco → ?',
    'Outros · Cartão Azul',
    'Moradia · Sem conta · pendente',
    'Outros · Banco · negócio',
  ]);
});

test('a row names its part of a purchase once', () => {
  // The second description already holds 2/10, so titleOf adds nothing to it.
  const titles = ['Sofá', 'Sofá - Parcela 2/10'].map((description) =>
    titleOf(entry({ description, installment: '2/10' })),
  );
  expect(titles).toEqual(['Sofá (2/10)', 'Sofá - Parcela 2/10']);
});
