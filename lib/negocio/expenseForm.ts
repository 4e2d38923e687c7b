/*
 * Turns an expense into a form of plain strings and back. A form starts from a QR code or from a
 * saved expense, and the two fill functions return only the fields they found, to be laid over the
 * form without touching the rest. The amount stays as typed text until the form is read, which
 * gives either the fields to save or one error.
 */
import type { Told } from '@/lib/extrato/conciliacao/toldLine';
import type { FormRead } from '@/lib/form/read';
import { isValidDate, type Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { centsStr } from '@/lib/format/numbers';
import { parseReceiptText } from '@/lib/pessoal/captura/receipt';

import type { NfceQr } from './nfce';
import type { Expense } from './records';

/** An expense as it is typed, and the receipt that it is read from. */
export interface ExpenseForm extends Pick<Expense, 'date' | 'category' | 'description'> {
  value: string;
  /** Digits. */
  nfeKey: string;
  /**
   * An empty string means none here and in the key; reading the form turns both into null, and
   * opening a saved expense turns null back.
   */
  nfeUrl: string;
  receipt: string;
  /** How the reading went. */
  status: string;
}

/**
 * Starts the status only when at least one field was found, which tells a successful reading from
 * a failed one.
 */
export const FILLED = 'Preenchido';

/**
 * A value of zero or none leaves the field empty, so that nobody has to delete a 0 first.
 */
export const newForm = ({ value, key = '', url = '' }: NfceQr, today: Day): ExpenseForm => ({
  date: today,
  category: 'Material',
  description: '',
  value: value ? centsStr(value) : '',
  nfeKey: key,
  nfeUrl: url,
  receipt: '',
  status: '',
});

export const formOf = ({ date, category, description, value, nfeKey, nfeUrl }: Expense): ExpenseForm => ({
  date,
  category,
  description,
  value: centsStr(value),
  nfeKey: nfeKey ?? '',
  nfeUrl: nfeUrl ?? '',
  receipt: '',
  status: '',
});

/** Fills in what the QR code of a receipt says. */
export const fillFromQr = ({ value, key, url }: NfceQr): Partial<ExpenseForm> => ({
  ...(value && { value: centsStr(value) }),
  ...(key && { nfeKey: key }),
  ...(url && { nfeUrl: url }),
});

/** Fills in what the text of a receipt says. What was typed as the description stays. */
export function fillFrom(receipt: string, form: ExpenseForm, today: Day): Partial<ExpenseForm> {
  const { value, date, category, merchant, cnpj } = parseReceiptText(receipt, today);
  const shop = form.description.trim() ? undefined : merchant;
  // What was not found is falsy and drops out of the list: a value and a category alone give
  // "valor, categoria". The shop is missing too when a description was typed, since it is not used
  // then.
  const found = [value && 'valor', date && 'data', category && 'categoria', shop && 'estabelecimento'];
  const names = found.filter(Boolean).join(', ');
  return {
    receipt,
    ...(value && { value: centsStr(value) }),
    ...(date && { date }),
    ...(category && { category }),
    ...(shop && { description: cnpj ? `${shop} (CNPJ ${cnpj})` : shop }),
    status: names
      ? `${FILLED}: ${names}. Confira antes de salvar.`
      : 'Não encontrei o valor no texto. Digite os campos abaixo.',
  };
}

/** What is told by it: it may be the payment of a bill. */
export function toldOf({ date, ...form }: ExpenseForm): Told | null {
  const amount = parseMoney(form.value) ?? 0;
  const text = form.description.trim() || form.category;
  // Money that goes out is negative, so a typed 57,30 is told as -57.3. Without a readable amount
  // above zero or a real date there is nothing to tell.
  return amount > 0 && isValidDate(date) ? { date, amount: -amount, text } : null;
}

type ExpenseFields = Pick<Expense, 'date' | 'value' | 'category' | 'description' | 'nfeKey' | 'nfeUrl'>;

export function readExpenseForm(form: ExpenseForm): FormRead<ExpenseForm, ExpenseFields> {
  const { date, category, nfeKey, nfeUrl } = form;
  // Text that is no amount counts as 0 and so gets the same error as a typed zero. The value is
  // checked before the date, so with both wrong only the value is reported.
  const value = parseMoney(form.value) ?? 0;
  if (value <= 0) return { errors: { value: 'Informe o valor.' } };
  if (!isValidDate(date)) return { errors: { date: 'Data inválida.' } };
  return {
    value: {
      date,
      value,
      category,
      description: form.description.trim(),
      nfeKey: nfeKey || null,
      nfeUrl: nfeUrl || null,
    },
  };
}
