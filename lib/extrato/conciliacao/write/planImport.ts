import type { Change } from '@/lib/data/allRecords';
import type { Content, Stamped } from '@/lib/data/records/index';
import type { NewId } from '@/lib/data/stableUuid';
import { cut } from '@/lib/format/cut';
import { sum } from '@/lib/format/money';
import { nothingSettled, settler, type Settled } from '@/lib/negocio/receber/settle';
import type { Expense } from '@/lib/negocio/records';
import { paymentText } from '@/lib/pessoal/bills';
import { PAY_CARD } from '@/lib/pessoal/categories';
import { owedBy } from '@/lib/pessoal/contas/payment';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import type { CardSale } from '../../records';
import { entryText } from '../match/entryText';
import { joinedTransfer, linkedKey } from '../match/joinedTransfer';
import { matchRefOf } from '../match/linkOf';
import { paidCard } from '../match/paidCard';
import { isInvoicePayment } from '../preview';
import type { ImportContext, MatchLink, PreviewLine } from '../records';
import { ownPlace } from '../words/ownPlace';

import { duesPaid } from './duesPaid';
import { dayOf, notedPayment } from './notedPayment';

export type NewEntry = Content<FinTransaction> & { id: string };

/** All that an import writes. */
export interface ImportPlan extends Settled {
  txs: NewEntry[];
  txUpdates: Change<FinTransaction>[];
  /** What others owe of the bills that were paid. */
  owed: NewEntry[];
  bills: Change<FinBill>[];
  expenses: Change<Expense>[];
  cardSales: Change<CardSale>[];
  keys: string[];
  totalIn: number;
  totalOut: number;
}

/**
 * What the chosen lines change. A record that is gone, or was settled since the preview, is left alone. `newId` makes an
 * id out of what an entry is, so that a line read on two phones is one entry.
 */
export function planImport(
  lines: readonly PreviewLine[],
  context: ImportContext,
  batchId: string,
  newId: NewId,
): ImportPlan {
  const chosen = lines.filter(({ include }) => include);
  const counted = context.cardId ? chosen.filter(({ row }) => !isInvoicePayment(row)) : chosen;
  const plan: ImportPlan = {
    txs: [],
    txUpdates: [],
    owed: [],
    ...nothingSettled(),
    bills: [],
    expenses: [],
    cardSales: [],
    keys: chosen.map(({ row }) => row.key),
    totalIn: sum(counted.map(({ row }) => Math.max(0, row.amount))),
    totalOut: sum(counted.map(({ row }) => Math.max(0, -row.amount))),
  };
  const { cardId } = context;
  const entries = byId(context.txs);
  const dues = duesPaid(counted, context.bills);
  plan.bills = [...dues.values()];
  const link = linker(context, plan, dues, newId);
  const isLinked = linkedIn(counted);
  for (const line of counted) {
    const { row } = line;
    const match = isLinked(line) ? line.match : null;
    // The person may have made another thing of a line that had looked like a transfer.
    const isMove = match?.kind === 'transfer' && line.type === 'transferencia';
    const there = isMove || match?.kind === 'paid' ? entries.get(match.ids[0]!) : undefined;
    // A move may be known from its other side, as long as no second line was joined with it.
    if (there && (isMove ? !linkedKey(there.matchRef) : there.type !== 'transferencia')) {
      const after = isMove
        ? { ...there, ...joinedTransfer(there, context.accountId ?? null, row.key, batchId) }
        : notedPayment(there, line, context, batchId);
      plan.txUpdates.push({ before: there, after });
      const noted = context.expenses.find(({ id }) => there.matchRef === `expense:${id}`);
      if (noted) correctExpense(plan, noted, { value: after.amount, date: noted.date });
    } else {
      const id = newId(entryText(row, context), line.uuid);
      const settled = match && link(match, line, id);
      const way = cardId ? onCard(line, cardId) : atAccount(line, context);
      const entry = entryOf(line, way, batchId, settled?.id ?? id, settled);
      plan.txs.push(entry);
      const due = settled?.billId && dues.get(line.i)?.before;
      if (due) plan.owed.push(...owedBy(entry, due));
    }
  }
  return plan;
}

/** Lines that pay something together do so only if all of them are chosen. */
function linkedIn(lines: readonly PreviewLine[]): (line: PreviewLine) => boolean {
  const records = new Map(lines.map(({ i, match }) => [i, match?.ids[0]]));
  return ({ match }) => !match?.together?.some((i) => records.get(i) !== match.ids[0]);
}

