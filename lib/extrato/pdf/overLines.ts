import { installmentIn } from '../leitura/installment';

import type { Entry } from './entry';
import { goesOn } from './kind';
import type { Reading } from './reading';
import { withoutNumbers } from './withoutNumbers';

/** Words without an amount: they belong to the movement above, or begin one whose amount stands below. */
export function readWords(entry: Entry, reading: Reading): void {
  const { open, begun, dayAt, isTitled } = reading;
  const { date, x, em, text, label, description } = entry;
  // What was paid by card or Pix has its own day and hour below, or further to the right.
  const isBelow = (open && /^\S+ \d\d?:\d\d/.test(text)) || (dayAt !== null && x > dayAt + 2 * em);
  if (date && !isBelow) {
    if (!isTitled) [reading.begun, reading.open, reading.above] = [entry, null, entry];
  } else if (goesOn(label) && isNext(entry, reading)) {
    if (begun) reading.begun = { ...begun, ...joined(begun, entry) };
    else if (open && HOW.test(label)) {
      reading.above = entry;
      return;
    } else if (open) open.description += ` ${withoutNumbers(description)}`;
    [reading.open, reading.above] = [null, begun && entry];
  }
}

/** Says again how money moved; who was on the other side stands one line further down. */
const HOW = /^(recebimento|pagamento|transferencia|devolucao)( pix)?$/;

/** A line with an amount, with the day and the words from above where it has no day. */
export function withWordsAbove(entry: Entry, reading: Reading): Entry {
  const { begun } = reading;
  reading.begun = null;
  if (!begun || !isNext(entry, reading)) return entry;
  if (!entry.date) return { ...entry, ...joined(begun, entry) };
  // Under the words, 03/05 is the part of a purchase.
  const installment = entry.x > begun.x + 2 * entry.em ? installmentIn(entry.text.split(' ')[0]!) : null;
  return installment ? { ...entry, ...joined(begun, { ...entry, installment }) } : entry;
}

const isNext = ({ page, y }: Entry, { above, step }: Reading): boolean =>
  above?.page === page && y >= above.y && y - above.y <= 1.5 * step;

function joined(above: Entry, entry: Entry) {
  const { date, hasYear, booked, x } = above;
  const description = `${above.description} ${entry.description}`.trim();
  const label = `${above.label} ${entry.label}`.trim();
  const installment = above.installment ?? entry.installment;
  return { date, hasYear, booked, x, description, label, installment };
}
