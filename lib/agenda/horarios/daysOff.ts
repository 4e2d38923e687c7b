import type { FormRead } from '@/lib/form/read';
import { brToIso, parse, type Day } from '@/lib/format/dates';
import type { TimeOffPeriod, WorkingHours } from '@/lib/perfil/records';

/** A period as it is typed, its days as DD/MM/AAAA. A single day has no last one. */
export interface DaysOffForm {
  label: string;
  start: string;
  end: string;
}

export function readDaysOff({
  label,
  start,
  end,
}: DaysOffForm): FormRead<DaysOffForm, Omit<TimeOffPeriod, 'id'>> {
  const period = { label: label.trim(), start: brToIso(start), end: brToIso(end || start) };
  const error = validateTimeOff(period.start, period.end, label);
  if (!error) return { value: period };
  if (!period.start) return { errors: { start: error } };
  return { errors: period.end >= period.start ? { label: error } : { end: error } };
}

/** What is wrong with a new period, in words; null when nothing is. A date that could not be read has another form. */
export function validateTimeOff(start: Day, end: Day, label: string): string | null {
  if (!DAY.test(start) || !DAY.test(end)) return 'Datas no formato DD/MM/AAAA.';
  if (end < start) return 'A data final deve ser depois da inicial.';
  return label.trim() ? null : 'Dê um nome (ex.: Férias, Feriado).';
}

/** The period that keeps a day free of visits. */
export const blockedBy = <Period extends Pick<TimeOffPeriod, 'start' | 'end'>>(
  timeOff: readonly Period[] = [],
  date: Day,
): Period | undefined => timeOff.find(({ start, end }) => start <= date && date <= end);

/** The working hours of a day; none on a weekday that is closed, and on a day off. */
export const hoursOn = (
  { hours, timeOff }: { hours: WorkingHours; timeOff?: readonly TimeOffPeriod[] },
  date: Day,
): WorkingHours[string] => (blockedBy(timeOff, date) ? [] : (hours[parse(date).getDay()] ?? []));

const DAY = /^\d{4}-\d\d-\d\d$/;
