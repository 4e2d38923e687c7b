import type { Draft } from '@/lib/data/documents/documentOperations';
import type { Day } from '@/lib/format/dates';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { LaunchCommand } from './records';

/** What is entered for "gastei 30 no mercado". */
export const entryOf = (
  launch: LaunchCommand,
  accountId: string | null,
  today: Day,
  cardId: string | null = null,
): Draft<FinTransaction> => ({
  date: launch.date ?? today,
  description: launch.description,
  amount: launch.amount,
  type: launch.type,
  category: launch.category,
  accountId,
  toAccountId: null,
  cardId,
  billId: null,
  paid: true,
  scope: launch.scope,
  importId: null,
  installment: null,
  note: 'Lançado pelo assistente',
});
