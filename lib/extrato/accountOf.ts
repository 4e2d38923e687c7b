import type { FinAccount } from '@/lib/pessoal/records';

import { bankName, detectBank } from './leitura/banks';
import type { ImportBatch, ParsedStatement } from './records';

type Statement = Pick<ImportBatch, 'source' | 'accountId' | 'undone'>;

/** Whose file it is: that of a bank, else one of a layout. Many files don't name their bank, but look the same each month. */
export const originOf = ({ bank, format, signature }: ParsedStatement): string =>
  bank ?? [format, signature].filter(Boolean).join(' ');

/**
 * The account that all statements of a bank went to; before the first, the one that is named after the bank. Of two, only the
 * person knows which.
 */
export function accountOf(
  source: string | null,
  accounts: readonly Pick<FinAccount, 'id' | 'name' | 'archived'>[],
  statements: readonly Statement[],
): string | null {
  if (!source) return null;
  const inUse = accounts.filter(({ archived }) => !archived);
  const theirs = new Set(
    statements.flatMap((one) => (!one.undone && one.source === source && one.accountId) || []),
  );
  const used = inUse.filter(({ id }) => theirs.has(id));
  const meant = used.length > 0 ? used : inUse.filter(({ name }) => detectBank([name]) === source);
  return meant.length === 1 ? meant[0]!.id : null;
}

/** Whether an account is known to be of another bank: by the statements that went there, else by its name. */
export function isOfAnother(
  bank: string | null,
  { id, name }: Pick<FinAccount, 'id' | 'name'>,
  statements: readonly Statement[],
): boolean {
  const banks = statements.flatMap(({ source, accountId, undone }) =>
    !undone && accountId === id && bankName(source) ? source : [],
  );
  const known = banks.length > 0 ? banks : [detectBank([name])];
  return !!bank && !known.some((one) => !one || one === bank);
}

/**
 * The account of which the person has said what lies there, but not at which bank: it may be the one that a statement is of.
 */
export const accountSaid = (
  bank: string | null,
  accounts: readonly FinAccount[],
  statements: readonly Statement[],
): FinAccount | undefined =>
  accounts.find(
    ({ id, name, kind, opening, archived }) =>
      !archived &&
      kind === 'corrente' &&
      opening !== 0 &&
      [null, bank].includes(detectBank([name])) &&
      !statements.some(({ accountId, undone }) => !undone && accountId === id),
  );
