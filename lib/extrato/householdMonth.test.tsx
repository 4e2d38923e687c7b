/*
 * Plays one month of a household with four accounts, two cards and two bills, and compares the app
 * with sums worked out by hand. `household` saves the starting records and returns helpers that
 * read a statement, add up the books and take a snapshot of the records. The tests read the three
 * statements in each possible order, because the result must not depend on which side of a
 * transfer comes first. They also undo statements, and expect the earlier records or, after a
 * second reading, the same totals.
 */
import { act } from '@testing-library/react';

import { accountBalance } from '@/lib/pessoal/balances';
import { openInvoices } from '@/lib/pessoal/invoices';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { AccountKind } from '@/lib/pessoal/records';
import { bill, card, entry, purchase } from '@/lib/pessoal/testing/records';

import { openImport } from './testing/openImport';
import { line } from './testing/records';

type Row = [march: number, amount: number, description: string];

const ACCOUNTS: [id: string, name: string, kind: AccountKind, opening: number][] = [
  ['itau', 'Itaú', 'corrente', 1000],
  ['nubank', 'Nubank', 'corrente', 500],
  ['savings', 'Poupança', 'poupanca', 2000],
  ['wallet', 'Carteira', 'carteira', 50],
];

/**
 * The statements overlap on purpose: 500 go from itau to savings and 150 come back, and 700 go
 * from itau to nubank, so these movements stand in two statements each. The 200 withdrawn and the
 * 50 paid in concern the wallet, which has no statement.
 */
const STATEMENTS: Record<string, Row[]> = {
  itau: [
    [5, 4000, 'SALARIO EMPRESA X'],
    [5, -320.5, 'PAGAMENTO FATURA CARTAO'],
    [5, -486.82, 'PAGTO CARTAO CREDITO'],
    [8, -200, 'SAQUE 24H'],
    [10, -254.1, 'DEB AUT ENEL SP'],
    [11, 100, 'PIX RECEBIDO BIA REIS'],
    [12, -500, 'APLICACAO POUPANCA'],
    [15, -700, 'PIX ENVIADO RITA MOURA'],
    [20, 150, 'RESGATE POUPANCA'],
    [22, 50, 'DEPOSITO EM DINHEIRO'],
    [25, -109.9, 'DEB AUT INTERNET VIVO'],
  ],
  nubank: [
    [15, 700, 'PIX RECEBIDO RITA MOURA'],
    [18, -60, 'COMPRA DEBITO PADARIA'],
  ],
  savings: [
    [12, 500, 'DEPOSITO'],
    [20, -150, 'TRANSF P/ CONTA CORRENTE'],
    [31, 12.3, 'REND POUPANCA'],
  ],
};

const day = (march: number) => `2027-03-${`${march}`.padStart(2, '0')}`;

