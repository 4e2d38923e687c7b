/*
 * Finds the columns of a statement or cash book, as indexes into its rows. The titles are tried
 * first: each of the first 40 rows is taken for a header in turn, and `columnsNamedIn` matches its
 * normalised cells with the header patterns, looking at the cells below for what titles leave
 * open. Only when no row names a date and an amount does `guessByCells` judge the columns by their
 * contents. In `columnsNamedIn` the order of the steps counts, since a column once in `used` is
 * passed over by every later search through `all`.
 */
import { cellOf } from '@/lib/format/columns';

import { centsOf } from '../conciliacao/match/amountIndex';
import type { ColumnMapping } from '../records';

import { isSide, STATEMENT_HEADERS as named } from './headers';
import { hasSigns, tellsPaid, tellsSides } from './ownBook';
import { anyDate, brNum, norm } from './text';

type Table = readonly (readonly string[])[];

/** Finds out which column of a statement is what. Null when the person has to say it. */
export const guessMapping = (table: Table): ColumnMapping | null =>
  guessByHeader(table) ?? guessByCells(table);

/** By the first row that names a date and an amount. */
export function guessByHeader(table: Table): ColumnMapping | null {
  for (const [header, row] of table.slice(0, 40).entries()) {
    const mapping = columnsNamedIn(row.map(norm), table.slice(header + 1));
    if (mapping) return { header, ...mapping };
  }
  return null;
}

function columnsNamedIn(titles: string[], rows: Table): Omit<ColumnMapping, 'header'> | null {
  const used = new Set<number>();
  const all = (title: RegExp, ...except: RegExp[]): number[] =>
    titles.flatMap((text, column) =>
      title.test(text) && !used.has(column) && ![named.skip, ...except].some((other) => other.test(text))
        ? [column]
        : [],
    );
  // Reserves the leftmost free column whose title fits, so that the earlier call wins a title that
  // fits two patterns.
  const take = (title: RegExp, ...except: RegExp[]): number | undefined => {
    const [column] = all(title, ...except);
    if (column !== undefined) used.add(column);
    return column;
  };

  const date = take(named.date);
  if (date === undefined) return null;
  const cellsOf = (column: number) => rows.map((row) => cellOf(row, column));
  /** "Despesa" may stand above what was bought, not above what it cost. */
  const isText = (column: number): boolean =>
    cellsOf(column).some((cell) => /[a-z]{2}/i.test(cell)) &&
    cellsOf(column).every((cell) => Number.isNaN(brNum(cell)));
  // A column of words is passed over without being reserved: with "Xampu" below "Despesa" in
  // "Data;Despesa;Valor", the sum comes from "Valor" and "Despesa" stays free for the description.
  const takeSums = (title: RegExp): number | undefined => {
    const column = all(title, named.dc).find((one) => !isText(one));
    if (column !== undefined) used.add(column);
    return column;
  };
  const credit = takeSums(named.credit);
  const debit = takeSums(named.debit);
  // With a column for each side, a third one has amounts of another kind.
  const isSplit = credit !== undefined && debit !== undefined;
  // An amount after fees goes before a plain one, and the fee column is then left unmapped.
  const net = isSplit ? undefined : take(named.net);
  const amount = isSplit ? undefined : (net ?? take(named.amount));
  if (amount === undefined && credit === undefined && debit === undefined) return null;

  // Only a lone amount column without a negative number has its side and status looked for in the
  // cells of other columns.
  const isOwnBook = amount !== undefined && !hasSigns(cellsOf(amount));
  /** Whatever its title: people's own books have others than banks. */
  const takeBook = (tells: (cells: string[], title: string) => boolean): number | undefined => {
    const column = isOwnBook
      ? [...titles.keys()].find((one) => !used.has(one) && tells(cellsOf(one), titles[one]!))
      : undefined;
    if (column !== undefined) used.add(column);
    return column;
  };
  // The side comes before the status: a column holding both "Recebido" and "Pago" tells sides, and
  // must be reserved before a title like "Status" claims it.
  const side = take(named.dc) ?? takeBook(tellsSides);
  const status = take(named.status) ?? takeBook(tellsPaid);

  const bought = all(named.debit, named.dc).filter(isText);
  const sold = all(named.credit, named.dc).filter(isText);
  const texts = [...bought, ...sold, ...all(named.desc, named.dc, named.date)];
  // A bare "Tipo" or "Categoria" describes a line only when nothing better does. In
  // "Data;Tipo;Descrição;Valor", "Descrição" becomes `desc`, and "Tipo" comes back through `kinds`
  // into `more`.
  const telling = texts.filter((column) => !/^(categoria|tipo)$/.test(titles[column]!));
  const desc = (telling.length ? telling : texts).slice(0, 2);
  const [payer, payee] = [all(named.payer)[0], all(named.payee)[0]];
  // With neither a description nor a payer, the first free column that has a title must serve.
  if (!desc.length && payer === undefined) desc.push(...all(/./, named.dc).slice(0, 1));
  desc.forEach((column) => used.add(column));

  // Blank cells are ignored, but a column blank throughout doesn't pass.
  const are = (test: (cell: string) => boolean) => (column: number) =>
    rows.some((row) => cellOf(row, column)) &&
    rows.every((row) => !cellOf(row, column) || test(cellOf(row, column)));
  const others = {
    amount,
    credit,
    debit,
    id: take(named.id),
    part: take(named.part),
    status,
    fee: net === undefined ? take(named.fee) : undefined,
    currencies: [...titles.keys()].filter((column) => named.currency.test(titles[column]!)),
  };
  const kinds = all(named.kind);
  // After a side found above comes a column of kinds with nothing but side words, then any free
  // column of only C and D; /^/ fits an empty title too.
  const dc =
    side ??
    kinds.find(are((cell) => isSide(cell) || /^(recebid|enviad)[oa]$/i.test(cell))) ??
    all(/^/).find(are(isLetter));
  const more = [...new Set([...telling.slice(2), ...kinds])];
  // Where a text column is named for spending and none for income, unsigned amounts are costs, so
  // `invert` turns the 35 beside "Xampu" into -35.
  return {
    date,
    desc,
    ...withoutGaps({ ...others, dc, more, payer, payee }),
    ...(isOwnBook && dc === undefined && bought.length > 0 && sold.length === 0 && { invert: true }),
  };
}

