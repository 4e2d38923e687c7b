import { groupBy } from '@/lib/data/groupBy';
import { inSteps } from '@/lib/data/inSteps';
import { cellOf } from '@/lib/format/columns';
import { dateOrder } from '@/lib/format/dateOrder';
import { today, type Day } from '@/lib/format/dates';

import type { ColumnMapping } from '../records';
import { unreadRow, type Unread } from '../unread';

import { amountReader, isForeign } from './amounts';
import { CALLED_OFF } from './bankWords';
import { isBalance, isSide } from './headers';
import { installmentIn } from './installment';
import type { Movement } from './keys';
import { datesUntil } from './leadDate';
import { hasSigns, isOpen, sideOfTitle } from './ownBook';
import { anyDate, cleanDescription, norm, r2 } from './text';

type Row = readonly string[];

/** Why a row of another currency is left out. */
export const FOREIGN = 'em outra moeda';

/** So many rows are read before touches and drawing may come between. */
const STEP = 100;

/** The movements of a table, and the rows that look like some but lack a day or an amount. Balances are none. */
export const applyMapping = inSteps(function* (table: readonly Row[], mapping: ColumnMapping) {
  const rows = table.slice(mapping.header + 1);
  const amountOf = amountReader(rows, mapping);
  const dayIn = dayReader(table, mapping);
  const movements: Movement[] = [];
  const unread: Unread[] = [];
  let latest = Infinity;
  let isOver = false;
  let [written, date] = ['', ''];
  /** Of amounts without a sign: that of the last title above them. */
  const isOwnBook =
    mapping.amount !== undefined &&
    mapping.dc === undefined &&
    !hasSigns(rows.map((row) => cellOf(row, mapping.amount)));
  let side = isOwnBook
    ? table.slice(0, Math.max(0, mapping.header)).reduce((above, row) => sideOfTitle(row) ?? above, 0)
    : 0;
  /** What the rows below may tell more of. */
  let last: Movement | null = null;
  for (const [place, row] of rows.entries()) {
    if (place % STEP === 0) yield;
    const cell = cellOf(row, mapping.date);
    // Most lines are of the same day as the one above.
    if (cell !== written) [written, date] = [cell, dayIn(cell)];
    const plain = r2(amountOf(row));
    const amount = side < 0 ? -plain : plain;
    const texts = mapping.desc.map((column) => cellOf(row, column).trim()).filter(Boolean);
    if (!date) {
      const title = norm(row.find(Boolean));
      const below = isOwnBook ? sideOfTitle(row) : null;
      if (below !== null) {
        [side, last] = [below, null];
        continue;
      }
      if (/^lancamentos (futuros|programados)/.test(title)) isOver = true;
      if (title.startsWith('ultimos lancamentos')) latest = movements.length;
      if (cell.trim() || amount || isSum(row)) last = null;
      if (amount && texts.some(isTelling) && !isSum(row)) unread.push(unreadRow(row, 'sem data'));
      if (last) last.description = described([last.description, ...texts.filter(isTelling)]);
      continue;
    }
    last = null;
    const whole = cleanDescription(texts.join(' - '));
    if (amount === 0 || isBalance(whole) || (!texts.length && row.some(isBalance))) continue;
    if (CALLED_OFF.test(norm(cellOf(row, mapping.status)))) continue;
    if (isOver || isOpen(cellOf(row, mapping.status))) {
      unread.push(unreadRow(row, 'ainda vai acontecer'));
      continue;
    }
    if (!Number.isFinite(amount)) {
      const isOther = amountColumns(mapping).some((column) => isForeign(row, mapping, column));
      unread.push(unreadRow(row, isOther ? FOREIGN : 'sem valor'));
      continue;
    }
    const id = cellOf(row, mapping.id).trim();
    const other = otherIn(row, mapping, amount);
    last = {
      date,
      amount,
      description: described([...said(row, mapping), ...[other].filter(isTelling)]),
      fitid: id ? `${mapping.id}:${id}` : null,
      installment: mapping.part === undefined ? null : installmentIn(cellOf(row, mapping.part)),
    };
    movements.push(last);
  }
  return { movements: withoutRepeats(movements, latest), unread };
});

const amountColumns = ({ amount, credit, debit }: ColumnMapping) => [amount, credit, debit];

/** How to read the days of a table. Where they lack the year, none lies behind the last day that is told above. */
function dayReader(table: readonly Row[], { header, date }: ColumnMapping): (cell: string) => Day {
  const order = dateOrder(table.slice(header + 1).map((row) => cellOf(row, date)));
  const above = table.slice(0, Math.max(0, header)).flat().join(' ');
  const days = Array.from(above.matchAll(/\d\d?\/\d\d?\/\d{4}/g), ([day]) => anyDate(day));
  const withYear = datesUntil(days.sort().at(-1) || today());
  return (cell) => {
    const whole = anyDate(cell, order);
    const lead = whole ? null : withYear(cell);
    return lead?.len === cell.trim().length ? lead.date : whole;
  };
}

/** Who paid, or was paid. Whoever pays themselves moves money of their own. */
function otherIn(row: Row, { payer, payee }: ColumnMapping, amount: number): string {
  const [from, to] = [cellOf(row, payer), cellOf(row, payee)];
  if (from && from === to && payer !== payee) return `Transferência entre contas ${from}`;
  return amount > 0 ? from : to;
}

/** What stands below the movements of a day or of all, and columns that are named again. */
const isSum = (row: Row): boolean =>
  row.some((cell) => isBalance(cell) || /^(sub)?total|^limite|^resumo|saldo/.test(norm(cell)));

/** What a row says of its movement, in the order of the columns. */
const said = (row: Row, { desc, more }: ColumnMapping): string[] =>
  (more ? [...desc, ...more].sort((a, b) => a - b) : desc)
    .filter((column) => desc.includes(column) || isTelling(cellOf(row, column)))
    .map((column) => cellOf(row, column).trim())
    .filter(Boolean);

const described = (texts: readonly string[]): string => cleanDescription(withoutEcho(texts).join(' - '));

/** Beside a description numbers, and words for the side that the amount shows, say nothing. */
const isTelling = (text: string): boolean =>
  /[a-z]{2}/i.test(text) && !isSide(text) && !/^(desconhecido$|doc\b)/.test(norm(text));

/** Some banks name who paid in two columns. */
const withoutEcho = (texts: readonly string[]): string[] =>
  texts.filter((text, place) => {
    const others = texts.filter((other, at) => at !== place && (other.length > text.length || at < place));
    return !others.some((other) => norm(other).includes(norm(text)));
  });

/** A second table with the latest movements may show again what stands in the first, perhaps without who paid. */
function withoutRepeats(movements: Movement[], latest: number): Movement[] {
  if (latest >= movements.length) return movements;
  const first = groupBy(movements.slice(0, latest), ({ date, amount }) => `${date}|${amount}`);
  const isKnown = ({ date, amount, description }: Movement): boolean =>
    (first.get(`${date}|${amount}`) ?? []).some(
      (other) => other.description.startsWith(description) || description.startsWith(other.description),
    );
  return [...movements.slice(0, latest), ...movements.slice(latest).filter((each) => !isKnown(each))];
}