async function household() {
  const opened = await openImport();
  const { app, settle } = opened;
  await act(async () => {
    const { places, cards, entries, bills } = app();
    for (const [id, name, kind, opening] of ACCOUNTS)
      places.save({ id, name, kind, opening, archived: false });
    for (const id of ['blue', 'red']) cards.save(card({ id, name: id, accountId: 'itau' }));
    bills.save(bill({ id: 'light', name: 'Luz', amount: 230, accountId: 'itau' }));
    bills.save(bill({ id: 'web', name: 'Internet', amount: 100, nextDue: '2027-04-25', autoPay: true }));
    // The card payments in the statement name no card, but their amounts fit: blue owes 320.50,
    // and red owes 676.72 - 189.90 = 486.82 after what was given back.
    entries.saveMany([
      { ...purchase('2027-02-10', 320.5), id: 'shoes', cardId: 'blue' },
      { ...purchase('2027-02-11', 676.72), id: 'sofa', cardId: 'red' },
      { ...purchase('2027-02-12', 189.9), id: 'back', cardId: 'red', type: 'receita' },
      entry({ id: 'fair', date: day(9), amount: 80, accountId: 'wallet' }),
      entry({
        id: 'paid',
        date: day(25),
        amount: 100,
        accountId: 'itau',
        billId: 'web',
        description: 'Internet',
      }),
      entry({
        id: 'share',
        date: day(10),
        amount: 100,
        accountId: 'itau',
        type: 'receita',
        paid: false,
        description: 'Parte de Bia — Condomínio',
        category: 'Reembolso',
      }),
    ]);
  });
  await settle();
  // The key comes from the account and the place in the list alone, so a statement that is read a
  // second time brings the same keys as the first time.
  const read = (id: string) =>
    opened.read(
      STATEMENTS[id]!.map(([march, amount, description], place) =>
        line({ date: day(march), amount, description, key: `csv:${id}${place}` }),
      ),
      id,
    );
  /** As a paper book has it. */
  const book = () => {
    const { places, entries, bills, cards } = app();
    const txs = entries.items;
    const { income, expense } = monthSummary(txs, '2027-03', 'pessoal');
    return {
      ...Object.fromEntries(places.items.map(({ id, opening }) => [id, accountBalance(id, opening, txs)])),
      income,
      expense,
      late: bills.items.filter(({ nextDue }) => nextDue < '2027-04-01').length,
      toPay: openInvoices(cards.items, txs, '2027-03-31', '2027-04-30').length,
    };
  };
  // Made to be compared before and after an undo: the order of the lists, the time of the last
  // change and fields that are null make no difference.
  const records = () => {
    const { entries, bills, places } = app();
    return [entries.items, bills.items, places.items].map((list) =>
      [...list]
        .sort((a, b) => (a.id < b.id ? -1 : 1))
        .map(({ updatedAt: _at, ...record }) =>
          Object.fromEntries(Object.entries(record).filter(([, value]) => value !== null)),
        ),
    );
  };
  return { ...opened, read, book, records };
}

const ORDERS: [string, string, string][] = [
  ['itau', 'nubank', 'savings'],
  ['itau', 'savings', 'nubank'],
  ['nubank', 'itau', 'savings'],
  ['nubank', 'savings', 'itau'],
  ['savings', 'itau', 'nubank'],
  ['savings', 'nubank', 'itau'],
];

test.each(ORDERS)('a month of a household is that of its paper book: %s, %s, %s', async (...order) => {
  const { app, settle, read, book, records } = await household();
  const states = [records()];
  for (const id of order) {
    await read(id);
    await settle();
    states.push(records());
  }
  // For itau, 1000 + 1728.68 from its lines; for the wallet, 50 - 80 + 200 - 50 = 120. Income is
  // 4000 + 100 + 12.30, and expense is 80 + 254.10 + 109.90 + 60. Transfers and card payments are
  // in neither, and the internet counts once, with the 109.90 of the bank instead of the 100
  // entered before.
  expect(book()).toEqual({
    itau: 2728.68,
    nubank: 1140,
    savings: 2362.3,
    wallet: 120,
    income: 4112.3,
    expense: 504,
    late: 0,
    toPay: 0,
  });
  // Undoes the last statement first. Each `pop` drops the state that still had the statement, so
  // the last one left is the state from before it was read.
  for (const id of order.reverse()) {
    states.pop();
    const batch = app().batches.find(({ accountId }) => accountId === id)!;
    await act(() => app().undo(batch));
    await settle();
    expect(records()).toEqual(states.at(-1));
  }
});

test.each(ORDERS)(
  'the first of three statements is taken back and read again: %s, %s, %s',
  async (...order) => {
    const { app, settle, read, book } = await household();
    for (const id of order) {
      await read(id);
      await settle();
    }
    const whole = book();
    await act(() => app().undo(app().batches.find(({ accountId }) => accountId === order[0])!));
    await settle();
    // Without this, an undo that did nothing would pass the test too.
    expect(book()).not.toEqual(whole);
    await read(order[0]);
    await settle();
    expect(book()).toEqual(whole);
  },
);
