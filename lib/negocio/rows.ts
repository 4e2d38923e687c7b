/*
 * Defines how expenses are kept and sent, changing the generic row in one column only: an nfeKey
 * that is not exactly 44 digits goes out as null.
 */
import { kindOf } from '@/lib/data/documents/kindOf';

import type { Expense } from './records';

const AS_IT_IS = kindOf<Expense>()({
  key: 'expenses',
  table: 'expenses',
  fields: ['date', 'value', 'category', 'description', 'nfeKey', 'nfeUrl'],
});

export const EXPENSES: typeof AS_IT_IS = {
  ...AS_IT_IS,
  toRow: (expense) => ({
    ...AS_IT_IS.toRow(expense),
    // One typed in part stays on this device.
    nfe_key: /^\d{44}$/.test(expense.nfeKey ?? '') ? expense.nfeKey : null,
  }),
};