/** Which way the money went, and between what. */
type Way = Pick<NewEntry, 'type' | 'category' | 'accountId' | 'toAccountId' | 'cardId'>;

/** What an entry says of the record that it settles. */
type Settles = Pick<NewEntry, 'matchRef' | 'note' | 'billId'> & {
  /** Of the payment that it is, on whichever phone that was noted. */
  id?: string;
};

/** Written out field by field: thousands of objects that are laid over each other take many times as long. */
const entryOf = (
  { row, scope }: PreviewLine,
  { type, category, accountId, toAccountId, cardId }: Way,
  batchId: string,
  id: string,
  settled?: Settles | null,
): NewEntry => ({
  id,
  date: row.date,
  description: row.description,
  amount: Math.abs(row.amount),
  type,
  category,
  accountId,
  toAccountId,
  cardId,
  billId: settled?.billId ?? null,
  paid: true,
  scope,
  importId: row.key,
  installment: row.installment ?? null,
  note: settled?.note ?? null,
  matchRef: settled?.matchRef ?? null,
  batchId,
});

const onCard = ({ row, category }: PreviewLine, cardId: string): Way => ({
  type: row.amount > 0 ? 'receita' : 'despesa',
  category: row.amount > 0 ? 'Reembolso' : category,
  accountId: null,
  toAccountId: null,
  cardId,
});

function atAccount(line: PreviewLine, context: ImportContext): Way {
  const { accountId = null } = context;
  const isIn = line.row.amount > 0;
  const isMove = line.type === 'transferencia';
  const arrives = isIn && isMove;
  const other = isMove ? ownPlace(line, context) : null;
  const card = paidCard(line, context);
  return {
    type: isMove ? 'transferencia' : isIn ? 'receita' : 'despesa',
    category: card ? PAY_CARD : line.category,
    accountId: arrives ? other : accountId,
    toAccountId: arrives ? accountId : other,
    cardId: card?.id ?? null,
  };
}

/** The bank knows what was spent. */
function correctExpense(plan: ImportPlan, before: Expense, known: Pick<Expense, 'value' | 'date'>): void {
  if (known.value === before.value && known.date === before.date) return;
  plan.expenses.push({ before, after: { ...before, ...known } });
}

const byId = <T extends Stamped>(records: readonly T[]): ReadonlyMap<string, T> =>
  new Map(records.map((record) => [record.id, record]));

/** Notes in the plan what a new entry settles, and gives what the entry says of it. */
function linker(
  context: ImportContext,
  plan: ImportPlan,
  dues: ReturnType<typeof duesPaid>,
  newId: (text: string) => string,
) {
  const [cardSales, expenses] = [byId(context.cardSales), byId(context.expenses)];
  const { pay } = settler(context, plan);

  return (
    { kind, ids, shows, pays = [], label }: MatchLink,
    { i, row }: PreviewLine,
    entryId: string,
  ): Settles | null => {
    const id = ids[0]!;
    const settles = (matchRef: string) => ({ matchRef, note: cut(label, 300) });
    if (kind === 'transfer' || kind === 'paid') return null;
    if (kind === 'expense') {
      const before = expenses.get(id);
      if (!before) return null;
      correctExpense(plan, before, { value: Math.abs(row.amount), date: dayOf(before, row) });
      return settles(`expense:${id}`);
    }
    if (kind === 'bill') {
      const due = dues.get(i)?.before;
      return due ? { ...settles(`bill:${id}`), billId: id, id: newId(paymentText(due)) } : null;
    }
    if (kind === 'payout' && ids.length === 0) return settles('payout:0');
    if (kind === 'payout') {
      const paidOut = ids.flatMap((one) => cardSales.get(one) ?? []).filter(({ payoutTxId }) => !payoutTxId);
      if (paidOut.length === 0) return null;
      for (const before of paidOut)
        plan.cardSales.push({ before, after: { ...before, payoutTxId: entryId } });
      return settles(`payout:${ids.length}`);
    }
    const isThere = pays.map((payment) => pay(payment, { id: entryId, on: row.date }));
    return isThere.every(Boolean) ? settles(matchRefOf({ kind, ids, shows })) : null;
  };
}
