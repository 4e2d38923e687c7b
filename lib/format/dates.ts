/** A calendar day, AAAA-MM-DD, in the time zone of the device. Days compare as text. */
export type Day = string;
/** A time of day, HH:MM. */
export type Time = string;

const WEEKDAYS = ['dom', 'seg', 'ter', 'qua', 'qui', 'sex', 'sáb'];
export const MONTHS_SHORT = [
  'jan',
  'fev',
  'mar',
  'abr',
  'mai',
  'jun',
  'jul',
  'ago',
  'set',
  'out',
  'nov',
  'dez',
];
export const MONTHS = [
  'Janeiro',
  'Fevereiro',
  'Março',
  'Abril',
  'Maio',
  'Junho',
  'Julho',
  'Agosto',
  'Setembro',
  'Outubro',
  'Novembro',
  'Dezembro',
];

export function pad(value: number): string {
  return String(value).padStart(2, '0');
}

export function today(): Day {
  return iso(new Date());
}

/** The local day of a moment. */
export function iso(moment: Date): Day {
  return `${moment.getFullYear()}-${pad(moment.getMonth() + 1)}-${pad(moment.getDate())}`;
}

/** The local time of a moment. */
export function timeOf(moment: Date): Time {
  return `${pad(moment.getHours())}:${pad(moment.getMinutes())}`;
}

/** Local midnight of a day. `new Date(day)` would be midnight in London: the evening before in Brazil. */
export function parse(day: Day): Date {
  return local(day, 0);
}

export function addDays(day: Day, days: number): Day {
  return iso(local(day, days));
}

/** Days from b to a: positive when a is later. */
export function diffDays(a: Day, b: Day): number {
  // In world time, where each day has 24 hours. Called 50,000 times for a full client book, so it must be quick.
  return (worldTime(a) - worldTime(b)) / 86_400_000;
}

/** The Monday of a day's week. */
export function weekStart(day: Day): Day {
  return addDays(day, -((parse(day).getDay() + 6) % 7));
}

/** All seven, from Monday on. */
export function weekDays(day: Day): Day[] {
  const monday = weekStart(day);
  return Array.from({ length: 7 }, (_, later) => addDays(monday, later));
}

export function toMillis(day: Day, time: Time): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return parse(day).setHours(hours, minutes);
}

export function weekday(day: Day): string {
  return WEEKDAYS[parse(day).getDay()]!;
}

/** 03/02/2025 */
export function fmtBR(day: Day): string {
  return `${fmtShort(day)}/${parse(day).getFullYear()}`;
}

/** 03/02, and 03/02/2025 where that is another year than today's. */
export function fmtShort(day: Day, today?: Day): string {
  const date = parse(day);
  return `${pad(date.getDate())}/${pad(date.getMonth() + 1)}${yearUnlike(today, day, '/')}`;
}

/** 03/02 às 18:30 */
export const momentOf = ({ date, time }: { date: Day; time: Time }): string => `${fmtShort(date)} às ${time}`;

/** 03/02/2025 18:30 */
export function fmtMoment(moment: Date): string {
  return `${fmtBR(iso(moment))} ${timeOf(moment)}`;
}

/** seg, 3 fev, and seg, 3 fev 2025 where that is another year than today's. */
export function fmtLong(day: Day, today?: Day): string {
  const date = parse(day);
  return `${WEEKDAYS[date.getDay()]}, ${date.getDate()} ${MONTHS_SHORT[date.getMonth()]}${yearUnlike(today, day, ' ')}`;
}

function yearUnlike(today: Day | undefined, day: Day, before: string): string {
  const year = day.slice(0, 4);
  return !today || today.startsWith(year) ? '' : before + year;
}

/** "hoje", "amanhã" and "ontem"; other days by their date. */
export function relDay(day: Day): string {
  const days = diffDays(day, today());
  if (days === 0) return 'hoje';
  if (days === 1) return 'amanhã';
  return days === -1 ? 'ontem' : fmtLong(day);
}

/** "Hoje" and "Ontem" over what happened; other days by their date. */
export function dayLabel(day: Day, today: Day): string {
  if (day === today) return 'Hoje';
  return day === addDays(today, -1) ? 'Ontem' : fmtLong(day);
}

export function isValidDate(text: string): boolean {
  return /^\d{4}-\d\d-\d\d$/.test(text) && iso(parse(text)) === text;
}

export function isValidTime(text: string): boolean {
  return /^([01]\d|2[0-3]):[0-5]\d$/.test(text);
}

/** What a date field shows while digits are typed: 25/12/2024. */
export function maskDateBR(text: string): string {
  const typed = text.replace(/\D/g, '').slice(0, 8);
  return [typed.slice(0, 2), typed.slice(2, 4), typed.slice(4)].filter(Boolean).join('/');
}

/** A `Day` as it is typed, also day first, as on paper: the year then stands where no month can. */
export function maskDay(text: string): string {
  const typed = text.replace(/\D/g, '').replace(/^(\d\d)(\d\d)((19|20)\d\d)$/, '$3$2$1');
  return [typed.slice(0, 4), typed.slice(4, 6), typed.slice(6, 8)].filter(Boolean).join('-');
}

/** What a time field shows while digits are typed: 18:30. No hour begins with a 3 or more: 930 is 09:30. */
export function maskTime(text: string): string {
  const typed = text
    .replace(/\D/g, '')
    .replace(/^[3-9]/, '0$&')
    .slice(0, 4);
  return [typed.slice(0, 2), typed.slice(2)].filter(Boolean).join(':');
}

/** The day of a typed date; empty when there is no such day. */
export function brToIso(text: string): Day {
  const [, date, month, year] = /^(\d\d)\/(\d\d)\/(\d{4})$/.exec(text.trim()) ?? [];
  const day = `${year}-${month}-${date}`;
  return isValidDate(day) ? day : '';
}

export function isoToBr(day: Day): string {
  return day.split('-').reverse().join('/');
}

function worldTime(day: Day): number {
  return Date.UTC(Number(day.slice(0, 4)), Number(day.slice(5, 7)) - 1, Number(day.slice(8, 10)));
}

function local(day: Day, plusDays: number): Date {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  return new Date(year, month - 1, date + plusDays);
}
