import type { Day } from '@/lib/format/dates';
import { addMonths } from '@/lib/format/months';

import { isBalance } from '../leitura/headers';
import { norm, r2 } from '../leitura/text';
import { unreadRow } from '../unread';

import { isAmount, piecesOf } from './amounts';
import { readBalance } from './balanceLine';
import { columnsOf, inColumns } from './columns';
import { entryOf, type AmountPiece, type Entry } from './entry';
import type { Facts } from './facts';
import type { PdfLine } from './lines';
import type { Found, Reading } from './reading';
import { signedAmount, valueOf } from './signs';

/** Walks through a document and picks out its movements and balances. */
export function readMovements(lines: readonly PdfLine[], facts: Facts, hasMinus: boolean): Reading {
  const reading: Reading = {
    columns: [],
    date: '',
    isTitled: false,
    isOver: false,
    section: 0,
    head: null,
    open: null,
    found: [],
    unread: [],
    balances: [],
  };
  for (const [place, line] of lines.entries()) {
    const entry = entryOf(line, place, facts, reading.columns.length > 0);
    if (!entry) continue;
    if (isHeader(entry)) reading.columns = columnsOf(entry.pieces, endsBelow(lines, place));
    else readEntry(entry, reading, facts, hasMinus);
  }
  return reading;
}

const isHeader = ({ amounts, text }: Entry): boolean =>
  amounts.length === 0 && HEADER.test(text) && /\bdata\b/.test(text);

/** Where the amounts of the next lines end. */
const endsBelow = (lines: readonly PdfLine[], header: number): number[] =>
  lines
    .slice(header + 1, header + 40)
    .flatMap(({ cells }) => cells.flatMap(piecesOf).filter(isAmount))
    .map(({ r }) => r);

function readEntry(entry: Entry, reading: Reading, facts: Facts, hasMinus: boolean): void {
  const { label, date, description, amounts } = entry;
  const section = /^total de (entradas|saidas)/.exec(label)?.[1];
  if (section) {
    reading.section = section === 'entradas' ? 1 : -1;
    if (date) startDay(date, reading);
  } else if (/^(saldo|s a l d o)\b/.test(label)) {
    readBalance(entry, reading);
  } else if (amounts.length === 0) {
    if (reading.found.length > 0 && /lancamentos futuros|proximas faturas/.test(label)) reading.isOver = true;
    else if (date && !description) startDay(date, reading);
    else if (!date) continueOpen(entry, reading);
  } else if (!reading.isOver && !isNoMovement(entry)) {
    // Each purchase has its day: what stands without one below them is a total.
    if (!date && facts.kind === 'cartao' && !reading.isTitled) return;
    if (date) [reading.date, reading.isTitled] = [date, false];
    if (reading.date && description) readMovement(entry, reading, facts, hasMinus);
    else if (date) reading.unread.push(unreadRow([entry.text], 'sem descrição'));
  }
}

function startDay(date: Day, reading: Reading): void {
  reading.date = date;
  reading.isTitled = true;
}

const HEADER = /valor|credito|debito|saldo|lancamento|historico|descricao/;

/** Long descriptions go on below. */
function continueOpen({ label, description, line }: Entry, reading: Reading): void {
  const { open } = reading;
  if (!open || line === 0 || !description || description.length >= 80 || description.endsWith(':')) return;
  if (isTitle(label)) return;
  open.description += ` ${description}`;
  reading.open = null;
}

const isNoMovement = ({ label, date }: Entry): boolean =>
  isBalance(label) ||
  isTitle(label) ||
  /fatura (anterior|atual)/.test(label) ||
  // A shop may be called so, but only a purchase has a date.
  (!date && /^total\b/.test(label));

const isTitle = (label: string): boolean =>
  /^(subtotal|resumo|limite|lancamentos futuros|aviso|pagina|consultas|proxima fatura|pagamento minimo|(data|valor|historico|descricao|cet)\b)/.test(
    label,
  );

function readMovement(entry: Entry, reading: Reading, facts: Facts, hasMinus: boolean): void {
  const { amount, balance } = partsOf(entry.amounts, reading, facts.kind === 'cartao');
  if (!amount) return;
  const found: Found = {
    date: dayOf(entry, reading.date, facts),
    amount: r2(signedAmount(amount, balance, entry.label, reading, facts, hasMinus)),
    // The part of a purchase has a field of its own.
    description: entry.description.replace(/(\D)\d\d\/\d\d$/, '$1').trim(),
    installment: entry.installment,
    line: entry.line,
  };
  if (balance) {
    const value = valueOf(balance);
    reading.balances.push({ date: reading.date, value, label: 'coluna', line: entry.line });
  }
  if (!found.amount) return;
  reading.found.push(found);
  reading.open = found;
}

/** Which of the amounts on a line is the movement's, and which the balance after it. */
function partsOf(
  amounts: readonly AmountPiece[],
  { columns }: Reading,
  isInvoice: boolean,
): { amount?: AmountPiece; balance?: AmountPiece } {
  if (columns.length > 0) return inColumns(amounts, columns, isInvoice);
  // Invoices have no balances; what was paid abroad stands there in dollars first.
  if (isInvoice) return { amount: amounts.at(-1) };
  return { amount: amounts[0], balance: amounts.length > 1 ? amounts.at(-1) : undefined };
}

/** An invoice without years may show a part of what was bought years ago. */
function dayOf({ hasYear, installment }: Entry, date: string, { due }: Facts): string {
  if (hasYear || !installment || !due) return date;
  const later = Number(installment.split('/')[0]) - 1;
  const back = [0, 12, 24, 36].find((months) => {
    const charged = addMonths(date, later - months);
    return charged <= due && charged > addMonths(due, -2);
  });
  return addMonths(date, -(back ?? 0));
}

/** Whether what goes out has a minus, so that what has none comes in. */
export const writesMinus = (lines: readonly PdfLine[], facts: Facts): boolean =>
  lines.some((line, place) =>
    entryOf(line, place, facts, false)?.amounts.some(
      ({ money, s }) => money.sign === -1 && !norm(s).startsWith('('),
    ),
  );
