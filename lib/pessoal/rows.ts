import type { Content } from '@/lib/data/documents/documentOperations';
import type { Tables } from '@/lib/database.types';

import type { FinAccount, FinCard, FinTransaction, Scope } from './records';

// How the money that is there lies in the backend. What was never given is null there.

export const ACCOUNTS = {
  key: 'fin_accounts',
  table: 'fin_accounts',
  toRow: (account: FinAccount) => ({
    name: account.name,
    kind: account.kind,
    opening: account.opening,
    color: account.color ?? null,
    archived: account.archived,
  }),
  fromRow: (row: Tables<'fin_accounts'>): Content<FinAccount> => ({
    name: row.name,
    kind: row.kind as FinAccount['kind'],
    opening: row.opening,
    color: row.color,
    archived: row.archived,
  }),
} as const;

export const CARDS = {
  key: 'fin_cards',
  table: 'fin_cards',
  toRow: (card: FinCard) => ({
    name: card.name,
    credit_limit: card.creditLimit,
    closing_day: card.closingDay,
    due_day: card.dueDay,
    account_id: card.accountId ?? null,
    archived: card.archived,
  }),
  fromRow: (row: Tables<'fin_cards'>): Content<FinCard> => ({
    name: row.name,
    creditLimit: row.credit_limit,
    closingDay: row.closing_day,
    dueDay: row.due_day,
    accountId: row.account_id,
    archived: row.archived,
  }),
} as const;

export const TXS = {
  key: 'fin_txs',
  table: 'fin_transactions',
  toRow: (entry: FinTransaction) => ({
    date: entry.date,
    description: entry.description,
    amount: entry.amount,
    type: entry.type,
    category: entry.category ?? null,
    account_id: entry.accountId ?? null,
    to_account_id: entry.toAccountId ?? null,
    card_id: entry.cardId ?? null,
    bill_id: entry.billId ?? null,
    paid: entry.paid,
    scope: entry.scope,
    import_id: entry.importId ?? null,
    installment: entry.installment ?? null,
    note: entry.note ?? null,
    match_ref: entry.matchRef ?? null,
    batch_id: entry.batchId ?? null,
  }),
  fromRow: (row: Tables<'fin_transactions'>): Content<FinTransaction> => ({
    date: row.date,
    description: row.description,
    amount: row.amount,
    type: row.type as FinTransaction['type'],
    category: row.category,
    accountId: row.account_id,
    toAccountId: row.to_account_id,
    cardId: row.card_id,
    billId: row.bill_id,
    paid: row.paid,
    scope: scopeOf(row),
    importId: row.import_id,
    installment: row.installment,
    note: row.note,
    matchRef: row.match_ref,
    batchId: row.batch_id,
  }),
} as const;

export const scopeOf = ({ scope }: { scope: string }): Scope => (scope === 'negocio' ? 'negocio' : 'pessoal');
