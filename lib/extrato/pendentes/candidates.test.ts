/*
 * Checks which records candidatesFor offers for an entry of a statement, and in what order. One
 * shared set of records surrounds each limit with a case just inside and one just outside, and the
 * table at the end runs four entries against it. The tests between replace parts of that set to
 * look at payments in part, payments for several visits and payers of another name. Dates are
 * fixed, so the distances in days hold whenever the tests run.
 */
import { client } from '@/lib/clientes/testing/client';
import type { FinTransaction } from '@/lib/pessoal/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { importContext, sale, visit } from '../testing/records';

import { candidatesFor } from './candidates';
import { candidateText } from './candidateText';

const income = entry({ id: 'income', type: 'receita', amount: 150, date: '2024-03-10' });
const expense = entry({ id: 'expense', amount: 150, date: '2024-03-10' });
/**
 * Fits as the other side of a transfer with the income: same amount, another account, two days
 * apart. Each record made with it changes what its id tells, to be kept or dropped for that alone.
 */
const other = (fields: Partial<FinTransaction>) =>
  entry({ amount: 150, accountId: 'b', date: '2024-03-12', ...fields });

const records = importContext({
  clients: [client()],
  appointments: [
    visit({ id: '60 days', value: 150, date: '2024-01-10' }),
    visit({ id: '61 days', value: 150, date: '2024-01-09' }),
    // The client had paid 50 in advance.
    visit({ id: 'rest', value: 200, deposit: 50, depositStatus: 'pago', date: '2024-03-10' }),
    visit({ id: 'whole', value: 150, deposit: 50, depositStatus: 'pago', date: '2024-03-10' }),
    visit({ id: 'sample', value: 150, date: '2024-03-10', sample: true }),
    // A husband may have paid, whom the bank names.
    visit({ id: 'noted', value: 150, date: '2024-03-09', payment: 'Pago' }),
    // A firm had, whose visit was marked once somebody saw it.
    visit({
      ...{ id: 'marked later', value: 150, date: '2024-02-10', payment: 'Pago' },
      parts: [{ id: 'resto', on: '2024-03-20', amount: 150 }],
    }),
  ],
  sales: [
    sale({ id: 'on credit', total: 150, date: '2024-03-01' }),
    sale({ id: 'paid', total: 150, date: '2024-03-01', paid: true }),
  ],
  bills: [
    bill({ id: 'next year', amount: 150, nextDue: '2025-03-10' }),
    bill({ id: 'over', amount: 150, active: false }),
    bill({ id: 'dearer', amount: 150.01 }),
  ],
  txs: [
    income,
    expense,
    other({ id: 'left b' }),
    other({ id: '3 days', date: '2024-03-13' }),
    other({ id: 'arrived b', type: 'receita' }),
    other({ id: 'of a client', type: 'receita', matchRef: 'appt:v' }),
    other({ id: 'pays an invoice', cardId: 'c' }),
    other({ id: 'nowhere', accountId: null }),
  ],
});

test('who pays bit by bit is offered what the line names, also what is still to come', () => {
  const wedding = visit({ id: 'wedding', value: 900, status: 'Agendado', date: '2024-08-20' });
  const line = { ...income, amount: 300, description: 'PIX RECEBIDO ANA SOUZA' };
  // The visit is 163 days after the entry, far beyond the 60 that candidatesFor allows. It gets in
  // through bookingsOf, which is asked because the line names the client; that also lets 300 count
  // as a part of 900.
  const found = candidatesFor(line, { ...records, today: line.date, appointments: [wedding] });
  expect(found).toEqual([
    expect.objectContaining({
      record: expect.objectContaining({
        part: 'R$ 300,00 de R$ 900,00',
        pays: [{ kind: 'appt', id: 'wedding', amount: 300 }],
      }),
    }),
  ]);
});

