/*
 * Builds valid records with fixed ids and dates, over which a test lays the fields it is about.
 * The builders fit together: purchases and invoice payments point to card "c".
 */
import { stamped } from '@/lib/data/testing/stamped';

import type { FinBill, FinCard, FinGoal, FinTransaction } from '../records';

// Records for tests, which name only the fields that they are about.

/** An expense of the household, paid from account "a". */
export const entry = (fields: Partial<FinTransaction> = {}): FinTransaction => ({
  ...stamped('t'),
  date: '2027-03-05',
  description: 'Feira',
  amount: 100,
  type: 'despesa',
  accountId: 'a',
  paid: true,
  scope: 'pessoal',
  ...fields,
});

/**
 * The account is cleared because an expense with both a card and an account pays an invoice.
 */
export const purchase = (date: string, amount: number): FinTransaction =>
  entry({ date, amount, accountId: null, cardId: 'c' });

/**
 * Keeps account "a" from `entry`, which makes it a payment and not a purchase.
 */
export const invoicePayment = (amount: number): FinTransaction =>
  entry({ amount, cardId: 'c', category: 'Pagamento de fatura' });

export const card = (fields: Partial<FinCard> = {}): FinCard => ({
  ...stamped('c'),
  name: 'Azul',
  creditLimit: 1000,
  closingDay: 25,
  dueDay: 5,
  archived: false,
  ...fields,
});

export const bill = (fields: Partial<FinBill> = {}): FinBill => ({
  ...stamped('b'),
  name: 'Luz',
  amount: 120,
  recurrence: 'mensal',
  nextDue: '2027-03-10',
  scope: 'pessoal',
  remindDays: 2,
  active: true,
  ...fields,
});

/**
 * By its name and not being done, it counts as an emergency reserve.
 */
export const goal = (fields: Partial<FinGoal> = {}): FinGoal => ({
  ...stamped('g'),
  name: 'Reserva',
  target: 900,
  deposits: [],
  done: false,
  scope: 'pessoal',
  ...fields,
});

/**
 * Ids are positions, "0" first, so two separate calls give deposits with the same ids.
 */
export const deposits = (...amounts: number[]): FinGoal['deposits'] =>
  amounts.map((amount, index) => ({ id: `${index}`, date: '2027-03-05', amount }));
