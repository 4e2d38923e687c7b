/*
 * Checks that a part of a purchase is dated into the invoice it came with, whether that month
 * comes from a due date, from the other purchases, from earlier entries or from counting. Dates
 * are turned back into invoice months with the card's own closing and due days, so the exact day
 * does not matter.
 */
import type { Day } from '@/lib/format/dates';
import { invoiceKey } from '@/lib/pessoal/invoices';
import { card, entry } from '@/lib/pessoal/testing/records';

import { line } from '../../testing/records';

import { inTheirMonth } from './inTheirMonth';

/** As the app guesses them for a card of which it only knows the invoice. */
const own = card({ closingDay: 6, dueDay: 10 });
/**
 * 3 March is before the closing day, so plain counting puts 3/10 in May. The cases that expect
 * June therefore show that the file's own month wins.
 */
const part = (installment: string) => line({ date: '2027-03-03', installment });
const bought = (...dates: Day[]) => dates.map((date) => line({ date }));

const invoiceOf = (file: Parameters<typeof inTheirMonth>[0], due?: Day) => {
  const dated = inTheirMonth(file, own, due).filter(({ installment }) => installment);
  return dated.map(({ date }) => invoiceKey(date, own.closingDay, own.dueDay));
};

describe('each month has its part of a purchase, not one month two and the next none', () => {
  // Purchases of 4 May, 20 May and 1 June fall on the May, June and June invoices, so June is
  // taken as the month of the file. With several parts of one purchase, each is counted from March
  // instead.
  test.each([
    ['by the due date', [part('3/10')], '2027-06-10', ['2027-06']],
    ['next month', [part('4/10')], '2027-07-10', ['2027-07']],
    [
      'by what was bought at once',
      [part('3/10'), ...bought('2027-05-04', '2027-05-20', '2027-06-01')],
      undefined,
      ['2027-06'],
    ],
    ['though little was', [part('4/10'), ...bought('2027-06-12')], undefined, ['2027-07']],
    [
      'on a card used for instalments only',
      [part('3/10'), line({ date: '2027-04-20', installment: '1/2' })],
      undefined,
      ['2027-05', '2027-05'],
    ],
    [
      'in a file of many months',
      [part('1/3'), part('2/3'), part('3/3'), ...bought('2027-03-10', '2027-04-10', '2027-05-04')],
      undefined,
      ['2027-03', '2027-04', '2027-05'],
    ],
  ])('%s', (_how, file, due, keys) => expect(invoiceOf(file, due)).toEqual(keys));
});

// 4 May belongs to the May invoice and stays there, though the due date says June.
test('what was bought at once keeps its day', () => {
  const rows = bought('2027-05-04', '2027-06-01');
  expect(inTheirMonth(rows, own, '2027-06-10')).toEqual(rows);
});

test('after an invoice that said its month, the next one without any takes the next part', () => {
  const bought = (installment: string) =>
    line({ date: '2027-03-03', installment, description: `LOJA - Parcela ${installment}` });
  const [june] = inTheirMonth([bought('3/10')], own, '2027-06-10');
  // The earlier entry must be on the same card to be found. Its 3/10 in June puts 4/10 in July,
  // where counting from March would give June again.
  const txs = [entry({ ...june, accountId: null, cardId: own.id })];
  const [july] = inTheirMonth([bought('4/10')], own, null, txs);
  expect(invoiceKey(july!.date, own.closingDay, own.dueDay)).toBe('2027-07');
});