test('of two who owe as much for sales on credit, each row says whose it is', () => {
  const clients = ['Carlos Menezes', 'Rosana Lima'].map((name) => client({ id: name, name }));
  const sales = clients.map(({ id }) => sale({ id, clientId: id, total: 150, date: '2024-03-01' }));
  const line = { ...income, description: 'PIX RECEBIDO GRACA ALVES' };
  // The line stands as the only transaction, so no transfer can join the two sales. It names
  // neither client, and both sales are equally far away, so only the subtitles tell the rows
  // apart.
  const found = candidatesFor(line, { ...records, clients, appointments: [], sales, txs: [line] });
  expect(found.map((one) => candidateText(line, one, new Map()).subtitle)).toEqual([
    '01/03 · Carlos Menezes',
    '01/03 · Rosana Lima',
  ]);
});

test('a mother of another name may pay for brother and sister at once', () => {
  const clients = ['Alice', 'Davi'].map((name) => client({ id: name, name: `${name} Nogueira` }));
  const appointments = ['2024-03-03', '2024-03-10'].flatMap((date) =>
    clients.map(({ id }) => visit({ id: `${id} ${date}`, clientId: id, value: 150, date })),
  );
  const line = { ...income, amount: 300, description: 'PIX RECEBIDO RENATA PIRES' };
  // Each pair of the four visits shown here comes to exactly 300, and a way that settles its debts
  // whole needs no name in the line. The pair of the entry's own day is first; the other three
  // start with a visit seven days earlier and keep the order in which they were found.
  const found = candidatesFor(line, { ...records, clients, appointments, sales: [], txs: [line] });
  expect(found.map(({ record }) => 'title' in record && [record.title, record.date])).toEqual([
    ['Alice Nogueira, Davi Nogueira · 2 em aberto', '2024-03-10'],
    ['Alice Nogueira, Davi Nogueira · 2 em aberto', '2024-03-03'],
    ['Alice Nogueira · 2 em aberto', '2024-03-03'],
    ['Davi Nogueira · 2 em aberto', '2024-03-03'],
  ]);
});

test('a father who pays bit by bit is offered what his child has open', () => {
  const child = client({ id: 'c', name: 'Lorenzo Duarte' });
  const appointments = ['2024-03-01', '2024-03-08'].map((date) =>
    visit({ id: date, clientId: 'c', value: 160, date }),
  );
  const offered = (amount: number) => {
    const line = { ...income, amount, description: 'PIX RECEBIDO FABIO DUARTE' };
    const found = candidatesFor(line, { ...records, clients: [child], appointments, sales: [], txs: [line] });
    return found.map(({ record }) => 'pays' in record && [record.part, record.pays.map((one) => one.amount)]);
  };
  // No single visit can take 200, so the older is settled with its 160 and the other gets the
  // remaining 40. Such a part is offered only because payer and child share a family name.
  expect(offered(200)).toEqual([['R$ 200,00 de R$ 320,00', [160, 40]]]);
  // With 100 either visit could be meant, so each is a candidate of its own.
  expect(offered(100)).toEqual([
    ['R$ 100,00 de R$ 160,00', [100]],
    ['R$ 100,00 de R$ 160,00', [100]],
  ]);
});

// Bills are compared by amount alone, so one due a year later is offered, while one that is a cent
// dearer is not. The expense without an account may pair with the income too, as their accounts
// now differ; with an account both have the same. A card purchase is not movable and gets no
// transfers.
test.each([
  ['an income', income, ['rest', '60 days', 'on credit', 'noted', 'marked later', 'left b']],
  ['an expense', expense, ['next year', 'arrived b']],
  ['an expense without an account', { ...expense, accountId: null }, ['next year', 'income', 'arrived b']],
  ['a purchase on a card', { ...expense, accountId: null, cardId: 'c' }, ['next year']],
])('%s is offered what it may have settled', (_, one, ids) => {
  expect(candidatesFor(one, records).map(({ record }) => record.id)).toEqual(ids);
});
