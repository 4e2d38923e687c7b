/*
 * Checks how the columns of a table are found: guessed from titles or cells, recalled by the
 * signature of a layout, or pointed out by the person. It also follows them into fromTable, remap
 * and parseCSVText, to see which rows, warnings and requests for columns come out.
 */
import type { ColumnMapping } from '../records';

import { csvTable } from './csv';
import { guessMapping } from './guessMapping';
import { parseCSVText } from './parseStatementFile';
import { findPreset, fromTable, remap } from './readTable';
import { signatureOf } from './text';

/**
 * Splits at semicolons alone, so the cases skip what csvTable does to find a delimiter.
 */
const tableOf = (text: string) => text.split('\n').map((line) => line.split(';'));

test.each<[string, string, Partial<ColumnMapping> | null]>([
  ['a plain one', 'Data;Histórico;Valor', { header: 0, date: 0, desc: [1], amount: 2 }],
  [
    'a credit that is called an amount',
    'Data;Memo;Valor Crédito;Valor Débito',
    { date: 0, desc: [1], credit: 2, debit: 3 },
  ],
  [
    'a mark for the side, an id, a balance',
    'Data;Nome;Saldo;Valor;D/C;ID',
    { date: 0, desc: [1], amount: 3, dc: 4, id: 5 },
  ],
  ['titles above', 'Conta;1\nPeríodo;maio\nDia;Tipo;Quantia', { header: 2, date: 0, desc: [1], amount: 2 }],
  [
    'no titles',
    '1;04/05/2026;Pix de Ana;x;10,00\n2;05/05/2026;Luz;x;-9',
    { header: -1, date: 1, desc: [2], amount: 4 },
  ],
  ['no amounts', '04/05/2026;Pix', null],
  [
    'titles that nobody knows, with a balance',
    'Transaction Date;Description;Amount;Balance\n05/02/2026;Luz;-25,90;974,10\n05/03/2026;Pix;120,00;1094,10',
    { header: -1, date: 0, desc: [1], amount: 2 },
  ],
  [
    'no titles, with a running total',
    '05/02/2026;Luz;-25,90;974,10\n06/02/2026;Pix;120,00;1094,10\n07/02/2026;Pix;5,90;1100,00',
    { header: -1, date: 0, desc: [1], amount: 2 },
  ],
  ['nothing but a balance', 'Quando;O que;Saldo\n05/02/2026;Luz;974,10\n06/02/2026;Pix;1094,10', null],
])('the columns of %s', (_what, text, mapping) => {
  const found = guessMapping(tableOf(text));
  // Cases leave header out where it is 0; "titles above" gives 2 and files without known titles
  // -1. A null mapping stays null, for tables in which no columns can be guessed.
  expect(found).toEqual(mapping && { header: 0, ...mapping });
});

test('columns that were pointed out are known again', () => {
  const mapping: ColumnMapping = { header: 0, date: 1, desc: [0], amount: 2 };
  // The titles of the first table stand in its second row, below one of two cells; the second
  // table has only a movement, three cells wide.
  const [named, bare] = [
    tableOf('x;y\nO que;Quando;Quanto\nPix;04/05/2026;10'),
    tableOf('Pix;04/05/2026;10'),
  ];
  // Both ways to remember a layout: by the hash of its titles, and by the width of the first row
  // where there are none.
  const saved = new Map([
    [signatureOf(named[1]!), mapping],
    ['h:sem-cabecalho:3', { ...mapping, header: -1 }],
  ]);
  const lookup = (signature: string) => saved.get(signature);
  // The saved header was 0, but the titles were met in row 1, so the row found now replaces it.
  expect(findPreset(named, lookup)).toEqual({ ...mapping, header: 1 });
  expect(findPreset(bare, lookup)).toEqual({ ...mapping, header: -1 });
  // Three columns say little where the file names them itself.
  expect(findPreset(tableOf('Data;Nome;Valor\n04/05/2026;Pix;10'), lookup)).toBeNull();
  expect(findPreset(named)).toBeNull();
});

test('a table is read again with other columns', () => {
  const text = 'O que;Quando;Quanto\nPix;04/05/2026;10';
  const table = tableOf(text);
  // The bank comes from the file's name, since no cell mentions it.
  const parsed = fromTable(table, 'csv', 'inter.csv');
  expect(parsed).toMatchObject({ needsMapping: true, rows: [], bank: 'inter' });
  const mapping = { header: 0, date: 1, desc: [0], amount: 2 };
  expect(remap(parsed, mapping, table)).toMatchObject({
    needsMapping: false,
    signature: signatureOf(table[0]!),
    rows: [{ date: '2026-05-04', amount: 10, description: 'Pix' }],
  });
  // A known mapping sends parseCSVText through fromTable into remap, so both roads must end in the
  // same statement.
  expect(parseCSVText(text, 'inter.csv', mapping)).toEqual(remap(parsed, mapping, table));
  // Column 0 holds "Pix", which is no day, so no row survives and the columns are asked for again.
  expect(remap(parsed, { ...mapping, date: 0 }, table)).toMatchObject({
    needsMapping: true,
    warnings: ['Nenhuma linha válida com essas colunas.'],
  });
});

test('one date that fits only one order tells the order of all', () => {
  // 13 cannot be a month, so the second row proves that months come first, and 02/01 becomes 1
  // February instead of 2 January. Swapping row by row would mend only the second date.
  const text = 'Data;Nome;Valor\n02/01/2027;Luz;-10\n01/13/2027;Pix;20';
  expect(fromTable(csvTable(text), 'csv', 'x.csv').rows.map(({ date }) => date)).toEqual([
    '2027-02-01',
    '2027-01-13',
  ]);
});
