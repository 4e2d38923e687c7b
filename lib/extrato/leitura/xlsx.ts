/*
 * Turns the first sheet of a zipped workbook into rows of text, and names the other visible sheets
 * so that the caller can report them as unread. The workbook's links lead to the sheet; shared
 * strings and date styles are gathered next, because cells refer to both by position. Each row's
 * cells are then put in their columns, and numbers with a date style become ISO days.
 */
import { zipLib } from '@/lib/format/zip';

import type { Unread } from '../unread';

import { inCells } from './csv';
import { attribute, elementsOf, type Element } from './elements';
import { decodeEntities } from './entities';
import { excelSerialToIso } from './serialDay';

/** The first sheet of a workbook as text; `loadZip` comes first. */
export function readXlsx(bytes: Uint8Array): string[][] {
  const { unzipSync, strFromU8 } = zipLib();
  const entries = unzipSync(bytes, { filter: ({ name }) => /^xl\/.*\.(xml|rels)$/.test(name) });
  const textOf = (name: string): string => (entries[name] ? strFromU8(entries[name]) : '');

  // A missing entry reads as an empty text, so a broken link falls back to the sheets found by
  // name.
  const sheet = textOf(linkedSheet(textOf)) || textOf(Object.keys(entries).filter(isSheet).sort()[0] ?? '');
  if (!sheet) throw new Error('Planilha vazia ou formato não reconhecido.');
  // Cells point here by position, so an entry without text must keep its place as an empty string.
  const strings = elementsOf(textOf('xl/sharedStrings.xml'), 'si').map(writtenIn);
  const dateStyles = dateStylesOf(textOf('xl/styles.xml'));

  // Rows without content are dropped, so a place in the result is not the row's number in the
  // sheet.
  return inCells(
    elementsOf(sheet, 'row').flatMap(({ inner }) =>
      inner === null ? [] : [cellsOf(inner, (cell) => cellText(cell, strings, dateStyles))],
    ),
  );
}

/** Only the first sheet is read; the others a person would miss. */
export function unreadSheets(bytes: Uint8Array): Unread[] {
  const { unzipSync, strFromU8 } = zipLib();
  const book = unzipSync(bytes, { filter: ({ name }) => name === 'xl/workbook.xml' })['xl/workbook.xml'];
  return elementsOf(book ? strFromU8(book) : '', 'sheet')
    .filter((sheet) => attribute(sheet, 'r:id') && attribute(sheet, 'state') !== 'hidden')
    .slice(1)
    .map((sheet) => ({
      text: `Planilha “${attribute(sheet, 'name') ?? ''}”`,
      why: 'só a primeira do arquivo é lida',
    }));
}

/** No sheet has more. */
const MOST_COLUMNS = 16_384;

const isSheet = (name: string): boolean => /^xl\/worksheets\/sheet\d+\.xml$/.test(name);

/** Where the workbook says that its first sheet is. */
function linkedSheet(textOf: (name: string) => string): string {
  const ids = elementsOf(textOf('xl/workbook.xml'), 'sheet').map((sheet) => attribute(sheet, 'r:id'));
  const id = ids.find(Boolean);
  const links = elementsOf(textOf('xl/_rels/workbook.xml.rels'), 'Relationship');
  const link = links.find((each) => id && attribute(each, 'Id') === id);
  const target = (link && attribute(link, 'Target')) ?? '';
  // A leading slash counts from the root of the zip, anything else from xl/. Without a link this
  // gives "xl/", which matches no entry.
  return target.startsWith('/') ? target.slice(1) : `xl/${target.replace(/^\.\//, '')}`;
}

/** Which of the cells' styles show a number as a day. */
function dateStylesOf(styles: string): boolean[] {
  // Built-in formats need no numFmt entry in the file, so their ids have to be listed here.
  const isDate = new Set([14, 15, 16, 17, 18, 19, 20, 21, 22, 45, 46, 47].map(String));
  for (const format of elementsOf(styles, 'numFmt')) {
    // Colours and quoted text may hold a d or y that says nothing of dates, as in [Red]0.00"d".
    const code = (attribute(format, 'formatCode') ?? '').replace(/\[[^\]]*\]|"[^"]*"/g, '');
    const id = attribute(format, 'numFmtId') ?? '';
    if (/[dy]/i.test(code)) isDate.add(id);
  }
  // cellStyleXfs holds xf elements too; counting those would shift every style that a cell refers
  // to.
  const [cellStyles] = elementsOf(styles, 'cellXfs');
  return elementsOf(cellStyles?.inner ?? '', 'xf').map((style) =>
    isDate.has(attribute(style, 'numFmtId') ?? '0'),
  );
}

function cellsOf(row: string, textOf: (cell: Element) => string): string[] {
  const cells: string[] = [];
  for (const cell of elementsOf(row, 'c')) {
    const letters = /^[A-Z]+/.exec(attribute(cell, 'r') ?? '')?.[0];
    // A cell without a reference follows the one before it.
    const column = letters ? columnOf(letters) : cells.length;
    // Checked before the padding, or a damaged reference with many letters would fill memory with
    // blanks.
    if (column >= MOST_COLUMNS) continue;
    while (cells.length < column) cells.push('');
    cells[column] = textOf(cell);
  }
  return cells;
}

/** A is 0, Z 25, AA 26. */
const columnOf = (letters: string): number =>
  [...letters].reduce((column, letter) => column * 26 + letter.charCodeAt(0) - 64, 0) - 1;

function cellText(cell: Element, strings: readonly string[], dateStyles: readonly boolean[]): string {
  const type = attribute(cell, 't') ?? 'n';
  if (type === 'inlineStr') return writtenIn(cell);
  const value = decodeEntities(elementsOf(cell.inner ?? '', 'v')[0]?.inner ?? '');
  // Number('') is 0, which would give an empty cell the first shared string; NaN finds none.
  if (type === 's') return strings[Number(value || NaN)] ?? '';
  if (type === 'b') return value === '1' ? 'VERDADEIRO' : 'FALSO';
  // An empty value must not reach the conversion, where it would count as 0 and become 1899-12-30.
  const isDay = type === 'n' && value !== '' && dateStyles[Number(attribute(cell, 's'))];
  // A value that is no number converts to an empty text, and then stays as it was written.
  return (isDay && excelSerialToIso(Number(value))) || value;
}

/** A text may come in pieces, each with its own look. */
const writtenIn = ({ inner }: Element): string =>
  elementsOf(inner ?? '', 't')
    .map((piece) => decodeEntities(piece.inner ?? ''))
    .join('');
