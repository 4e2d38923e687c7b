import type { Period } from '@/lib/agenda/horarios/workingHours';
import { corrected } from '@/lib/fala/corrected';
import type { FormRead } from '@/lib/form/read';
import { isValidDate, isValidTime, iso } from '@/lib/format/dates';

import { momentOf, readReminder } from './parseReminder';
import type { NewReminder } from './records';

/** A day or a time said in the text counts more than the fields. */
export type ReminderForm = NewReminder;

export function readReminderForm(
  form: ReminderForm,
  now: Date,
  work?: readonly Period[],
): FormRead<ReminderForm, NewReminder> {
  const typed = corrected(form.text.trim(), iso(now));
  const words = readReminder(typed, now, work);
  // "Amanhã" alone says nothing to remember: it is the text then.
  const { text, ...said } = words.text ? words : { text: typed };
  const { date, time } = momentOf(said, form, now);
  if (!text) return { errors: { text: 'Escreva o que lembrar.' } };
  if (!isValidDate(date)) return { errors: { date: 'Data inválida.' } };
  if (!isValidTime(time)) return { errors: { time: 'Horário inválido (HH:MM).' } };
  return { value: { text, date, time } };
}
