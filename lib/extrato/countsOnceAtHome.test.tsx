/*
 * Checks that private spending and income count once when typed entries, bills and the statements
 * of several accounts tell of the same money. Each case saves what was noted at home, reads its
 * statements one after the other, and compares the sums of March, the days of the entries and the
 * next due dates of the bills. Then the imports are undone from the newest to the oldest, and
 * entries and bills must be as they were at the start.
 */
import { act } from '@testing-library/react';

import type { Day } from '@/lib/format/dates';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { openImport } from './testing/openImport';
import { line } from './testing/records';

type Row = [march: number, amount: number, description: string];
/** Of the accounts "nubank" and "itau". */
type Statements = [account: string, rows: Row[]][];

const day = (march: number) => `2027-03-${`${march}`.padStart(2, '0')}`;
/**
 * The description is also the id, so the entries of one case need different ones. The last
 * argument wins over the defaults, for another account or a type of income.
 */
const typed = (march: number, description: string, amount: number, fields: Partial<FinTransaction> = {}) =>
  entry({ id: description, date: day(march), description, amount, accountId: 'nubank', ...fields });
/**
 * The name is the id, which is how a typed entry can point to its bill with billId. A due date
 * outside March has to come in through the last argument.
 */
const due = (name: string, amount: number, march: number, fields: Partial<FinBill> = {}) =>
  bill({ id: name, name, amount, nextDue: day(march), ...fields });
/**
 * Four payments seven days apart, 600 in all. They move a weekly bill from 04/03 to 01/04, in
 * whichever order the lines are read.
 */
const weekly = [4, 11, 18, 25].map((march): Row => [march, -150, 'PIX ENVIADO CIDA']);

interface Home {
  entries?: FinTransaction[];
  bills?: FinBill[];
}

