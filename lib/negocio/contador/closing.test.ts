/*
 * Checks what an accountant gets for a month: the warnings before closing, the differences since a
 * closing, and the archive itself. `report` supplies a month with only the given figures changed,
 * and `spent` and `earned` build its rows. The archive is opened again and its files are read as
 * text, so the test sees what a recipient would.
 */
import { loadZip, zipLib } from '@/lib/format/zip';

import { closingChecks, closingDiff } from './closing';
import { closingZip } from './closingZip';
import type { AccountantRow } from './rows';
import { report } from './testing/month';

/**
 * Takes a positive amount and writes it as negative, as expenses stand in the rows. The state
 * column also holds the mention of an invoice.
 */
const spent = (amount: number, category = 'Material', state = 'Pago', area = 'Negócio'): AccountantRow => [
  '05/03/2026',
  area,
  'Despesa',
  'Compra',
  category,
  state,
  -amount,
];
const earned: AccountantRow = ['05/03/2026', 'Loja', 'Receita', 'Venda nº 1 (1 item)', 'Vendas', 'Pix', 45.5];

// The limits are tested from both sides: 79% of the MEI limit is quiet and 80% warns, 200 needs an
// invoice and 199.99 does not. A category of blanks counts as none. The row "já contado acima" and
// the personal one are in neither count.
test.each([
  ['nothing open', report({ revenue: 100, das: 86.05, meiPct: 79 }), []],
  [
    'money still to come',
    report({ servicesOpen: 1234.5, storeOpen: 20 }),
    ['R$\xa01.234,50 em serviços realizados ainda sem pagamento', 'R$\xa020,00 em vendas fiado em aberto'],
  ],
  [
    'expenses without category or invoice',
    report({}, [
      spent(200),
      spent(199.99, ' '),
      spent(500, 'Aluguel', 'NF-e 35'),
      spent(500, '', 'Pago · já contado acima'),
      spent(900, '', '', 'Pessoal'),
    ]),
    ['1 despesa(s) sem categoria', '1 despesa(s) acima de R$ 200 sem chave de NF-e'],
  ],
  [
    'a MEI near the limit who has not paid the tax',
    report({ revenue: 1, meiPct: 80 }),
    ['DAS do MEI não registrado neste mês', 'Faturamento do ano em 80% do limite do MEI'],
  ],
])('before closing: %s', (_name, month, texts) => {
  expect(closingChecks(month).map(({ text }) => text)).toEqual(texts);
});

test('who is no MEI is asked for no tax of one', () => {
  expect(closingChecks(report({ revenue: 1, meiLimit: 0 }))).toEqual([]);
});

// The profit moved by 0.004, which rounds to no cents and is not reported. A figure missing from
// the closed month counts as 0, hence the DAS from 0 to 86.05.
test('what changed after the closing, from a cent on', () => {
  const { summary: now } = report({ revenue: 100.1, profit: 50.004, das: 86.05 });
  expect(closingDiff({ revenue: 100, profit: 50 }, now)).toEqual([
    { label: 'Receita bruta', before: 100, after: 100.1 },
    { label: 'DAS', before: 0, after: 86.05 },
  ]);
});

test('the package has six files that an accountant can open', async () => {
  // `zipLib` can be used only after this has finished, both here and inside `closingZip`.
  await loadZip();
  const { unzipSync, strFromU8 } = zipLib();
  const filesOf = (...rest: [Parameters<typeof closingChecks>[0], string?]) => {
    const [month, closedAt] = rest;
    const files = unzipSync(closingZip(month, 'Studio Ana', 'Março 2026', closingChecks(month), closedAt));
    return Object.entries(files).map(([name, bytes]) => [name, strFromU8(bytes)] as const);
  };
  const rows = [earned, spent(30), spent(900, 'Mercado', '', 'Pessoal')];
  const files = filesOf(report({ servicesOpen: 10.1, storeOpen: 20.2 }, rows), '2026-04-02T13:05:00Z');
  expect(files.map(([name]) => name)).toEqual(
    ['LEIA-ME.txt', 'relatorio.html', 'lancamentos.csv', 'receitas.csv', 'despesas.csv', 'dre.csv'].map(
      (name) => `fechamento-2026-03/${name}`,
    ),
  );
  const [readMe, , all, incomes, expenses, result] = files.map(([, text]) => text.split('\r\n'));
  // The closing time is given in UTC and shown in local time, three hours earlier.
  expect(readMe!.slice(0, 2)).toEqual([
    'Fechamento Março 2026 — Studio Ana',
    'Mês fechado em 02/04/2026 10:05',
  ]);
  expect(readMe).toContain('- R$\xa020,20 em vendas fiado em aberto');
  // Two lines of each file are not entries. The personal expense is in the full list, but not
  // among the expenses of the business.
  expect([all, incomes, expenses].map((lines) => lines!.length - 2)).toEqual([3, 1, 1]);
  expect(result![0]).toBe('Linha;Valor (R$)');
  expect(result).toContain('A receber (serviços + fiado);30,30');

  const [[, open]] = filesOf(report()) as [[string, string]];
  expect(open).toContain('Mês ainda não fechado no app');
  expect(open).toContain('Sem pendências apontadas pelo app.');
});
