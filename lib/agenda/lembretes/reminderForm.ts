import type { FormRead } from '@/lib/form/read';
import { addDays, iso, isValidDate, isValidTime, timeOf } from '@/lib/format/dates';

import { whatToRemember } from './parseReminder';
import { readWords } from './readWords';
import type { NewReminder } from './records';

/** A day or a time said in the text counts more than the fields. */
export type ReminderForm = NewReminder;

export function readReminderForm(form: ReminderForm, now: Date): FormRead<ReminderForm, NewReminder> {
  const typed = form.text.trim();
  const words = readWords(whatToRemember(typed) ?? typed, now);
  // "Amanhã" alone says nothing to remember: it is the text then.
  const { text, date = form.date, time = form.time } = words.text ? words : { text: typed };
  if (!text) return { errors: { text: 'Escreva o que lembrar.' } };
  if (!isValidDate(date)) return { errors: { date: 'Data inválida.' } };
  if (!isValidTime(time)) return { errors: { time: 'Horário inválido (HH:MM).' } };
  // The fields start at nine o'clock today. Once that has passed, who changes nothing means tomorrow.
  const isMissed = !words.date && date === iso(now) && time <= timeOf(now);
  return { value: { text, date: isMissed ? addDays(date, 1) : date, time } };
}
