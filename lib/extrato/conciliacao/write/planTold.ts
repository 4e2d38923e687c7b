import type { Change, Changes } from '@/lib/data/allRecords';
import type { NewId } from '@/lib/data/stableUuid';
import { roundCents } from '@/lib/format/money';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportContext, PreviewLine } from '../records';
import { invoiceOf } from '../toldLine';
import { CARD_INVOICE } from '../words/builtinRules';

import { planImport, type NewEntry } from './planImport';

export interface ToldPlan {
  /** What the money itself becomes, one after the other. */
  entries: NewEntry[];
  /** What was noted before, and is paid by it. */
  updates: Change<FinTransaction>[];
  changes: Changes;
}

/**
 * What somebody told is written as its line in a statement would be. It stands for none: that line is still to come. `fields`
 * are the person's own words.
 */
export function planTold(
  line: PreviewLine,
  context: ImportContext,
  fields: Partial<NewEntry>,
  newId: NewId,
): ToldPlan {
  const {
    txs,
    txUpdates,
    owed,
    keys: _,
    totalIn,
    totalOut,
    ...settled
  } = planImport([line], paidFrom(line, context), '', newId);
  const told = txs.map((entry) => ({ ...entry, importId: null, batchId: null, note: null, ...fields }));
  const entries = told.flatMap((entry) => spentBeside(entry, line, context, newId));
  const updates = txUpdates.map(({ before, after }) => {
    const { importId = null, batchId = null } = before;
    // A form proposes an account; who paid has said which.
    const accountId = (before.paid && before.accountId) || after.accountId;
    const matchRef = fields.matchRef ?? after.matchRef;
    return { before, after: { ...after, importId, batchId, accountId, matchRef } };
  });
  return { entries, updates, changes: { ...settled, txs: [...entries, ...owed, ...updates] } };
}

/** Where the form asks for no account, a bill leaves its own. */
function paidFrom({ match }: PreviewLine, context: ImportContext): ImportContext {
  const bill = match?.kind === 'bill' && context.bills.find(({ id }) => id === match.ids[0]);
  return { ...context, accountId: context.accountId ?? (bill ? bill.accountId : null) };
}

/** A card's invoice is paid up to what is open on it: nobody has noted yet what the rest was spent on. */
function spentBeside(entry: NewEntry, line: PreviewLine, context: ImportContext, newId: NewId): NewEntry[] {
  const open = (entry.cardId && invoiceOf(line, context)?.open) || entry.amount;
  if (open >= entry.amount) return [entry];
  const rest = { id: newId(`${entry.id}|rest`), cardId: null, category: CARD_INVOICE };
  return [
    { ...entry, amount: open },
    { ...entry, ...rest, amount: roundCents(entry.amount - open) },
  ];
}
