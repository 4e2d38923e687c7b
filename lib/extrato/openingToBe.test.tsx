/*
 * Plays short scripts of imports, undos, adjustments and typed openings against one account and
 * compares the balance that is left. Steps run strictly one after another, since an undo or an
 * adjustment needs the batch that an earlier import step stored under its month. The opening
 * balance may move at each step, so the final figure shows whether it moved by the right amount.
 */
import { act } from '@testing-library/react';

import { readAccountForm } from '@/lib/pessoal/accountForm';
import { accountBalance } from '@/lib/pessoal/balances';

import type { ImportBatch } from './records';
import { openImport } from './testing/openImport';
import { line } from './testing/records';

/** What the bank shows: 1.000 before January, 1.000 again on 20/03, 970 in the end. */
const FILES = {
  jan: {
    lines: [500, -200],
    days: ['2020-01-05', '2020-01-31'],
    closing: { end: '2020-01-31', balance: 1300 },
  },
  feb: { lines: [-400], days: ['2020-02-10'], closing: { end: '2020-02-29', balance: 900 } },
  mar: {
    lines: [100, -30],
    days: ['2020-03-20', '2020-03-25'],
    closing: { end: '2020-03-31', balance: 970 },
  },
};
type Month = keyof typeof FILES;
/**
 * The day itself counts: the 100 of 20/03 is already in the 1000, so only the -30 of 25/03 comes
 * after it, and all three months end at 970.
 */
const KNOWN = { opening: 1000, knownOn: '2020-03-20' };

/**
 * "jan" imports a file, "-jan" takes it back, "=jan" adjusts the account to its end, and a number is typed as the opening
 * balance.
 */
test.each<[string, { opening: number; knownOn: string | null }, steps: string, balance: number]>([
  ['three months in order', KNOWN, 'jan feb mar', 970],
  ['the latest first', KNOWN, 'mar feb jan', 970],
  ['in any order', KNOWN, 'feb mar jan', 970],
  ['only what lies before', KNOWN, 'jan', 1000],
  ['taken back in another order', KNOWN, 'jan feb mar -feb -mar -jan', 1000],
  ['typed for another bank', { ...KNOWN, opening: 5000 }, 'jan feb mar', 4970],
  ['and put right by the statement', { ...KNOWN, opening: 5000 }, 'jan feb mar =mar', 970],
  ['which is taken back', { ...KNOWN, opening: 5000 }, 'jan mar =mar feb -mar', 5000],
  ['adjusted to a month whose next ones come later', KNOWN, 'jan =jan feb mar', 970],
  ['which is taken back in the end', KNOWN, 'jan =jan feb mar -jan', 970],
  ['adjusted twice', KNOWN, 'mar =mar =mar', 970],
  ['corrected by hand, it counts from there', KNOWN, '1300 feb mar', 970],
  ['also after an import', KNOWN, 'mar 1200 feb', 870],
  ['made for a PDF of February', { opening: 1300, knownOn: '2020-01-31' }, 'feb jan mar', 970],
  ['never said when', { opening: 1000, knownOn: null }, 'jan feb', 900],
])('the balance of an account, %s', async (_name, account, steps, balance) => {
  const { app, read } = await openImport();
  const { id } = await act(async () =>
    app().places.save({ ...account, name: 'Banco', kind: 'corrente', archived: false }),
  );
  // Looked up anew at each call, because an earlier step may have moved the opening balance; a
  // copy kept from before would write the old one back.
  const place = () => app().places.items.find((one) => one.id === id)!;
  const batches: Partial<Record<Month, ImportBatch>> = {};
  for (const step of steps.split(' ')) {
    const month = step.slice(-3) as Month;
    // Signed steps such as "-jan" are NaN here and fall through. For "1300" the month above is a
    // meaningless "300", which this branch doesn't use.
    if (Number(step)) {
      const typed = readAccountForm({ name: 'Banco', kind: 'corrente', opening: step }, place());
      act(() => void app().places.save({ ...place(), ...('value' in typed && typed.value) }));
    } else if (step.startsWith('-')) await act(() => app().undo(batches[month]!));
    else if (step.startsWith('='))
      act(() => app().adjustOpening(batches[month]!, place(), FILES[month].closing));
    else {
      const { lines, days } = FILES[month];
      batches[month] = await read(
        lines.map((amount, i) => line({ amount, date: days[i]!, description: `PIX ${month} ${i}` })),
        id,
      );
    }
  }
  // No day cuts the entries off: 5000 held on 20/03, less the 30 of 25/03, gives 4970.
  expect(accountBalance(id, place().opening, app().txs)).toBe(balance);
});
