/*
 * Sends the sample files of banks and cards, and small faulty ones written here, through reading,
 * preview and commit. What counts is that no movement gets lost silently: it becomes a row, or
 * stands in `unread` with the reason. The first test keeps one app open for all samples, so each
 * file gets a place of its own, and the context is taken anew after each commit. The other tests
 * only parse and save nothing.
 */
import { act } from '@testing-library/react';

import { loadZip } from '@/lib/format/zip';

import { buildPreview } from './conciliacao/preview';
import { linesFromText } from './pdf/lines';
import { parsePdfLines } from './pdf/parsePdfLines';
import { readStatement } from './readStatement';
import { ACCOUNTS, INVOICES } from './testing/bankFiles';
import { openImport } from './testing/openImport';
import { parseSalesFile } from './vendas/parseSalesFile';

const bytesOf = (file: Uint8Array | string) =>
  typeof file === 'string' ? new TextEncoder().encode(file) : file;
const none = () => null;

test('each file of a bank or card arrives whole, and is known when it is brought again', async () => {
  const { app } = await openImport();
  const files = [
    ...ACCOUNTS.map((file) => [...file, false] as const),
    ...INVOICES.map((file) => [...file, true] as const),
  ];
  // The flag was added behind the five parts of a sample, so it is read from the sixth place. A
  // sample with more or fewer parts would shift it.
  for (const [place, [what, name, file, , movements, isInvoice]] of files.entries()) {
    const parsed = await readStatement({ name, bytes: bytesOf(file) }, none);
    const own = `place ${place}`;
    // A function, since the second preview has to see what the commit has just saved; a context
    // kept from before would not hold it.
    const contextOf = () => app().ctxFor(isInvoice ? null : own, 'pessoal', isInvoice ? own : null);
    const lines = await buildPreview(parsed.rows, contextOf());
    const all = lines.map((line) => ({ ...line, include: true, match: null }));
    const batch = await act(() => app().commitStatement(all, contextOf(), {}));
    // Lines of an invoice with "pagamento" are not in the count: of ten movements with one
    // payment, nine are expected. On an account they count like the others.
    const payments = isInvoice ? movements.filter((text) => /pagamento/i.test(text)).length : 0;
    expect([what, batch.count]).toEqual([what, movements.length - payments]);
    const again = await buildPreview(parsed.rows, contextOf());
    // The name of the file stands on both sides, so that a failure within the loop tells which
    // file it was.
    expect([what, again.filter(({ dup }) => dup !== 'repetido')]).toEqual([what, []]);
  }
});

test('balances, totals and titles stay away without a word; movements never do', async () => {
  const left: string[] = [];
  for (const [what, name, file] of [...ACCOUNTS, ...INVOICES]) {
    const { unread = [] } = await readStatement({ name, bytes: bytesOf(file) }, none);
    left.push(...unread.map(({ text, why }) => `${what}: ${text} (${why})`));
  }
  // The whole list is compared, in the order of the samples, so a balance that turns up here fails
  // the test just as a missing movement does.
  expect(left).toEqual([
    'Itaú, with what is still to come: 10/06/2026 · ALUGUEL · -900 (ainda vai acontecer)',
    'tabs, a cell over two lines and a quote that is missing: 05/05/2026 · Luz -10.00 (sem valor)',
    'Bradesco, without years, with what is due later: 13/04/2026 · BAR 3/3 · 37,91 (ainda vai acontecer)',
  ]);
});

const HEADER = 'Data;Descrição;Valor\n';
const SALES = 'Data da venda;Valor bruto;Valor líquido;Taxa\n';

// Each file has one good line and one faulty line. The text of the faulty one is its filled cells
// as they were written: `;Luz;-80,00` becomes "Luz · -80,00".
test.each([
  ['no day', 'a.csv', `${HEADER}04/05/2026;Pix;10\n;Luz;-80,00`, ['Luz · -80,00: sem data']],
  [
    'a day that is none',
    'a.csv',
    `${HEADER}31/02/2026;Pix;10\n04/05/2026;Luz;-9`,
    ['31/02/2026 · Pix · 10: sem data'],
  ],
  [
    'no amount',
    'a.csv',
    `${HEADER}04/05/2026;Pix;10\n05/05/2026;Luz;oitenta`,
    ['05/05/2026 · Luz · oitenta: sem valor'],
  ],
  [
    'a movement that was cut off',
    'a.ofx',
    '<OFX><STMTTRN><DTPOSTED>20260504<TRNAMT>10<MEMO>Pix<STMTTRN><DTPOSTED>20260505<MEMO>Luz',
    ['20260505 · Luz: sem valor'],
  ],
])('a line with %s is named, and the others arrive', async (_fault, name, file, unread) => {
  const parsed = await readStatement({ name, bytes: bytesOf(file) }, none);
  expect(parsed.rows).toHaveLength(1);
  expect(parsed.unread!.map(({ text, why }) => `${text}: ${why}`)).toEqual(unread);
});

test('the same goes for sales, PDFs and workbooks with several sheets', async () => {
  const sales = parseSalesFile(bytesOf(`${SALES}10/01/2026;100,00;97,00;3,00\n;50,00;48,00;2,00`), 'x.csv');
  expect(sales).toMatchObject({ rows: [{ gross: 100 }], unread: [{ why: 'sem data' }] });
  const pdf = parsePdfLines(linesFromText('05/03  LOJA  50,00-\n06/03  70,00', 1), { source: 'texto' });
  expect(pdf).toMatchObject({ rows: [{ amount: -50 }], unread: [{ why: 'sem descrição' }] });

  const { zipSync, strToU8 } = await loadZip();
  const cell = (text: string) => `<c t="str"><v>${text}</v></c>`;
  const sheet = `<row>${['Data', 'Descrição', 'Valor'].map(cell).join('')}</row><row>${['04/05/2026', 'Pix', '10'].map(cell).join('')}</row>`;
  // The workbook names two sheets but holds the content of one, so "Junho" has to be reported
  // while the movement of "Maio" still arrives.
  const bytes = zipSync({
    'xl/workbook.xml': strToU8('<sheet name="Maio" r:id="a"/><sheet name="Junho" r:id="b"/>'),
    'xl/worksheets/sheet1.xml': strToU8(sheet),
  });
  const workbook = await readStatement({ name: 'a.xlsx', bytes }, none);
  expect(workbook).toMatchObject({ rows: [{ amount: 10 }], unread: [{ text: 'Planilha “Junho”' }] });
});

test('a report of card sales is no invoice, though it names cards', async () => {
  const report = `${SALES.trim()};N DO CARTAO\n10/01/2026;100,00;97,00;3,00;1234`;
  expect(await readStatement({ name: 'x.csv', bytes: bytesOf(report) }, none)).toMatchObject({
    invoice: false,
  });
});
