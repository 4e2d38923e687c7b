import { addMonths } from '@/lib/format/months';

import { withoutInstallment } from '../leitura/installment';
import { r2 } from '../leitura/text';
import { unreadRow } from '../unread';

import type { AmountPiece } from './amounts';
import { readBalance } from './balanceLine';
import type { Entry } from './entry';
import type { Facts } from './facts';
import { gapsOf, ranked } from './lines';
import { readWords, withWordsAbove } from './overLines';
import type { Found, Reading } from './reading';
import { BALANCE, withoutRest } from './sections';
import { signedAmount, valueOf, writesSigns } from './signs';
import { isHeader, isNoMovement, WEEKDAY } from './titles';
import { withoutNumbers } from './withoutNumbers';

/** Walks through a document and picks out its movements and balances. */
export function readMovements(entries: readonly Entry[], facts: Facts): Reading {
  const reading: Reading = {
    hasSigns: writesSigns(entries, facts.kind === 'cartao'),
    date: '',
    isTitled: false,
    isOfCharges: false,
    dayAt: null,
    section: 0,
    begun: null,
    open: null,
    above: null,
    step: ranked(gapsOf(entries), 0.5) ?? 0,
    found: [],
    unread: [],
    balances: [],
  };
  for (const entry of withoutRest(entries)) {
    if (!isHeader(entry)) readEntry(entry, reading, facts);
  }
  return reading;
}

function readEntry(entry: Entry, reading: Reading, facts: Facts): void {
  const { label, date, description, amounts } = entry;
  const section = /^total de (entradas|saidas)/.exec(label)?.[1];
  if (section) {
    reading.section = section === 'entradas' ? 1 : -1;
    if (date) startDay(entry, reading);
  } else if (BALANCE.test(label)) {
    readBalance(entry, reading, facts.dateOf);
  } else if (amounts.length === 0) {
    reading.isOfCharges = label === 'encargos e tarifas';
    if (!date || (description && !DAY_TITLE.test(label))) readWords(entry, reading);
    else if (date !== facts.due) startDay(entry, reading);
  } else if (!entry.amount) {
    // A balance may stand below the movements of its day, without a word.
    reading.date = date ?? reading.date;
    if (!description) keepBalance(entry, reading);
  } else if (!isNoMovement(label, date)) {
    const whole = withWordsAbove(entry, reading);
    // Each purchase has its day: what stands without one below them is a total or a charge.
    if (facts.kind === 'cartao' && !whole.date && !reading.isTitled && !isCharge(entry, reading)) return;
    // What is due stands above all purchases, and is none.
    if (whole.date && whole.date === facts.due && reading.found.length === 0) return;
    if (whole.date) [reading.date, reading.isTitled, reading.dayAt] = [whole.date, false, whole.x];
    if (reading.date && whole.description) readMovement(whole, entry.amount, reading, facts);
    else if (whole.date && whole.date !== facts.due)
      reading.unread.push(unreadRow([entry.text], 'sem descrição'));
  }
}

function startDay({ date, x }: Entry, reading: Reading): void {
  [reading.date, reading.isTitled, reading.dayAt] = [date!, true, x];
}

/** Beside a day that is a title. */
const DAY_TITLE = new RegExp(String.raw`^\W*(valor|${WEEKDAY})$`);

/** Taxes on purchases abroad and what a card costs stand on lines without a day. */
const isCharge = ({ label }: Entry, { found, isOfCharges }: Reading): boolean =>
  found.length > 0 && (isOfCharges || CHARGES.some((charge) => charge.test(label)));

const CHARGES = [
  /^iof$|^anuidade diferenciada/,
  /\biof\b.*(exterior|internaciona|em r\$|compra)/,
  /(exterior|internaciona|repasse).*\biof\b/,
];

function keepBalance({ balance, line }: Entry, { balances, date }: Reading): void {
  if (balance) balances.push({ date, value: valueOf(balance), label: 'coluna', line });
}

function readMovement(entry: Entry, amount: AmountPiece, reading: Reading, facts: Facts): void {
  const found: Found = {
    date: dayOf(entry, reading.date, facts),
    booked: entry.booked ?? reading.date,
    amount: r2(signedAmount(amount, entry, reading, facts)),
    description: withoutNumbers(withoutInstallment(entry.description)),
    installment: entry.installment,
    line: entry.line,
  };
  keepBalance(entry, reading);
  if (!found.amount) return;
  reading.found.push(found);
  [reading.open, reading.above] = [found, entry];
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
