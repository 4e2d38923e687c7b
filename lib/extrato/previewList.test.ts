/*
 * Checks that a correction changes type, category and link of a preview line together, and that
 * marking by a filter leaves hidden lines alone. Each row of the table holds the line before, what
 * the correction changes from its defaults, and the type, category and kind of link expected
 * after.
 */
import type { PreviewLine } from './conciliacao/records';
import { corrected, withMarks } from './previewList';

/**
 * `i` also serves as key and uuid, which keeps lines apart. The amount of -80 is why a line that
 * is no transfer comes out as "despesa".
 */
const line = (i: number, change: Partial<PreviewLine> = {}): PreviewLine => ({
  i,
  row: { date: '2026-12-05', amount: -80, description: 'X', key: String(i) },
  uuid: String(i),
  type: 'despesa',
  category: 'Outros',
  scope: 'pessoal',
  include: true,
  ...change,
});
/**
 * Has no `pays`, so a new category or scope alone doesn't break this link; only a change between
 * transfer and non-transfer does.
 */
const link = (kind: 'transfer' | 'bill') => ({ kind, ids: ['a'], label: '' });
const transfer = { type: 'transferencia', category: 'Transferência', match: link('transfer') } as const;

// In the last row the person denies the transfer but leaves its category: the link goes, -80 makes
// it a "despesa", and "Transferência" falls back to "Outros".
test.each([
  ['a category', {}, { category: 'Lazer' }, ['despesa', 'Lazer', undefined]],
  ['the link of a bill stays', { match: link('bill') }, { category: 'Lazer' }, ['despesa', 'Lazer', 'bill']],
  [
    'a transfer settles no bill',
    { match: link('bill') },
    { isTransfer: true },
    ['transferencia', 'Transferência', undefined],
  ],
  [
    'a transfer of the other scope',
    transfer,
    { isTransfer: true },
    ['transferencia', 'Transferência', 'transfer'],
  ],
  ['no transfer after all', transfer, { category: 'Transferência' }, ['despesa', 'Outros', undefined]],
])('%s', (_name, before, chosen, after) => {
  // `chosen` is spread last to override the defaults. The scope differs from the "pessoal" of
  // `line`, so each case also shows that the scope is taken over.
  const correction = { isTransfer: false, category: 'Outros', scope: 'negocio', ...chosen } as const;
  // Starts unmarked, to prove that correcting a line marks it for import.
  const { type, category, match, scope, include } = corrected(
    line(0, { ...before, include: false }),
    correction,
  );
  expect([type, category, match?.kind]).toEqual(after);
  expect([scope, include]).toEqual(['negocio', true]);
});

test('lines that a filter hides keep their marks', () => {
  // Only the second line passes the filter "repetidos" and gets marked; the first stays marked and
  // the third unmarked, though neither is shown.
  const lines = [line(0), line(1, { dup: 'repetido', include: false }), line(2, { include: false })];
  expect(withMarks(lines, 'repetidos', true).map(({ include }) => include)).toEqual([true, true, false]);
});
