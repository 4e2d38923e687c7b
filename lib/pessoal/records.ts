import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

/** Whose money it is: the household's or the business's. */
export type Scope = 'pessoal' | 'negocio';
export const SCOPES: [Scope, label: string][] = [
  ['pessoal', 'Pessoal'],
  ['negocio', 'Negócio'],
];

export const ACCOUNT_KIND = {
  corrente: 'Conta corrente',
  poupanca: 'Poupança',
  carteira: 'Carteira',
  investimento: 'Investimento',
};
export type AccountKind = keyof typeof ACCOUNT_KIND;

export const RECURRENCE = { unica: 'Única', semanal: 'Semanal', mensal: 'Mensal', anual: 'Anual' };
export type Recurrence = keyof typeof RECURRENCE;

/** Where money lies. How much, its entries say: see `accountBalance`. */
export interface FinAccount extends Stamped {
  name: string;
  kind: AccountKind;
  /** What lay there before the first entry, in reais like every amount here. */
  opening: number;
  /**
   * At the end of this day it held what the person, or a statement, had said. Imports keep that true, and move `opening` for
   * it. Empty once the person has corrected that.
   */
  knownOn?: Day | null;
  color?: string | null;
  archived: boolean;
}

export interface FinCard extends Stamped {
  name: string;
  /** 0 when none was given. */
  creditLimit: number;
  /** Days of the month, 1 to 31; in a shorter month, its last day. */
  closingDay: number;
  dueDay: number;
  /** Where its invoices are usually paid from. */
  accountId?: string | null;
  archived: boolean;
}

/**
 * Money that came, went or moved. An expense with a card and no account is a purchase on that card; with both, it pays
 * the card's invoices; an income with a card alone was given back on it. See `isCardPurchase` and its neighbours.
 */
export interface FinTransaction extends Stamped {
  date: Day;
  description: string;
  /** Above zero; `type` says which way it goes. */
  amount: number;
  type: 'receita' | 'despesa' | 'transferencia';
  category?: string | null;
  /** Where the money enters or leaves. */
  accountId?: string | null;
  /** Where a transfer arrives. */
  toAccountId?: string | null;
  cardId?: string | null;
  /** The bill that it pays. */
  billId?: string | null;
  /** False while it is still to be paid or received. */
  paid: boolean;
  scope: Scope;
  /** The line of a bank statement that it came from. */
  importId?: string | null;
  /** "2/10" for the second of ten. */
  installment?: string | null;
  note?: string | null;
  /** What a line of a statement was recognised as, such as "sale:" and the sale's id: see `ownAmount`. */
  matchRef?: string | null;
  /** The import that made it. */
  batchId?: string | null;
}

export interface FinBill extends Stamped {
  name: string;
  amount: number;
  recurrence: Recurrence;
  /** Moves on each time the bill is paid. */
  nextDue: Day;
  category?: string | null;
  /** Where it is usually paid from. */
  accountId?: string | null;
  scope: Scope;
  /** How many days ahead to remind of it. */
  remindDays: number;
  /** False once a bill that comes only once is paid. */
  active: boolean;
  /** The due date that was reminded of. Nothing sets it yet. */
  notifiedFor?: string | null;
  /** Pays itself on the due date. */
  autoPay?: boolean;
  /** Digits of the boleto. */
  barcode?: string | null;
  /** Of the due date that was paid last, in case its payment is taken back. */
  paidBarcode?: string | null;
  /** Who shares the bill. */
  split?: BillShare[];
}

// What lies inside another record is a `type`: to TypeScript, an interface is no JSON.

export type BillShare = {
  name: string;
  /** In reais. */
  share: number;
};

/** The most to spend on a category in a month. */
export interface FinBudget extends Stamped {
  category: string;
  amount: number;
}

export interface FinGoal extends Stamped {
  name: string;
  target: number;
  deadline?: Day | null;
  deposits: GoalDeposit[];
  /** The target was reached once; money taken out later does not change that. */
  done: boolean;
  scope: Scope;
}

export type GoalDeposit = {
  id: string;
  date: Day;
  /** Below zero when money was taken out. */
  amount: number;
};

/** How the person pays taxes as a MEI, and shares out what the business earns. */
export interface FinSettings extends Stamped {
  /** Null until the person has said whether they are one. */
  meiEnabled: boolean | null;
  /** The monthly tax, and its day of the month. */
  dasValue: number;
  dasDay: number;
  /** The most that a MEI may earn in a year. */
  meiLimit: number;
  /** Percent of a month's profit to take home, and to put aside. */
  prolaborePct: number;
  reservePct: number;
}
