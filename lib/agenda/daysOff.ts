import type { Day } from '@/lib/format/dates';
import type { TimeOffPeriod } from '@/lib/perfil/records';

/** What is wrong with a new period, in words; null when nothing is. A date that could not be read has another form. */
export function validateTimeOff(start: Day, end: Day, label: string): string | null {
  if (!DAY.test(start) || !DAY.test(end)) return 'Datas no formato DD/MM/AAAA.';
  if (end < start) return 'A data final deve ser depois da inicial.';
  return label.trim() ? null : 'Dê um nome (ex.: Férias, Feriado).';
}

/** The period that keeps a day free of visits. */
export const blockedBy = (timeOff: readonly TimeOffPeriod[] = [], date: Day): TimeOffPeriod | undefined =>
  timeOff.find(({ start, end }) => start <= date && date <= end);

const DAY = /^\d{4}-\d\d-\d\d$/;
