/*
 * Runs `parseStatementFile` as a whole, from bytes and a file name to rows. Sample files of banks
 * fix the exact movements, and short inline texts fix single rules: keys, descriptions, signs,
 * closing balances, refusals. Two tests then damage files at random and check what must survive;
 * `randomFrom` gets a fixed number in each, so that the rounds can be repeated. The last one reads
 * through the stepwise form and counts the pauses.
 */
import { unhurried } from '@/lib/data/inSteps';
import { randomFrom, type Random } from '@/lib/data/testing/random';
import { isValidDate } from '@/lib/format/dates';
import { loadZip } from '@/lib/format/zip';

import type { StatementLine } from '../records';
import { ACCOUNTS, INVOICES } from '../testing/bankFiles';

import { parseStatementFile } from './parseStatementFile';

const bytesOf = (file: Uint8Array | string) =>
  typeof file === 'string' ? new TextEncoder().encode(file) : file;
const read = (name: string, file: Uint8Array | string) => parseStatementFile(bytesOf(file), name);

/**
 * A row as one comparable text, without its key. An installment of null drops out, so most rows
 * end with their description.
 */
const written = ({ date, amount, description, installment }: StatementLine) =>
  [date, amount, description, installment].filter(Boolean).join(' ');

test.each([
  ...ACCOUNTS.map((file) => [...file, false] as const),
  ...INVOICES.map((file) => [...file, true] as const),
])('%s (%s)', (_what, name, file, bank, movements, invoice) => {
  const statement = read(name, file);
  // `toMatchObject` lets other fields of the statement pass, but the rows must agree in number and
  // order.
  expect({ ...statement, rows: statement.rows.map(written) }).toMatchObject({
    rows: movements,
    bank,
    invoice,
  });
  // Even lines that are alike in all need keys of their own.
  expect(new Set(statement.rows.map(({ key }) => key)).size).toBe(movements.length);
});

const HEADER = 'Data;Descrição;Valor\n';

test('a movement keeps its key in the next file', () => {
  const line = '15/01/2024;PIX ENVIADO;-12,50\n';
  const [first, second] = read('a.csv', HEADER + line + line).rows;
  // The literal key pins how keys are built. Comparing two files alone would miss a change that
  // alters both alike.
  expect(first!.key).toBe('csv:1kdbe04');
  // The two equal lines are counted as #1 and #2 in either file. The new line before them has
  // another date and text, so it doesn't shift that count.
  expect(read('b.csv', `${HEADER}14/01/2024;X;1\n${line}${line}`).rows.slice(1)).toEqual([first, second]);
});

// In the second case a row with neither date nor amount carries on the description of the row
// above. In the first, "ANA" is already in the title and isn't repeated.
test.each([
  [
    'Data Lançamento,Título,Descrição,Entrada(R$),Saída(R$)\n04/05/2026,Pix de ANA,ANA,120.00,0.00',
    'Pix de ANA',
  ],
  ['Data;Histórico;Valor\n04/05/2026;PIX;120,00\n;ANA;', 'PIX - ANA'],
  ['Data;Tipo;Origem;Valor\n04/05/2026;Pix;ANA;120,00', 'Pix - ANA'],
  ['Data;Tipo;Descrição;Valor\n04/05/2026;Pix;ANA;120,00', 'Pix - ANA'],
])('a line says who paid, from whichever cell: %s', (text, description) =>
  expect(read('x.csv', text).rows).toMatchObject([{ description }]),
);

/**
 * Both amounts are positive, so a minus in the expected values can come only from words.
 */