// After the statements come income, spending, the day of each entry in rising order, and the due
// dates. The number of days is the number of entries: 355 typed for a line of 357.31 gives one
// entry and 357.31 spent, while 50 beside a line of 48 gives two and 98. An entry typed on the 9th
// moves to the line's 5th, but the rent typed on the 18th for its bill keeps its day.
test.each<[what: string, Home, Statements, income: number, spent: number, days: number[], dues?: Day[]]>([
  [
    'typed without its cents',
    { entries: [typed(5, 'Mercado', 355)] },
    [['nubank', [[5, -357.31, 'COMPRA CARTAO SUPERMERCADO']]]],
    0,
    357.31,
    [5],
  ],
  [
    'typed four days later, with cents',
    { entries: [typed(9, 'Remédio', 25.9)] },
    [['nubank', [[5, -25.9, 'COMPRA CARTAO DROGASIL']]]],
    0,
    25.9,
    [5],
  ],
  [
    'typed four days later, with a word of the line',
    { entries: [typed(9, 'Carla', 50)] },
    [['nubank', [[5, -50, 'PIX ENVIADO CARLA REIS']]]],
    0,
    50,
    [5],
  ],
  [
    'typed four days later, in the category of the line',
    {
      entries: [typed(9, 'Empréstimo', 2000, { type: 'receita', category: 'Empréstimo ou saque no cartão' })],
    },
    [['nubank', [[5, 2000, 'CREDITO PESSOAL']]]],
    2000,
    0,
    [5],
  ],
  [
    'another thing four days later',
    { entries: [typed(9, 'Feira', 50)] },
    [['nubank', [[5, -50, 'PIX ENVIADO CARLA REIS']]]],
    0,
    100,
    [5, 9],
  ],
  [
    '50 for 48: another thing',
    { entries: [typed(5, 'Feira', 50)] },
    [['nubank', [[5, -48, 'PIX ENVIADO CARLA REIS']]]],
    0,
    98,
    [5, 5],
  ],
  [
    'typed at another account',
    { entries: [typed(5, 'Feira', 60, { accountId: 'itau' })] },
    [['nubank', [[6, -60, 'PIX ENVIADO CARLA REIS']]]],
    0,
    60,
    [5],
  ],
  [
    'typed without its cents at another account',
    { entries: [typed(5, 'Restaurante', 97, { accountId: 'itau' })] },
    [['nubank', [[5, -96.8, 'COMPRA CARTAO CANTINA ROMA']]]],
    0,
    96.8,
    [5],
  ],
  [
    'the same, a day apart: another thing',
    { entries: [typed(6, 'Restaurante', 97, { accountId: 'itau' })] },
    [['nubank', [[5, -96.8, 'COMPRA CARTAO CANTINA ROMA']]]],
    0,
    193.8,
    [5, 6],
  ],
  [
    'paid out of the wallet',
    { entries: [typed(5, 'Feira', 60, { accountId: 'wallet' })] },
    [['nubank', [[5, -60, 'PIX ENVIADO CARLA REIS']]]],
    0,
    120,
    [5, 5],
  ],
  [
    "typed at an account, and in the card's invoice",
    { entries: [typed(5, 'Roupas', 60)] },
    [['visa', [[5, -60, 'LOJAS RENNER']]]],
    0,
    60,
    [5],
  ],
  ['cash that the wallet never held', {}, [['nubank', [[8, 900, 'DEPOSITO EM DINHEIRO']]]], 900, 0, [8]],
  [
    'he sends her money',
    {},
    [
      ['itau', [[6, -1800, 'PIX ENVIADO AURORA CAMPOS']]],
      ['nubank', [[6, 1800, 'PIX RECEBIDO RUI MOREIRA']]],
    ],
    0,
    0,
    [6],
  ],
  [
    'he buys something, and somebody pays her as much',
    {},
    [
      ['itau', [[6, -180, 'COMPRA DEBITO LOJAS RENNER']]],
      ['nubank', [[6, 180, 'PIX RECEBIDO RUI MOREIRA']]],
    ],
    180,
    180,
    [6, 6],
  ],
  [
    'a bill of each week',
    { bills: [due('Faxina', 150, 4, { recurrence: 'semanal' })] },
    [['nubank', weekly]],
    0,
    600,
    [4, 11, 18, 25],
    ['2027-04-01'],
  ],
  [
    'the same, the newest line first',
    { bills: [due('Faxina', 150, 4, { recurrence: 'semanal' })] },
    [['nubank', weekly.toReversed()]],
    0,
    600,
    [4, 11, 18, 25],
    ['2027-04-01'],
  ],
  [
    'two bills of one sender',
    { bills: [due('Luz', 200, 10), due('Luz do salão', 350, 12)] },
    [
      [
        'nubank',
        [
          [12, -214.2, 'ENEL'],
          [12, -341.9, 'ENEL'],
        ],
      ],
    ],
    0,
    556.1,
    [12, 12],
    ['2027-04-10', '2027-04-12'],
  ],
  [
    'a bill that was missed in January, and paid since',
    { bills: [due('Luz', 200, 10, { nextDue: '2027-01-10' })] },
    [['nubank', [[12, -214.2, 'ENEL']]]],
    0,
    214.2,
    [12],
    ['2027-02-10'],
  ],
  [
    'a rent that was told of a week later',
    {
      bills: [due('Aluguel', 900, 10, { nextDue: '2027-04-10' })],
      entries: [typed(18, 'Aluguel', 900, { billId: 'Aluguel', accountId: null })],
    },
    [['nubank', [[10, -900, 'PIX ENVIADO JOSE PEREIRA']]]],
    0,
    900,
    [18],
    ['2027-04-10'],
  ],
])('%s', async (_, { entries = [], bills = [] }, statements, income, spent, days, dues = []) => {
  // Without due dates the case expects no bills at all, so a case with bills must list them.
  const { app, settle, read } = await openImport();
  act(() => {
    for (const id of ['nubank', 'itau', 'wallet']) {
      const kind = id === 'wallet' ? 'carteira' : 'corrente';
      app().places.save({ id, name: id, kind, opening: 100, archived: false });
    }
    app().entries.saveMany(entries);
    app().bills.saveMany(bills);
  });
  // Fields that are null are left out, because an undo writes null where the old record had no
  // such field. Without this, a record that was rightly given back would seem different.
  const records = () =>
    [app().entries, app().bills].map(({ items }) =>
      items.map(({ updatedAt: _at, ...one }) =>
        Object.fromEntries(Object.entries(one).filter(([, value]) => value !== null)),
      ),
    );
  const before = records();
  // The state settles between two statements, so the second finds the entries of the first. The
  // two sides of a transfer become one entry that way.
  for (const [place, rows] of statements) {
    const lines = rows.map(([march, amount, description], n) =>
      line({ date: day(march), amount, description, key: `csv:${place}${n}` }),
    );
    // A card's invoice has no account: the account is null and the card goes in as the last
    // argument.
    await read(lines, place === 'visa' ? null : place, 'pessoal', place === 'visa' ? place : undefined);
    await settle();
  }
  expect(monthSummary(app().txs, '2027-03', 'pessoal')).toMatchObject({ income, expense: spent });
  const dates = app().txs.map(({ date }) => Number(date.slice(8)));
  // Sorted as numbers, since the default order compares text and would put 11 before 4.
  expect(dates.sort((a, b) => a - b)).toEqual(days);
  expect(app().bills.items.map(({ nextDue }) => nextDue)).toEqual(dues);

  // Newest first, because a later statement may have changed an entry that an earlier one made.
  // Its revert holds that entry as the earlier import left it.
  for (const batch of app().batches.toReversed()) {
    await act(() => app().undo(batch));
    await settle();
  }
  expect(records()).toEqual(before);
});
