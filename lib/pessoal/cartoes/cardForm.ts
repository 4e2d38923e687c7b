/*
 * Turns a stored card into the strings of its form and checks what was typed on the way back.
 * `newForm` and `formOf` give the starting strings; `readCardForm` returns either the error of one
 * field or the value to store. No account is an empty string while typed and null once read.
 */
import type { FormRead } from '@/lib/form/read';
import { parsePrice } from '@/lib/format/money';
import { amountStr } from '@/lib/format/numbers';

import type { FinCard } from '../records';

/** A card as it is typed. */
export interface CardForm {
  name: string;
  limit: string;
  /** Days of the month. */
  closing: string;
  due: string;
  /** Empty for none. */
  accountId: string;
}

export const newForm = (accountId: string): CardForm => ({
  name: '',
  limit: '',
  closing: '',
  due: '',
  accountId,
});

export const formOf = (card: FinCard): CardForm => ({
  name: card.name,
  limit: amountStr(card.creditLimit),
  closing: String(card.closingDay),
  due: String(card.dueDay),
  accountId: card.accountId ?? '',
});

export type CardFields = Pick<FinCard, 'name' | 'creditLimit' | 'closingDay' | 'dueDay' | 'accountId'>;

export function readCardForm(form: CardForm): FormRead<CardForm, CardFields> {
  const name = form.name.trim();
  // An empty day becomes 0 and a word becomes NaN; `isDay` turns both down.
  const [closingDay, dueDay] = [Number(form.closing), Number(form.due)];
  if (!name) return { errors: { name: 'Informe o nome do cartão.' } };
  if (!isDay(closingDay)) return { errors: { closing: NO_DAY } };
  if (!isDay(dueDay)) return { errors: { due: NO_DAY } };
  const creditLimit = parsePrice(form.limit);
  // Null means unreadable; an empty limit is read as 0 and passes.
  if (creditLimit === null) return { errors: { limit: 'Confira o limite. Exemplo: 1.500,00' } };
  return {
    value: {
      name,
      creditLimit,
      closingDay,
      dueDay,
      accountId: form.accountId || null,
    },
  };
}

const NO_DAY = 'Dias de fechamento e vencimento entre 1 e 31.';

const isDay = (day: number): boolean => day >= 1 && day <= 31;
