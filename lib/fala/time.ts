import { toMin } from '@/lib/agenda/horarios/minutes';
import type { Period } from '@/lib/agenda/horarios/workingHours';
import { pad, type Time } from '@/lib/format/dates';

import { findAll, type Found, type Word } from './sentence';

export interface TimeOptions {
  /** When the business is open: it tells whether "às 3" is in the afternoon. */
  work?: readonly Period[];
  /** The same for the day that is meant: "às 7" is in the evening where only that is worked. */
  workThen?: readonly Period[];
  /** The day is today and this time has come: "às 5" is no time that has passed. */
  after?: Time;
  /** For a reminder: "à noite" is enough to choose a time, and it may ring before anybody works. */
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
      const clock = clockOf(parts);
      const value = timeOf(clock, partOfDay, options);
      if (value && !endsBefore(value, clock, partOfDay, options))
        return { value, used: part ? [...used, ...part.used] : used };
    }
  }
  const usual = (options.roughly || options.past) && partOfDay && USUAL[partOfDay];
  return usual ? { value: usual, used: part!.used } : undefined;
}

/** "Café da manhã" is something to eat, "boa noite" a greeting. */
const PART =
  /\b(?<!\b(?:cafe (?:da )?|boa ))(?:(?:d[ae]|a|pela|na|bem) )?(manha|cedo|tarde|noite|madrugada)\b/g;
const USUAL: Record<string, Time> = {
  ...{ madrugada: '05:00', cedo: '08:00', manha: '09:00', tarde: '15:00', noite: '20:00' },
};

/** As said: "09" leaves no doubt, "9" may be in the evening. */
interface Clock {
  hour: string;
  minutes: number;
  /** Of what may be a range. */
  end?: Clock;
}

const HOUR = String.raw`(\d{1,2})(?![\d:/])`;
const MINUTES = String.raw`(?: (?:e )?(meia|5|[0-5]\d)(?! (?:reais|real)\b)(?: minutos)?)?`;
const AT = String.raw`\b(?:la )?(?:as?|aos?|pelas|umas|pras|para as) `;
const OF_DAY = String.raw` (?:da|de|a) (?:manha|tarde|noite|madrugada)\b`;
const HOURS = '(?: (?:h|hs|hrs?|horas?))?';
/** "Buscar as 3 crianças" and "dar a 2 clientes" say no time. */
const NO_THINGS = String.raw`(?! (?!mais|depois|horas?)[a-z]{3,}s\b)`;

const plain = (parts: (string | undefined)[]): Clock => ({
  hour: parts[0] ?? '',
  minutes: parts[1] === 'meia' ? 30 : Number(parts[1] ?? 0),
});

type Rule = [pattern: RegExp, clock: (parts: (string | undefined)[]) => Clock];
const rule = (pattern: string, clock = plain): Rule => [new RegExp(pattern, 'g'), clock];