const [FIRST, SECOND] = ['01/09/2026;Corte;80', '02/09/2026;Xampu;35'];
// "Pago" in every row gives one side only and changes nothing, while "Recebido" beside "Pago"
// gives two. One negative amount is enough for the title "Saídas" to lose its effect, and rows not
// yet paid are left out.
test.each([
  ['titles between them', `ENTRADAS;;\n${HEADER}${FIRST}\n\nSAÍDAS;;\n${HEADER}${SECOND}`, [80, -35]],
  ['one above all', `Despesas do mês;;\n${HEADER}${FIRST}\n${SECOND}`, [-80, -35]],
  ['a bank that names a kind', `Débito automático;;\n${HEADER}${FIRST}\n${SECOND}`, [80, 35]],
  [
    'a bank that names both',
    `Débitos e créditos do período;;\n${HEADER}${FIRST}\nSaídas e entradas;;\n${SECOND}`,
    [80, 35],
  ],
  ['amounts with signs', `Saídas;;\n${HEADER}${FIRST}\n${SECOND.replace('35', '-35')}`, [80, -35]],
  ['a column', `Data;O que;Valor;Foi\n${FIRST};Entrou\n${SECOND};Saiu`, [80, -35]],
  ['a column of another kind', `Data;Nome;Valor;Pgto\n${FIRST};Recebido\n${SECOND};Pago`, [80, -35]],
  ['titles that nobody knows', `Quando;O que;Quanto;Mov\n${FIRST};Venda\n${SECOND};Despesa`, [80, -35]],
  ['short words', `Data;O que;Valor;E/S\n${FIRST};E\n${SECOND};S`, [80, -35]],
  ['a title for both', 'Data;Receita/Despesa;O que;Valor\n02/09/2026;Despesa;Xampu;35', [-35]],
  ['the title of what was bought', 'Data;Despesa;Valor\n02/09/2026;Xampu;35', [-35]],
  ['how clients pay', `Data;Cliente;Valor;Como\n${FIRST};Crédito\n${SECOND};Débito`, [80, 35]],
  ['what is not paid', `Data;Cliente;Valor;Pago?\n${FIRST};Sim\n${SECOND};Não`, [80]],
  ['visits that are paid', `Data;Cliente;Valor;Pgto\n${FIRST};Pago\n${SECOND};Pago`, [80, 35]],
  [
    'visits that are not',
    `Data;Cliente;Valor;Pgto\n${FIRST};Pago\n${SECOND};Em aberto\n${SECOND};Não pago`,
    [80],
  ],
])('words tell the sides of an own cash book: %s', (_what, text, amounts) => {
  expect(read('caixa.csv', text).rows.map(({ amount }) => amount)).toEqual(amounts);
});

// 113000 has no decimals while the movement's 150.00 has two, so it is divided by 100. In the last
// case neither has decimals, and 1130 stays as it is.
test.each([
  ['150.00', '113000', 1130],
  ['150.00', '1130.00', 1130],
  ['150', '1130', 1130],
])('a balance may be in cents where %s is in reais: %s', (amount, balance, closing) => {
  const text = `<OFX><STMTTRN><DTPOSTED>20260504<TRNAMT>${amount}<MEMO>PIX</STMTTRN><LEDGERBAL><BALAMT>${balance}<DTASOF>20260531`;
  expect(read('a.ofx', text).closing).toEqual({ end: '2026-05-31', balance: closing });
});

test('what is refused, and what has no movements', () => {
  expect(() => read('a.zip', Uint8Array.of(0x50, 0x4b, 3, 4, 20, 0, 1, 0))).toThrow(
    'Este arquivo tem senha.',
  );
  // The content decides here, not the ending of the name.
  expect(() => read('a.csv', '%PDF-1.4')).toThrow('Este arquivo é um PDF.');
  expect(() => read('a.xls', Uint8Array.of(0xd0, 0xcf, 0x11, 0xe0))).toThrow('Planilha .xls antiga');
  expect(() => read('a.csv', 'Date,Amount,Currency\n2026-05-04,10.00,USD')).toThrow('não é em reais');
  expect(read('a.ofx', '')).toMatchObject({ warnings: ['O arquivo OFX não tem lançamentos no período.'] });
  // Unknown columns are no error: `needsMapping` asks for them. Known titles without a single
  // movement below add a warning.
  expect(read('a.csv', 'só;texto')).toMatchObject({ needsMapping: true, rows: [], warnings: [] });
  expect(read('a.csv', HEADER)).toMatchObject({
    needsMapping: true,
    warnings: ['Não encontrei lançamentos com data e valor. Confira as colunas.'],
  });
});

/** A month in every form; the letters beyond ASCII are in each line. */
const month = Array.from({ length: 30 }, (_, day) => ({
  day: String(day + 1).padStart(2, '0'),
  amount: (day % 3 ? -1 : 1) * (day + 10.5),
}));
/**
 * Each movement has a line of its own in every form, after one or two lines that hold none; the
 * damage test finds its movement by counting from the end.
 */
const table = (row: (cells: string[]) => string) =>
  [
    ['Data', 'Descrição', 'Valor'],
    ...month.map(({ day, amount }) => [`${day}/05/2026`, `Pão ${day}`, `${amount}`]),
  ]
    .map(row)
    .join('\n');
/**
 * The replacement sees one row at a time, so `$` is the end of its amount: "10.5" becomes "10,5".
 * The two OFX forms differ only in whether a movement is closed.
 */
