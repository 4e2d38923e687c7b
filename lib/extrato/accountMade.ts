import { stableIds, stableUuid } from '@/lib/data/stableUuid';
import type { AllLists } from '@/lib/data/stores';
import type { FinAccount } from '@/lib/pessoal/records';

import type { ImportBatch, StatementLine } from './records';

const textOf = (key: string) => `conta|${key}`;

/** The id of an account that is made for a file: it tells so, and two phones that read the file make one account. */
export const idMadeFor = (
  [first]: readonly Pick<StatementLine, 'key'>[],
  accounts: readonly FinAccount[],
): string => stableIds(accounts)(textOf(first!.key));

/**
 * The account that was made for a file, if nothing is there without it: its opening balance is the file's, too, and would
 * count what lies at another account a second time.
 */
export const accountMadeFor = (
  { id: own, accountId, keys }: ImportBatch,
  {
    accounts,
    txs,
    bills,
    cards,
    batches,
  }: Pick<AllLists, 'accounts' | 'txs' | 'bills' | 'cards' | 'batches'>,
): FinAccount | undefined =>
  accounts.find(
    ({ id, createdAt, updatedAt }) =>
      id === accountId &&
      // Who has changed it since wants to keep it.
      updatedAt === createdAt &&
      !txs.some((entry) => entry.accountId === id || entry.toAccountId === id) &&
      ![...bills, ...cards].some((one) => one.accountId === id) &&
      !batches.some((other) => other.id !== own && !other.undone && other.accountId === id) &&
      keys.some((key) => stableUuid(textOf(key)) === id),
  );