/** C or D, whatever the column is called. */
const isLetter = (cell: string): boolean => /^[cd]$/i.test(cell.trim());

/**
 * Drops undefined and empty lists but keeps column 0, which a plain truth test would lose.
 */
const withoutGaps = <T extends object>(columns: T): Partial<T> =>
  Object.fromEntries(
    Object.entries(columns).filter(([, found]) => [found ?? []].flat().length > 0),
  ) as Partial<T>;

/** By what most cells of a column look like. */
function guessByCells(table: Table): ColumnMapping | null {
  const sample = table.slice(0, 40);
  const width = Math.max(0, ...sample.map((row) => row.length));
  const columns = Array.from({ length: width }, (_, column) => sample.map((row) => row[column] ?? ''));
  // Blank cells count against a column: of 10 rows, at least 7 must pass.
  const most = (cells: string[], test: (cell: string) => boolean): boolean =>
    cells.filter(test).length > sample.length * 0.6;

  const dayLike = (written: RegExp) =>
    columns.findIndex((cells) => most(cells, (cell) => written.test(cell) && anyDate(cell) !== ''));
  // The number of an account may look like a day of a workbook.
  const written = dayLike(/\D|\d{8}/);
  // Bare digits, fewer than eight, are considered only when no column is written as a date.
  const date = written < 0 ? dayLike(/./) : written;
  const amounts = columns.flatMap((cells, column) =>
    column !== date && most(cells, (cell) => !Number.isNaN(brNum(cell)) && !anyDate(cell)) ? [column] : [],
  );
  const numbers = (column: number) => columns[column]!.map(brNum).filter((amount) => !Number.isNaN(amount));
  // A word such as "Saldo" in any sampled cell settles it, as the titles may be among the rows;
  // otherwise the column must follow the amounts of another.
  const isBalance = (column: number) =>
    columns[column]!.some((cell) => named.skip.test(norm(cell))) ||
    amounts.some((other) => other !== column && isRunningTotal(numbers(column), numbers(other)));
  const amount = amounts.findLast((column) => !isBalance(column));
  if (date < 0 || amount === undefined) return null;

  // The first row may be the titles.
  const dc = columns.findIndex(
    (cells, column) =>
      (cells.some(Boolean) && cells.every((cell) => !cell || isLetter(cell))) ||
      (column !== date && !hasSigns(columns[amount]!) && tellsSides(cells.slice(1))),
  );
  // What stands in every row tells nothing.
  const letters = (column: number) =>
    new Set(columns[column]).size > 1 ? columns[column]!.join('').replace(/[^a-z]/gi, '').length : 0;
  const texts = [...columns.keys()].filter((column) => ![date, dc, ...amounts].includes(column));
  const [longest, ...others] = texts.sort((a, b) => letters(b) - letters(a));
  const isTold = (column: number) =>
    letters(column) > 0 &&
    columns[column]!.filter((cell) => /[a-z]{2}/i.test(cell)).length * 2 > sample.length;
  // The column with the most letters is taken in any case, a second one only if more than half the
  // rows have a word in it.
  const desc = longest === undefined ? [] : [longest, ...others.slice(0, 1).filter(isTold)];
  // Header -1 lets the data begin at row 0, since rows are sliced from `header + 1`. The
  // description columns return to the order of the table.
  return { header: -1, date, desc: desc.sort((a, b) => a - b), amount, ...(dc >= 0 && { dc }) };
}

/** Whether most of these grow or shrink from row to row by the amount beside them, whichever way the file is ordered. */
function isRunningTotal(totals: number[], amounts: number[]): boolean {
  // Totals 100, 70, 120 beside amounts 100, -30, 50 have the steps 30 and 50. Oldest first, a step
  // equals the amount of its lower row; newest first, that of its upper row. So both are tried.
  const steps = totals.slice(1).map((total, place) => centsOf(Math.abs(total - totals[place]!)));
  const isStep = (place: number) =>
    [amounts[place], amounts[place + 1]].some((amount = NaN) => centsOf(Math.abs(amount)) === steps[place]);
  // With unequal lengths the rows no longer pair up. A single row has no steps, and so is no
  // running total.
  return (
    totals.length === amounts.length && steps.filter((_, place) => isStep(place)).length > steps.length * 0.6
  );
}
