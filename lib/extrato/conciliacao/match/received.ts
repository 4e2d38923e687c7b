import { dueOf } from '@/lib/cobrancas/clube/dues';
import { depositPaid } from '@/lib/cobrancas/deposit';
import { groupBy } from '@/lib/data/groupBy';
import { addDays, type Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';
import { FEE_DAYS_AHEAD } from '@/lib/negocio/dinheiro/fees';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import type { Part } from '@/lib/negocio/dinheiro/parts';
import { paymentsOf } from '@/lib/negocio/dinheiro/paymentsOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import type { MoneyRecords, MoneyRow } from '@/lib/negocio/dinheiro/records';

import { paidSince } from '../../paidSince';

import { depositOf, type Payable, payableOf, type PayableRecords, refOf } from './payableOf';

/** What the person noted as received before its line came: a second income, if nothing tied them together. */
export function receivedWithoutLine(
  records: MoneyRecords,
  { txs, cardSales }: Pick<PayableRecords, 'txs' | 'cardSales'>,
  nameOf: (clientId: string | null) => string,
): Payable[] {
  const { services, ahead, store } = incomeOf(records, ALWAYS);
  // These come with the payout of the card machine.
  const byMachine = new Set(cardSales.map(({ saleId }) => saleId));
  const rows = [
    ...services.rows.filter(isByPix),
    ...ahead.rows,
    ...store.rows.filter((row) => isByBank(row) && !byMachine.has(row.record.id)),
  ];
  const lines = new Set([...txs, ...cardSales].map(({ id }) => id));
  const sinceOf = paidSince(records.sales);
  const noted = rows
    .flatMap((row) => notesOf(row, nameOf(row.clientId), sinceOf))
    .filter(({ part }) => !part?.id || !lines.has(part.id))
    .map(({ payable }) => payable);

  const shown = new Set(rows.flatMap((row) => paymentsOf(row).map(({ id }) => id)));
  // What a line has paid is a part of the record, with the line's own id.
  const links = txs.flatMap(({ id, matchRef, amount }) =>
    matchRef && !shown.has(id) ? { refs: matchRef.split(','), amount } : [],
  );
  return withoutShown(noted, links);
}

/** What is left of the notes once each linked line has shown what it brought. */
function withoutShown(notes: Payable[], links: { refs: string[]; amount: number }[]): Payable[] {
  const noteOf = groupBy(notes, refOf);
  // The line of a sum has shown each of them whole.
  const inSums = new Set(
    links.flatMap(({ refs, amount }) => {
      const its = refs.flatMap((ref) => noteOf.get(ref) ?? []);
      return its.length > 1 && sum(its.map((note) => note.amount)) === amount ? its : [];
    }),
  );
  const linkedTo = groupBy(
    links.flatMap(({ refs, amount }) => refs.map((ref) => ({ ref, amount }))),
    ({ ref }) => ref,
  );
  const alone = notes.filter((note) => !inSums.has(note));
  return [...groupBy(alone, refOf)].flatMap(([ref, its]) =>
    withoutLinked(
      its,
      (linkedTo.get(ref) ?? []).map(({ amount }) => amount),
    ),
  );
}

/** Cash needs no line, and a card's money comes with others. */
const isByBank = (row: MoneyRow): boolean =>
  row.kind === 'sale' && (row.record.method === 'pix' || row.record.method === 'fiado');

/** Gift cards and months of the club say how they were paid. */
const isByPix = (row: MoneyRow): boolean =>
  row.kind === 'gift'
    ? (row.record.method ?? 'pix') === 'pix'
    : row.kind !== 'club' || clubPayment(row).method === 'pix';

const clubPayment = ({ record, month }: Extract<MoneyRow, { kind: 'club' }>) =>
  record.payments.find((payment) => payment.month === month)!;

interface Note {
  payable: Payable;
  part?: Part;
}

/** Deposit, parts and rest are paid on days of their own. */
function notesOf(row: MoneyRow, name: string, sinceOf: (sale: Sale) => Day): Note[] {
  if (row.kind === 'club') {
    const { id = '', paidAt: on, amount } = clubPayment(row);
    const first = addDays(dueOf(row.record, row.month), -FEE_DAYS_AHEAD);
    const payable = { ...payableOf(row, name, true), date: first < on ? first : on, notedOn: on };
    return [{ payable, part: { id, on, amount } }];
  }
  const deposit = row.kind === 'visit' ? depositPaid(row.record) : 0;
  const rest = roundCents(row.amount - deposit);
  const parts = paymentsOf(row);
  const of = (amount: number) => payableOf({ ...row, amount }, name, true);
  const since = row.kind === 'sale' ? sinceOf(row.record) : row.date;
  const exchanged = since < row.date && { date: since, notedOn: row.date, isNameless: false };
  return [
    ...(row.kind === 'visit' && deposit > 0 ? [{ payable: depositOf(row.record, name, true) }] : []),
    ...parts.map((part) => ({
      payable: { ...of(part.amount), notedOn: part.on, date: openSince(row, part) },
      part,
    })),
    ...(rest > 0 && parts.length === 0 ? [{ payable: { ...of(rest), ...exchanged } }] : []),
  ];
}

/**
 * What was paid ahead came some time in the month before somebody noted it, however far the visit is. So did the money for a
 * package, which is entered when there is time.
 */
const openSince = ({ kind, date }: MoneyRow, { on }: Part): Day =>
  on < date || kind === 'package' ? addDays(on, -30) : date;

/**
 * What is left of it once each linked line has taken the note of its amount, or a part of another one. A line that is higher
 * has shown something else besides, which may be gone.
 */
function withoutLinked(notes: Payable[], linked: number[]): Payable[] {
  let left = notes;
  for (const amount of linked) {
    const taken =
      left.find((note) => note.amount === amount) ?? left.find((note) => note.amount > amount) ?? left[0];
    left = left.flatMap((note) => {
      if (note !== taken) return note;
      const rest = sum([note.amount, -amount]);
      return rest > 0 ? { ...note, amount: rest } : [];
    });
  }
  return left;
}
