import type { StatementLine } from '../../records';
import type { ImportContext } from '../records';

/** What the id of an entry is made of: a line read on two phones is one entry, in two accounts it is two. */
export const entryText = (
  { key }: StatementLine,
  { accountId, cardId }: Pick<ImportContext, 'accountId' | 'cardId'>,
): string => `${cardId ?? accountId}|${key}`;
