/*
 * Carries a bill between its stored record and the strings of its form. `newForm` or `formOf`
 * fills the form, `fillFrom` lays the data of a boleto over it, and `readBillForm` checks it and
 * returns either the error of one field or the fields to store. Whether the bill is still active
 * stays outside of what it returns.
 */
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { brToIso, isoToBr, type Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { moneyStr } from '@/lib/format/numbers';
import { digits } from '@/lib/format/search';

import { dueDays } from '../bills';
import { OTHERS } from '../categories';
import type { FinBill } from '../records';

import type { BoletoInfo } from './boleto';
import { namesIn, splitEqual } from './split';

/** A bill as it is typed. */
export interface BillForm extends Pick<FinBill, 'name' | 'recurrence' | 'scope'> {
  amount: string;
  /** DD/MM/AAAA */
  due: string;
  category: string;
  /** Empty for none. */
  accountId: string;
  remind: string;
  autoPay: boolean;
  barcode: string;
  splitNames: string;
}

/**
 * The longest reminder: 45 typed is stored as 30, an empty field as 0.
 */
const MOST_DAYS = 30;

export const newForm = (accountId: string): BillForm => ({
  name: '',
  amount: '',
  recurrence: 'mensal',
  due: '',
  category: 'Contas da casa',
  accountId,
  scope: 'pessoal',
  remind: '2',
  autoPay: false,
  barcode: '',
  splitNames: '',
});

/**
 * Of a split only the names reach the form; reading it divides the amount equally again, whatever
 * the stored shares were.
 */
export const formOf = (bill: FinBill): BillForm => ({
  name: bill.name,
  amount: moneyStr(bill.amount),
  recurrence: bill.recurrence,
  due: isoToBr(bill.nextDue),
  category: bill.category || OTHERS,
  accountId: bill.accountId ?? '',
  scope: bill.scope,
  remind: String(bill.remindDays),
  autoPay: bill.autoPay ?? false,
  barcode: bill.barcode ?? '',
  splitNames: (bill.split ?? []).map(({ name }) => name).join(', '),
});

/** What the code of a boleto fills in. What it leaves open stays as it was typed. */
export const fillFrom = ({ barcode, amount, due }: BoletoInfo): Partial<BillForm> => ({
  barcode,
  ...(amount && { amount: moneyStr(amount) }),
  ...(due && { due: isoToBr(due) }),
});

/** What the form writes into a bill; whether it is paid, is none of its business. */
export type BillFields = Omit<Content<FinBill>, 'active' | 'notifiedFor'>;

/**
 * Stops at the first wrong field, so the order of the checks decides which error is seen. `edited`
 * is the stored bill, absent for a new one.
 */
export function readBillForm(form: BillForm, today: Day, edited?: FinBill): FormRead<BillForm, BillFields> {
  const { recurrence, category, scope, autoPay } = form;
  const name = form.name.trim();
  const amount = parseMoney(form.amount);
  const nextDue = brToIso(form.due);
  if (!name) return { errors: { name: 'Informe o nome da conta.' } };
  // Zero is accepted, so test for null here and not for a falsy amount.
  if (amount === null || amount < 0) return { errors: { amount: 'Informe o valor.' } };
  if (!nextDue) return { errors: { due: 'Informe o vencimento (DD/MM/AAAA).' } };
  // A stored one that waits, as for an account that was archived, may still be changed otherwise.
  const isAsStored = edited?.autoPay && edited.nextDue === nextDue && edited.recurrence === recurrence;
  // Only a bill that pays itself is counted. Monthly from 10 January, read on 14 March, it has
  // three due days and is refused; with a single payment it has one and passes.
  const atOnce = autoPay && !isAsStored ? dueDays({ recurrence, nextDue }, today).length : 0;
  if (atOnce > 1) return { errors: { due: tooManyAtOnce(atOnce) } };
  return {
    value: {
      name,
      amount,
      recurrence,
      nextDue,
      category,
      accountId: form.accountId || null,
      scope,
      remindDays: Math.min(Number(digits(form.remind)), MOST_DAYS),
      autoPay,
      barcode: digits(form.barcode) || null,
      split: splitEqual(amount, namesIn(form.splitNames)).shares,
    },
  };
}

const tooManyAtOnce = (payments: number): string =>
  `Com esse vencimento, o app lançaria ${payments} pagamentos de uma vez. Informe o próximo que falta pagar.`;