const CLOCK = String.raw`(\d{1,2})(?::(\d\d))?(?![\d:/])${HOURS}${MINUTES}`;
const ANY = CLOCK.replace(/\((?!\?)/g, '(?:');
const clock = ([hour, exact, said]: (string | undefined)[]) => plain([hour, exact ?? said]);
const range = ([hour, exact, said, ...end]: (string | undefined)[]) => ({
  ...clock([hour, exact, said]),
  end: clock(end),
});
const UNTIL = '(?:as|ate(?: as)?|e as)';

/** "Quinze para as três." */
const until = (hour: string): Rule =>
  rule(String.raw`(?:${AT})?\b(5|[12][05]) (?:pr[ao]s?|para [ao]s?) ${hour}`, ([minutes, next]) => ({
    hour: String((Number(next) || (next === 'uma' ? 1 : 12)) - 1 || 12),
    minutes: 60 - Number(minutes),
  }));

/**
 * "Corte de 1h" says how long, "marca uma hora pra Lívia" not even that; but people also come "de 8 horas", or "de 3 horas
 * da tarde".
 */
const HOUR_OF_CLOCK = String.raw`${HOUR}(?:(?<!\b(?:(?:por|durante|dura|leva) \d\d?|(?:de|marcar?|agendar?) [1-4]))|(?= [a-z]+${OF_DAY}))`;

const MARKED: Rule[] = [
  // "Mudar das 10 para as 11", and what begins at 14 and ends at 15.
  rule(String.raw`(?<=\bd(?:as?|e) ${ANY} )(?:pras|para as) ${CLOCK}\b${NO_THINGS}`, clock),
  rule(String.raw`\b(?:das|entre as) ${CLOCK} ${UNTIL} ${ANY}\b`, clock),
  // But "parcela 3 de 5 às 18h" is at 18:00.
  rule(String.raw`(?<!\d )\bde(?! [1-4] h) ${CLOCK} ${UNTIL} ${CLOCK}\b`, range),
  until(String.raw`(\d{1,2}|uma)${OF_DAY}`),
  until('(meio dia)'),
  rule(String.raw`(?:${AT})?\b(\d{1,2}):(\d\d)\b(?: (?:h|hs|horas)\b)?`),
  rule(String.raw`(?:${AT})?\b${HOUR_OF_CLOCK} (?:h|hs|hrs?|horas?)\b${MINUTES}\b`),
  rule(`${AT}${HOUR}${MINUTES}${OF_DAY}`),
  rule(String.raw`(?:\b(?:ao?|pro|para o) )?\bmeio dia\b(?: e (meia|5|[0-5]\d)\b)?`, ([more]) =>
    plain(['12', more]),
  ),
  rule(String.raw`(?:\ba )?\bmeia noite\b(?: e (meia|5|[0-5]\d)\b)?`, ([more]) => plain(['00', more])),
];

const PLAIN: Rule[] = [
  // Speech recognition writes "15:30" so, too.
  rule(String.raw`\b(?:la )?as (\d\d?)([0-5]\d)(?![\d.,:/])\b`),
  rule(String.raw`\b(\d\d?) ([0-5]\d)(?=  |$)`),
  // "Terça, 16 e 30"; but "12 e 50" is a price.
  rule(String.raw`(?<=^ |  )(\d\d?) e (15|30|45)(?=  |$)`),
  until(String.raw`(\d{1,2}|uma)\b${NO_THINGS}`),
  rule(String.raw`${AT}${HOUR}\b(?:${OF_DAY})?${MINUTES}\b${NO_THINGS}`),
  rule(String.raw`\b${HOUR}${MINUTES}${OF_DAY}`),
  rule(String.raw`\b(\d{1,2}) e (meia)\b`),
  rule(String.raw`\b(?:a|pra) uma(?=  |$)`, () => plain(['1'])),
];

/** "Às 7" is in the morning, unless only the evening is a time to work. "Às 3" is when people work. */
const FIRST_AS_SAID = 7;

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
  // "Das 10 às 2 da tarde" begins in the morning.
  if (part) return part === 'noite' || (part === 'tarde' && hour < 10) ? late : early;
  const { after, work = [], workThen = work, roughly } = options;
  if (after && early <= after && late > after) return late;
  const isOpen = (time: Time) => workThen.some(([start, end]) => start <= time && time < end);
  if (hour >= (roughly ? 5 : FIRST_AS_SAID)) return !roughly && isOpen(late) && !isOpen(early) ? late : early;
  const open = work.length > 0 ? work : USUAL_WORK;
  return distance(late, open) < distance(early, open) ? late : early;
}

/** "Gás de 13 às 9h" is no range: one ends after it begins, and a night's "de 22 às 2h" in the morning. */
function endsBefore(start: Time, { end }: Clock, part: string | undefined, options: TimeOptions): boolean {
  const time = end && timeOf(end, part, { ...options, after: undefined });
  return !!time && time <= start && Number(end.hour) > (start < '18:00' ? 0 : 8);
}

/** How far a time is from the working hours, in minutes. */
const distance = (time: Time, work: readonly Period[]): number =>
  Math.min(...work.map(([start, end]) => Math.max(toMin(start) - toMin(time), toMin(time) - toMin(end), 0)));
