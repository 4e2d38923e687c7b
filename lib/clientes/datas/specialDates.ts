/*
 * Adds a typed date to a client's special dates, returning a new list or one error under the field
 * to correct.
 */
import { parseDayMonth } from '@/lib/clientes/birthday';
import type { SpecialDate } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { cut } from '@/lib/format/cut';

const MOST = 20;
export const LONGEST_LABEL = 40;

/** A new date as it is typed. */
export interface SpecialDateForm {
  label: string;
  date: string;
}

export const NEW_DATE: SpecialDateForm = { label: '', date: '' };

/** The client's dates with the typed one at their end. */
export function addSpecialDate(
  dates: readonly SpecialDate[] = [],
  typed: SpecialDateForm,
  id: string,
): FormRead<SpecialDateForm, SpecialDate[]> {
  // Trimmed before it is cut, so spaces alone count as no name and don't use up the 40 characters.
  const label = cut(typed.label.trim(), LONGEST_LABEL);
  const date = parseDayMonth(typed.date);
  if (!label) return { errors: { label: 'Dê um nome à data (ex.: Casamento).' } };
  if (!date) return { errors: { date: 'Data inválida. Use DD/MM ou DD/MM/AAAA.' } };
  // The full list is reported under the date, after both fields have been read.
  if (dates.length >= MOST) return { errors: { date: `Máximo de ${MOST} datas por cliente.` } };
  return { value: [...dates, { id, label, date }] };
}
