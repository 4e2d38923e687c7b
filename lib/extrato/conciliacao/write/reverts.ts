/*
 * Turns an import plan into the list of earlier records that an undo needs. Entries and expenses
 * carry the fields that were set beside the old record, because planUndo gives a field back where
 * it still holds that value. The other stores keep the old record alone, and for a bill planUndo
 * works the set fields out again with payBill.
 */
import { fieldsSet, type Change } from '@/lib/data/allRecords';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportRevert } from '../../records';

import type { ImportPlan } from './planImport';

/** All that a statement changes in records that were there. */
export const revertsOf = (plan: ImportPlan): ImportRevert[] => [
  ...plan.txUpdates.map(entryRevert),
  ...plan.expenses.map((change) => ({ store: 'expense' as const, ...whatIsSet(change) })),
  ...plan.appointments.map(({ before }) => ({ store: 'appt' as const, before })),
  ...plan.sales.map(({ before }) => ({ store: 'sale' as const, before })),
  ...plan.packages.map(({ before }) => ({ store: 'package' as const, before })),
  ...plan.gifts.map(({ before }) => ({ store: 'gift' as const, before })),
  ...plan.club.map(({ before }) => ({ store: 'club' as const, before })),
  ...plan.bills.map(({ before }) => ({ store: 'bill' as const, before })),
  ...plan.cardSales.map(({ before }) => ({ store: 'cardSale' as const, before })),
];

/**
 * Takes one change by itself, so that a single changed entry gets the same shape as those of a
 * whole plan.
 */
export const entryRevert = (change: Change<FinTransaction>): ImportRevert => ({
  store: 'tx',
  ...whatIsSet(change),
});

/** A record as it was, and what the import changes in it. */
const whatIsSet = <Item extends object>(change: Change<Item>) => ({
  before: change.before,
  set: fieldsSet(change),
});
