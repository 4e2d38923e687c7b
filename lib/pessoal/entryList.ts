import { withoutTheirBank } from '@/lib/extrato/conciliacao/words/theirBank';
import { installmentIn } from '@/lib/extrato/leitura/installment';
import type { Month } from '@/lib/format/months';

import { OTHERS } from './categories';
import { isNota, ownAmount, type LiveEntry } from './entries';
import type { FinTransaction } from './records';

export const ENTRY_KINDS = {
  todos: 'Todos',
  despesa: 'Despesas',
  receita: 'Receitas',
  negocio: 'Negócio',
  pendentes: 'Pendentes',
};
export type EntryKind = keyof typeof ENTRY_KINDS;

interface EntryFilter {
  month: Month;
  kind: EntryKind;
  /** An account or a card; a transfer belongs to both its accounts, the payment of an invoice to account and card. */
  source?: string;
  query: string;
}

/** The entries of a month that fit, the newest first. */
export function filterEntries<Entry extends FinTransaction>(
  entries: readonly Entry[],
  filter: EntryFilter,
): Entry[] {
  const { month, kind, source } = filter;
  const query = filter.query.trim().toLowerCase();
  return entries
    .filter(
      (entry) =>
        entry.date.startsWith(month) &&
        isOfKind(entry, kind) &&
        (!source || [entry.accountId, entry.toAccountId, entry.cardId].includes(source)) &&
        wordsOfEntry(entry).toLowerCase().includes(query),
    )
    .sort((a, b) => (a.date === b.date ? b.createdAt - a.createdAt : a.date < b.date ? 1 : -1));
}

/**
 * What an entry is looked for by. The bank's line for a bill names only who was paid: what it settled stands in its note.
 */
export const wordsOfEntry = ({ description, category, matchRef, note }: FinTransaction): string =>
  [description, category, matchRef && note].filter(Boolean).join('\n');

function isOfKind({ type, scope, paid }: FinTransaction, kind: EntryKind): boolean {
  if (kind === 'todos') return true;
  if (kind === 'negocio') return scope === 'negocio';
  return kind === 'pendentes' ? !paid : type === kind;
}

/** What a row says of an entry. `nameOf` knows the accounts and cards, also those that were archived. */
export function aboutEntry(entry: LiveEntry, nameOf: (id: string) => string | undefined): string {
  const { type, category, accountId, toAccountId, cardId, scope, paid } = entry;
  const name = (id?: string | null) => (id && nameOf(id)) || '?';
  const isTransfer = type === 'transferencia';
  const place = isTransfer
    ? `${name(accountId)} → ${name(toAccountId)}`
    : cardId && !accountId
      ? `Cartão ${name(cardId)}`
      : (accountId && nameOf(accountId)) || (isNota(entry) ? 'só a nota' : 'Sem conta');
  return [
    category || (isTransfer ? 'Transferência' : OTHERS),
    place,
    scope === 'negocio' && 'negócio',
    !paid && 'pendente',
    ownAmount(entry) === 0 && !isNota(entry) && 'já contado',
  ]
    .filter(Boolean)
    .join(' · ');
}

/** "Sofá (2/10)", but "Sofá - Parcela 2/10" as the bank wrote it. */
export const titleOf = ({ description, installment }: FinTransaction): string =>
  withoutTheirBank(description) +
  (installment && installmentIn(description) !== installment ? ` (${installment})` : '');