const FORMS: [string, string][] = [
  ['a.csv', table((cells) => cells.join(';').replace(/\.(?=\d$)/, ','))],
  ['quoted.csv', table((cells) => cells.map((cell) => `"${cell}"`).join(','))],
  ['a.xls', `<table>\n${table((cells) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`)}`],
  ...['</STMTTRN>', ''].map((end): [string, string] => [
    'a.ofx',
    `<OFX>\n${month.map(({ day, amount }) => `<STMTTRN><DTPOSTED>202605${day}<TRNAMT>${amount}<MEMO>Pão ${day}${end}`).join('\n')}`,
  ]),
];

/** Up to eight random bytes in place of others, none of them a line break. */
function damage(bytes: Uint8Array, random: Random, start = 0, end = bytes.length): Uint8Array {
  // A copy, as the same bytes are damaged again in later rounds.
  const damaged = bytes.slice();
  for (let times = random(8); times >= 0; times--) {
    const byte = [0x22, 0x3b, 0x2c, 0x3c, random(256)][random(5)]!;
    // A new line break would make two lines of one, and more than the chosen line could be lost.
    damaged[start + random(end - start)] = byte === 0x0a || byte === 0x0d ? 0x20 : byte;
  }
  return damaged;
}

test('a damaged line costs only itself', () => {
  const random = randomFrom(1);
  for (let round = 0; round < 1000; round++) {
    const [name, text] = FORMS[round % FORMS.length]!;
    const lines = text.split('\n');
    // One of the last 30 lines, so that the titles or opening tags stay whole.
    const broken = lines.length - 1 - random(month.length);
    const [before, line] = [lines.slice(0, broken).join('\n'), lines[broken]!].map(bytesOf);
    // The range is counted in bytes, since "ã" takes two of them in UTF-8; the 1 is the line break
    // before the line.
    const file = damage(bytesOf(text), random, before!.length + 1, before!.length + 1 + line!.length);
    const found = new Set(read(name, file).rows.map(written));
    const others = read(name, text).rows.map(written);
    // Removes the movement of the damaged line. In the first form there are 31 lines: for the
    // last, 30 - 31 + 30 gives place 29.
    others.splice(broken - lines.length + month.length, 1);
    // Only missing neighbours fail the test; the damaged line may be read in any way or not at
    // all. Round and name are compared along so that a failure shows them.
    expect([round, name, others.filter((movement) => !found.has(movement))]).toEqual([round, name, []]);
  }
});

test('a thousand files damaged anywhere are read as far as they go', async () => {
  const { zipSync, strToU8 } = await loadZip();
  const sheet = '<row><c t="inlineStr"><is><t>Data</t></is></c></row><row><c><v>45306</v></c></row>';
  // Level 0 stores the sheet uncompressed, so that damage can strike its XML directly.
  const workbook = zipSync({ 'xl/worksheets/sheet1.xml': strToU8(sheet) }, { level: 0 });
  const files = [...ACCOUNTS, ...INVOICES].map(([, name, file]) => [name, bytesOf(file)] as const);
  const random = randomFrom(2);
  for (let round = 0; round < 1000; round++) {
    const [name, whole] = [...files, ['a.xlsx', workbook] as const][round % (files.length + 1)]!;
    // About half the files keep their length; the others lose up to all but one byte at the end.
    const bytes = damage(whole, random).subarray(0, whole.length - (random(2) && random(whole.length)));
    let rows: StatementLine[] = [];
    try {
      ({ rows } = parseStatementFile(bytes, name));
    } catch (error) {
      // Only the workbook may be refused when damaged. Every other file must give a result, even
      // an empty one.
      if (name !== 'a.xlsx') throw error;
    }
    // Whatever is still read must be a usable movement: a real date, an amount other than zero,
    // and a description of 1 to 140 characters.
    const wrong = rows.filter(
      ({ date, amount, description }) =>
        !isValidDate(date) || !amount || !Number.isFinite(amount) || !description || description.length > 140,
    );
    expect(wrong).toEqual([]);
  }
});

test.each([
  ['csv', 'Data;Descrição;Valor\n', (n: number) => `05/01/2027;Pix ${n};${n},50\n`],
  ['ofx', '<OFX>', (n: number) => `<STMTTRN><DTPOSTED>20270105<TRNAMT>${n}.50<MEMO>Pix ${n}</STMTTRN>`],
])('touches come through while a long %s is read', async (format, head, line) => {
  const text = head + Array.from({ length: 2000 }, (_, n) => line(n + 1)).join('');
  const bytes = new TextEncoder().encode(text);
  const breath = jest.fn(() => Promise.resolve());
  const { rows } = await unhurried(parseStatementFile.steps(bytes, `janeiro.${format}`), breath);
  expect(rows).toHaveLength(2000);
  // An OFX file pauses before every 100th movement, which makes 20 pauses for 2000, and once more
  // after the last.
  expect(breath.mock.calls.length).toBeGreaterThanOrEqual(20);
});
