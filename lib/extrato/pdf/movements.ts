import { fmtBR } from '@/lib/format/dates';
import { addMonths } from '@/lib/format/months';
import { centsStr } from '@/lib/format/numbers';

import { withoutInstallment } from '../leitura/installment';
import { r2 } from '../leitura/text';
import { unreadRow } from '../unread';

import { readBalance } from './balanceLine';
import type { Entry } from './entry';
import type { Facts } from './facts';
import { gapsOf, ranked } from './lines';
import { readWords, withWordsAbove } from './overLines';
import type { Found, Reading } from './reading';
import { withoutRest } from './sections';
import { signedAmount, valueOf, writesSigns } from './signs';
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
  for (const entry of withoutRest(entries)) readEntry(entry, reading, facts);
  return facts.kind === 'conta' ? withoutFuture(reading, facts) : reading;
}

/** What is dated after the last day of the statement hasn't happened, wherever it stands. */
function withoutFuture(reading: Reading, { end }: Facts): Reading {
  const found = reading.found.filter(({ date }) => !end || date <= end);
  // Other periods are named, too.
  if (found.length === 0) return reading;
  const future = reading.found.filter((one) => !found.includes(one));
  const unread = future.map(({ date, description, amount }) =>
    unreadRow([fmtBR(date), description, centsStr(amount)], 'ainda vai acontecer'),
  );
  return { ...reading, found, unread: [...reading.unread, ...unread] };
}

function readEntry(entry: Entry, reading: Reading, facts: Facts): void {
  const { kind, date, label, amounts, description } = entry;
  if (amounts.length === 0 && kind !== 'columns') reading.isOfCharges = label === 'encargos e tarifas';
  switch (kind) {
    case 'side':
      reading.section = label.startsWith('total de entradas') ? 1 : -1;
      if (date) startDay(entry, reading);
      return;
    case 'balance':
      return readBalance(entry, reading, facts.dateOf);
    case 'day':
      if (date !== facts.due) startDay(entry, reading);
      return;
    case 'figures':
      // A balance may stand below the movements of its day, without a word.
      reading.date = date ?? reading.date;
      if (!description) keepBalance(entry, reading);
      return;
    case 'words':
      return readWords(entry, reading);
    case 'movement':
      return readMovement(withWordsAbove(entry, reading), reading, facts);
  }
}

function startDay({ date, x }: Entry, reading: Reading): void {
  [reading.date, reading.isTitled, reading.dayAt] = [date!, true, x];
}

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

function readMovement(entry: Entry, reading: Reading, facts: Facts): void {
  const { date, x, description, amount } = entry;
  // Each purchase has its day: what stands without one below them is a total or a charge.
  if (facts.kind === 'cartao' && !date && !reading.isTitled && !isCharge(entry, reading)) return;
  // What is due stands above all purchases, and is none.
  if (date && date === facts.due && reading.found.length === 0) return;
  if (date) [reading.date, reading.isTitled, reading.dayAt] = [date, false, x];
  if (!reading.date || !description) {
    if (date && date !== facts.due) reading.unread.push(unreadRow([entry.text], 'sem descrição'));
    return;
  }
  const found: Found = {
    date: dayOf(entry, reading.date, facts),
    booked: entry.booked ?? reading.date,
    amount: r2(signedAmount(amount!, entry, reading, facts)),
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
