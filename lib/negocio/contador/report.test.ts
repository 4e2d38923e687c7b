/*
 * Checks a month's report from the raw records to its printed and spreadsheet forms. The helpers
 * build records that fall in March 2026 unless told otherwise, so a test spells out just what
 * matters to it. `month` lays those records over a fixture and runs `accountantMonth`, after which
 * the summary and the rows are compared with figures worked out by hand. The last test hands one
 * report to both `accountantHtml` and `accountantCSV`.
 */
import type { Appointment, Client } from '@/lib/data/records';
import { accountantHtml } from '@/lib/impressos/accountantReport';
import { item, sale } from '@/lib/loja/testing/records';
import { entry, invoicePayment } from '@/lib/pessoal/testing/records';

import { moneyRecords } from '../dinheiro/testing/moneyRecords';
import type { Expense } from '../records';

import { accountantMonth, type AccountantInput } from './report';
import { accountantCSV } from './sheets';

/**
 * Done and paid by default, for the one client that `month` knows; the cast allows for the fields
 * left out.
 */
const visit = (fields: Partial<Appointment> = {}) =>
  ({
    date: '2026-03-05',
    time: '10:00',
    clientId: 'c',
    service: 'Corte',
    value: 80,
    payment: 'Pago',
    status: 'Realizado',
    ...fields,
  }) as Appointment;
/**
 * With an empty description, the row falls back to the category.
 */
const expense = (fields: Partial<Expense> = {}) =>
  ({ date: '2026-03-20', value: 30.1, category: 'Material', description: '', ...fields }) as Expense;
const ofBusiness = (fields: Parameters<typeof entry>[0]) =>
  entry({ date: '2026-03-05', scope: 'negocio', ...fields });

/**
 * `records` is spread last, so a test can replace the month as well as the lists.
 */
const month = (records: Partial<AccountantInput>) =>
  accountantMonth({
    ...moneyRecords({ clients: [{ id: 'c', name: 'Ana' } as Client] }),
    month: '2026-03',
    ...records,
  });

test('services: what was done counts, paid or not; what was paid ahead counts only towards the limit', () => {
  const { summary, rows } = month({
    appointments: [
      visit({ date: '2026-03-06', payment: 'Pendente', value: 45.5, clientId: 'gone' }),
      visit({ time: '11:00' }),
      visit({ time: '09:00', service: 'Barba', value: 40 }),
      visit({ status: 'Confirmado', value: 500 }),
      visit({ date: '2026-02-28', value: 1000 }),
      visit({ date: '2026-04-01', value: 7000 }),
      visit({ date: '2025-12-31', value: 7000 }),
    ],
  });
  // The limit goes by payment: ytd is 120 for March's paid visits, the 500 paid for a visit not
  // yet done and February's 1000, 1620 in all. The unpaid 45.5 stays out, as do April and the
  // December before.
  expect(summary).toMatchObject({ services: 120, servicesOpen: 45.5, attended: 3, revenue: 120, ytd: 1620 });
  // The visits go in out of order and come out by day and hour. No client has the id 'gone', hence
  // 'Cliente'.
  expect(rows).toEqual([
    ['05/03/2026', 'Serviços', 'Receita', 'Barba · Ana', 'Serviços', 'Pago', 40],
    ['05/03/2026', 'Serviços', 'Receita', 'Corte · Ana', 'Serviços', 'Pago', 80],
    ['06/03/2026', 'Serviços', 'Receita', 'Corte · Cliente', 'Serviços', 'A receber', 45.5],
  ]);
});

test('the shop: an open sale costs its goods already, a canceled one is nowhere', () => {
  const march = { date: '2026-03-05', items: [item({ qty: 3, cost: 5.5 })] };
  const { summary, rows } = month({
    sales: [
      sale({ ...march, number: 8, total: 20, method: 'fiado', paid: false, clientId: 'c' }),
      sale({ ...march, number: 7, total: 50.1, method: 'pix', items: [item({ qty: 2 }), item()] }),
      sale({ ...march, number: 9, total: 99, canceled: true }),
    ],
  });
  // The goods of the open sale cost 3 × 5.5 = 16.5 and those of the paid one 15. Profit is 50.1 −
  // 31.5 = 18.6, without the 20 still owed.
  expect(summary).toMatchObject({ store: 50.1, storeOpen: 20, salesCount: 2, cogs: 31.5, profit: 18.6 });
  // Compared as entries, so that the order of the methods is checked too.
  expect(Object.entries(summary.byMethod)).toEqual([
    ['Pix', 50.1],
    ['Fiado', 20],
  ]);
  expect(rows.map(([, , , description, , state]) => [description, state])).toEqual([
    ['Venda nº 7 (2 itens)', 'Pix'],
    ['Venda nº 8 (1 item)', 'Fiado'],
  ]);
});

