/*
 * Turns the records of the person's plans into rows of the backend and back, one object for each
 * table. `toRow` and `fromRow` must mirror each other: a field that is added to only one of them
 * gets lost on the way or never arrives. Neither handles the id of a record. The casts in
 * `fromRow` change only the type, so nothing here checks what a row holds.
 */
import type { Content } from '@/lib/data/documents/documentOperations';
import type { Tables } from '@/lib/database.types';

import { mergeGoals } from './merge';
import type { FinBill, FinBudget, FinGoal, FinSettings } from './records';
import { scopeOf } from './rows';

// How bills, limits, goals and settings lie in the backend: what the person plans to do with the money.

export const BILLS = {
  key: 'fin_bills',
  table: 'fin_bills',
  // Optional fields that are absent are written as null, false or an empty list, so they come back
  // from the row as these and not as undefined.
  toRow: (bill: FinBill) => ({
    name: bill.name,
    amount: bill.amount,
    recurrence: bill.recurrence,
    next_due: bill.nextDue,
    category: bill.category ?? null,
    account_id: bill.accountId ?? null,
    scope: bill.scope,
    remind_days: bill.remindDays,
    active: bill.active,
    notified_for: bill.notifiedFor ?? null,
    auto_pay: bill.autoPay ?? false,
    barcode: bill.barcode ?? null,
    split: bill.split ?? [],
  }),
  fromRow: (row: Tables<'fin_bills'>): Content<FinBill> => ({
    name: row.name,
    amount: row.amount,
    recurrence: row.recurrence as FinBill['recurrence'],
    nextDue: row.next_due,
    category: row.category,
    accountId: row.account_id,
    scope: scopeOf(row),
    remindDays: row.remind_days,
    active: row.active,
    notifiedFor: row.notified_for,
    autoPay: row.auto_pay,
    barcode: row.barcode,
    split: row.split as FinBill['split'],
  }),
} as const;

export const BUDGETS = {
  key: 'fin_budgets',
  table: 'fin_budgets',
  toRow: ({ category, amount }: FinBudget) => ({ category, amount }),
  fromRow: ({ category, amount }: Tables<'fin_budgets'>): Content<FinBudget> => ({ category, amount }),
} as const;

/**
 * All deposits of a goal lie in one column as a single list, so deposits made on two phones meet
 * in the same value; `mergeGoals` is given for joining them. `done` is stored as it is and not
 * worked out here, so whoever changes the deposits must set it too.
 */
export const GOALS = {
  key: 'fin_goals',
  table: 'fin_goals',
  toRow: (goal: FinGoal) => ({
    name: goal.name,
    target: goal.target,
    deadline: goal.deadline ?? null,
    deposits: goal.deposits,
    done: goal.done,
    scope: goal.scope,
  }),
  fromRow: (row: Tables<'fin_goals'>): Content<FinGoal> => ({
    name: row.name,
    target: row.target,
    deadline: row.deadline,
    deposits: row.deposits as FinGoal['deposits'],
    done: row.done,
    scope: scopeOf(row),
  }),
  merge: mergeGoals,
} as const;

/**
 * No defaults are filled in here, unlike for bills: the settings must be complete before they get
 * to `toRow`.
 */
export const SETTINGS = {
  key: 'fin_settings',
  table: 'fin_settings',
  toRow: (settings: FinSettings) => ({
    mei_enabled: settings.meiEnabled,
    das_value: settings.dasValue,
    das_day: settings.dasDay,
    mei_limit: settings.meiLimit,
    prolabore_pct: settings.prolaborePct,
    reserve_pct: settings.reservePct,
  }),
  fromRow: (row: Tables<'fin_settings'>): Content<FinSettings> => ({
    meiEnabled: row.mei_enabled,
    dasValue: row.das_value,
    dasDay: row.das_day,
    meiLimit: row.mei_limit,
    prolaborePct: row.prolabore_pct,
    reservePct: row.reserve_pct,
  }),
} as const;
