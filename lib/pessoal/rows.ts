/*
 * Describes to the sync layer how each kind of money record is kept: its key, its table and its
 * own fields, without the id and times that all records share. `stores` builds a synced store from
 * each description, and the sync test sends a record of each through two phones. A field added to
 * a record in `records` belongs in its list here as well.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import { OTHERS } from './categories';
import { paidAndMoved } from './paidAndMoved';
import { paidByLine } from './paidByLine';
import type {
  FinAccount,
  FinBill,
  FinBudget,
  FinCard,
  FinGoal,
  FinSettings,
  FinTransaction,
} from './records';

// Where each kind of record lies in the backend.

export const ACCOUNTS = kindOf<FinAccount>()({
  key: 'fin_accounts',
  table: 'fin_accounts',
  fields: ['name', 'kind', 'opening', 'knownOn', 'color', 'archived'],
});

export const CARDS = kindOf<FinCard>()({
  key: 'fin_cards',
  table: 'fin_cards',
  fields: ['name', 'creditLimit', 'closingDay', 'dueDay', 'accountId', 'archived'],
});

/**
 * The key and the table differ in name here, unlike in the other kinds.
 */
export const TXS = kindOf<FinTransaction>()({
  key: 'fin_txs',
  table: 'fin_transactions',
  fields: [
    'date',
    'description',
    'amount',
    'type',
    'category',
    'accountId',
    'toAccountId',
    'cardId',
    'billId',
    'paid',
    'scope',
    'importId',
    'installment',
    'note',
    'matchRef',
    'batchId',
  ],
  shape: { unset: { category: OTHERS, paid: false, scope: 'pessoal' } },
  decided: paidByLine,
});

/**
 * The grouped fields tell together where a bill stands: paying it moves `nextDue` on, or clears
 * `active` if it comes only once. A due date from one phone beside a recurrence from another would
 * fit neither.
 */
export const BILLS = kindOf<FinBill>()({
  key: 'fin_bills',
  table: 'fin_bills',
  fields: [
    'name',
    'amount',
    'recurrence',
    'nextDue',
    'category',
    'accountId',
    'scope',
    'remindDays',
    'active',
    'notifiedFor',
    'autoPay',
    'barcode',
    'paidBarcode',
    'split',
  ],
  defaults: { autoPay: false, split: [] },
  shape: { groups: [['recurrence', 'nextDue', 'active']] },
  decided: paidAndMoved,
});

export const BUDGETS = kindOf<FinBudget>()({
  key: 'fin_budgets',
  table: 'fin_budgets',
  fields: ['category', 'amount'],
});

/**
 * Deposits have ids of their own, so that those added on two phones at once are both kept.
 */
export const GOALS = kindOf<FinGoal>()({
  key: 'fin_goals',
  table: 'fin_goals',
  fields: ['name', 'target', 'deadline', 'deposits', 'done', 'scope'],
});

export const SETTINGS = kindOf<FinSettings>()({
  key: 'fin_settings',
  table: 'fin_settings',
  fields: ['meiEnabled', 'dasValue', 'dasDay', 'meiLimit', 'prolaborePct', 'reservePct'],
});