test('a sale that is paid in part has a row for what came and one for what is owed', () => {
  const parts = [{ id: 'pix', on: '2026-03-06', amount: 50 }];
  const { rows } = month({
    sales: [sale({ date: '2026-03-05', total: 140, method: 'fiado', paid: false, clientId: 'c', parts })],
  });
  // 140 less the 50 received leaves 90 owed.
  expect(rows.map(([, , , , , state, amount]) => [state, amount])).toEqual([
    ['Pago', 50],
    ['Fiado', 90],
  ]);
});

test('entries: each real counts once, and money that only moved not at all', () => {
  const { summary, rows } = month({
    txs: [
      ofBusiness({ type: 'receita', amount: 300, description: 'Aula' }),
      ofBusiness({ type: 'receita', matchRef: 'appt:1', description: 'Pix da Ana' }),
      ofBusiness({ type: 'receita', amount: 5000, category: 'Empréstimo ou saque no cartão' }),
      ofBusiness({ accountId: null, cardId: 'c', amount: 12, description: 'No cartão', category: null }),
      { ...invoicePayment(500), date: '2026-03-05', scope: 'negocio' },
      ofBusiness({ category: 'Metas' }),
      ofBusiness({ type: 'transferencia' }),
      entry({ date: '2026-03-05', category: 'DAS MEI', amount: 86.05 }),
      entry({ date: '2026-03-05', type: 'receita', amount: 900, matchRef: 'payout:1' }),
    ],
    expenses: [expense({ nfeKey: '35' })],
  });
  // Expenses are 30.1 plus the 12 on the card. The personal DAS payment shows in `das` and
  // `personalOut` but not in `expenses`.
  expect(summary).toMatchObject({
    otherIncome: 300,
    expenses: 42.1,
    ytd: 300,
    das: 86.05,
    personalIn: 900,
    personalOut: 86.05,
  });
  // The invoice payment, the 'Metas' entry and the transfer have no row. The matched Pix and the
  // loan keep their full amounts, with the reason why they are not in the income of 300. Rows go
  // area by area, so an expense of the 20th precedes entries of the 5th.
  expect(
    rows.map(([, area, kind, , category, state, amount]) => [area, kind, category, state, amount]),
  ).toEqual([
    ['Negócio', 'Despesa', 'Material', 'NF-e 35', -30.1],
    ['Negócio', 'Receita', '', 'Pago', 300],
    ['Negócio', 'Receita', '', 'Pago · já contado acima', 100],
    ['Negócio', 'Receita', 'Empréstimo ou saque no cartão', 'Pago · não é receita', 5000],
    ['Negócio', 'Despesa', '', 'Pago', -12],
    ['Pessoal', 'Despesa', 'DAS MEI', '', -86.05],
    ['Pessoal', 'Receita', '', '', 900],
  ]);
});

// Against 40,500 earned: 36.8 rounds to 37 and 67.5 to 68. For 2027 a limit set to 81,000 becomes
// 110,000, while 60,000 is kept. Null gives 0 for both figures, without a division by zero.
test.each([
  ['2026-03', undefined, 81_000, 50],
  ['2027-03', 81_000, 110_000, 37],
  ['2027-03', 60_000, 60_000, 68],
  ['2027-03', null, 0, 0],
])('the limit of %s, set to %s', (of, set, meiLimit, meiPct) => {
  const { summary } = month({
    month: of,
    meiLimit: set,
    appointments: [visit({ date: `${of}-01`, value: 40_500 })],
  });
  expect(summary).toMatchObject({ meiLimit, meiPct });
});

test('on paper the list is cut, in the spreadsheet it is whole; neither takes a name for code', () => {
  // One more entry than the page prints.
  const txs = Array.from({ length: 401 }, () => ofBusiness({ description: '-1+<b>', amount: 45.5 }));
  const report = month({ txs });
  const html = accountantHtml(report, 'Ana & <i>Bia', 'Março 2026');
  expect(html).toContain('Lançamentos (401, primeiros 400 — lista completa no CSV)');
  expect(html.match(/-1\+&lt;b&gt;/g)).toHaveLength(400);
  expect(html).toContain('Ana &amp; &lt;i&gt;Bia · Março 2026 · gerado em ');
  const lines = accountantCSV(report).split('\r\n');
  // The header, 401 rows and one last piece after them.
  expect(lines).toHaveLength(403);
  // The apostrophe keeps a spreadsheet from reading a text that starts with a minus as a formula.
  expect(lines[1]).toBe(`05/03/2026;Negócio;Despesa;"'-1+<b>";;Pago;-45,50`);
});
