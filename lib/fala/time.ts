import { toMin } from '@/lib/agenda/horarios/minutes';
import type { Period } from '@/lib/agenda/horarios/workingHours';
import { pad, type Time } from '@/lib/format/dates';

import { findAll, type Found, type Word } from './sentence';

export interface TimeOptions {
  /** When the business is open: it tells whether "às 3" is in the afternoon. */
  work?: readonly Period[];
  /** The day is today and this time has come: "às 5" is no time that has passed. */
  after?: Time;
  /** Whether "à noite" is enough to choose a time. */
  roughly?: boolean;
  /** Of what is over, "a 45" and "as 10" are prices and things: a time has to look like one. */
  past?: boolean;
}

/** The time that a sentence speaks of. */
export function timeIn(words: readonly Word[], options: TimeOptions = {}): Found<Time> | undefined {
  const [part] = findAll(words, PART);
  const partOfDay = part?.parts[0];
  for (const [pattern, clockOf] of options.past ? MARKED : [...MARKED, ...PLAIN]) {
    for (const { parts, used } of findAll(words, pattern)) {
      const value = timeOf(clockOf(parts), partOfDay, options);
      if (value) return { value, used: part ? [...used, ...part.used] : used };
    }
  }
  const usual = (options.roughly || options.past) && partOfDay && USUAL[partOfDay];
  return usual ? { value: usual, used: part!.used } : undefined;
}

/** "Café da manhã" is something to eat. */
const PART = /\b(?<!\bcafe (?:da )?)(?:(?:d[ae]|a|pela|na|bem) )?(manha|cedo|tarde|noite|madrugada)\b/g;
const USUAL: Record<string, Time> = {
  ...{ madrugada: '05:00', cedo: '08:00', manha: '09:00', tarde: '15:00', noite: '20:00' },
};

/** As said: "09" leaves no doubt, "9" may be in the evening. */
interface Clock {
  hour: string;
  minutes: number;
}

const HOUR = String.raw`(\d{1,2})(?![\d:/])`;
const MINUTES = String.raw`(?: (?:e )?(meia|5|[0-5]\d)(?! (?:reais|real)\b)(?: minutos)?)?`;
const AT = String.raw`\b(?:la )?(?:as?|aos?|pelas|umas|pras|para as) `;
const OF_DAY = String.raw` (?:da|de|a) (?:manha|tarde|noite|madrugada)\b`;
/** "Buscar as 3 crianças" and "dar a 2 clientes" say no time. */
const NO_THINGS = String.raw`(?! (?!mais|depois|horas?)[a-z]{3,}s\b)`;

const plain = (parts: (string | undefined)[]): Clock => ({
  hour: parts[0] ?? '',
  minutes: parts[1] === 'meia' ? 30 : Number(parts[1] ?? 0),
});

type Rule = [pattern: RegExp, clock: (parts: (string | undefined)[]) => Clock];
const rule = (pattern: string, clock = plain): Rule => [new RegExp(pattern, 'g'), clock];

const MARKED: Rule[] = [
  rule(String.raw`(?:${AT})?\b(\d{1,2}):(\d\d)\b(?: (?:h|hs|horas)\b)?`),
  rule(String.raw`(?:${AT})?\b${HOUR} (?:h|hs|hrs?|horas?)\b${MINUTES}\b`),
  rule(`${AT}${HOUR}${MINUTES}${OF_DAY}`),
  rule(String.raw`(?:\b(?:ao?|pro|para o) )?\bmeio dia\b(?: e (meia)\b)?`, ([half]) => plain(['12', half])),
  rule(String.raw`(?:\ba )?\bmeia noite\b`, () => plain(['00'])),
];

const PLAIN: Rule[] = [
  rule(String.raw`(?:${AT})?\b(5|[12][05]) (?:pras|para as|pra) (\d{1,2}|uma)\b`, ([minutes, hour]) => ({
    hour: String((Number(hour) || 1) - 1 || 12),
    minutes: 60 - Number(minutes),
  })),
  rule(String.raw`${AT}${HOUR}\b(?:${OF_DAY})?${MINUTES}\b${NO_THINGS}`),
  rule(String.raw`\b${HOUR}${MINUTES}${OF_DAY}`),
  rule(String.raw`\b(\d{1,2}) e (meia)\b`),
  rule(String.raw`\b(?:a|pra) uma(?=  |$)`, () => plain(['1'])),
];

/** Of those who didn't say: most work and most reminders lie here. */
const USUAL_WORK: readonly Period[] = [['08:00', '18:00']];

function timeOf(
  { hour: said, minutes }: Clock,
  part: string | undefined,
  options: TimeOptions,
): Time | undefined {
  const hour = Number(said);
  if (hour > 23 || minutes > 59) return undefined;
  const early: Time = `${pad(hour)}:${pad(minutes)}`;
  if (hour >= 12 || said.startsWith('0')) return early;
  const late: Time = `${pad(hour + 12)}:${pad(minutes)}`;
  if (part) return /tarde|noite/.test(part) ? late : early;
  const { after, work = [] } = options;
  if (after && early <= after && late > after) return late;
  const open = work.length > 0 ? work : USUAL_WORK;
  return distance(late, open) < distance(early, open) ? late : early;
}

/** How far a time is from the working hours, in minutes. */
const distance = (time: Time, work: readonly Period[]): number =>
  Math.min(...work.map(([start, end]) => Math.max(toMin(start) - toMin(time), toMin(time) - toMin(end), 0)));
