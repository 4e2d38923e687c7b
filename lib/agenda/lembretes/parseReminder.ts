import { fmtMin, toMin } from '@/lib/agenda/horarios/minutes';
import type { Period } from '@/lib/agenda/horarios/workingHours';
import { dayIn } from '@/lib/fala/day';
import { bareText, findAll, textOf, without, wordsOf, type Match, type Word } from '@/lib/fala/sentence';
import { withStart } from '@/lib/fala/start';
import { LENGTH, minutesIn, whenIn, type Moment } from '@/lib/fala/when';
import { addDays, iso, isValidDate, pad, timeOf, type Day, type Time } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';
import { WD_LONG } from '@/lib/format/weekdays';
import { capital } from '@/lib/format/words';

import type { NewReminder } from './records';

/** "me lembra de …": how a sentence asks for a reminder. */
const ASKS =
  /\b(?:me\s+)?(?:(?:lembra|lembrar|lembre|lembrer)(?:-me)?|lembrete|me\s+avis[ae]r?|avis[ae]-me|nao\s+(?:me\s+)?deix[ae]\s+(?:eu\s+)?(?:me\s+)?esquecer)\b[\s:,]+(?:(?:de|para|pra|que)\s+)?(?=\S)/;
/** May stand before it, beside day and time: "amanhã pode me lembrar de …", "cria um lembrete …". */
const POLITE = new Set(
  (
    'oi ola ei por favor pode poderia quero preciso que voce vc cria criar crie coloca coloque bota bote adiciona ' +
    'adicione novo um e'
  ).split(' '),
);

interface When {
  /** As it was said: the calendar may not have such a day. */
  date?: Day;
  time?: Time;
}

interface Said extends When {
  /** What the sentence says besides. */
  text: string;
}

/** Takes apart "pagar a luz amanhã às 9", with or without words that ask for a reminder. */
export function readReminder(sentence: string, now: Date, work?: readonly Period[]): Said {
  const when = { today: iso(now), now: timeOf(now), work, roughly: true };
  const asked = askedFor(sentence, when) ?? wordsOf(sentence);
  const about = daysAbout(asked, when.today);
  // They are still read, but say no day.
  const named = asked.map((word, place) => {
    if (about.includes(word)) return { ...word, bare: '' };
    // "Antes das 16" says a time as "às 16" does.
    return word.bare === 'das' && asked[place - 1]?.bare === 'antes' ? { ...word, bare: 'as' } : word;
  });
  const words = without(
    named,
    findAll(named, OF_TIME).flatMap(({ used }) => used),
  );
  const often = findAll(words, OFTEN).flatMap(({ used }) => used);
  const spans = findAll(words, SPANS).flatMap(({ used }) => used);
  const [ahead] = findAll(words, AHEAD);
  const said = whenIn(without(words, [...spans, ...(ahead?.used ?? [])]), when);
  const next = ahead && said.rest[words.indexOf(ahead.used.at(-1)!) + 1];
  // "Antes de dormir" says no moment, as "antes das 16h" does.
  const early = ahead && (hasLength(ahead) || next?.bare === '') ? earlier(said, ahead, when) : undefined;
  // "Meia hora antes do café" says no time by itself, and is a part of the text.
  const rest = said.rest.map((word, place) =>
    !early && ahead?.used.includes(words[place]!) ? words[place]! : word,
  );
  const text = trimmed(textOf(without(rest, often)));
  const { date, time } = early ?? said;
  return { text: capital(text && trimmed(`${text} ${textOf(often)}`)), date, time };
}

/** "A reunião das 15h"; but "pagar o DAS 9h". */
const OF_TIME = /(?<!\b(?:o|pagar) )\bdas(?= \d\d?(?: h\b|:\d))/g;

/** "15 minutos antes da reunião das 15h", "um dia antes da prova do dia 20", "antes das 16h", "até as 16h" */
const AHEAD = new RegExp(
  String.raw`\b(?:(?:${LENGTH}|(\d\d?|um) dias?) )?antes\b(?: d[aeo]s?\b)?|\bate(?= as \d| \d\d?(?: h\b|:\d))`,
  'g',
);
const HOUR = /^ (?:as|\d+|mei[ao])\b/;

const hasLength = ({ parts }: Match): boolean => parts.some(Boolean);

/**
 * Counted back from what is said after it, by an hour or a day where nobody says how long. What would have rung by now rings
 * at the time itself.
 */
function earlier({ date, time }: When, ahead: Match, { today, now = '' }: Moment): When | undefined {
  const { parts, after } = ahead;
  const days = hasLength(ahead) ? parts.at(-1) : !HOUR.test(after) && '1';
  if (days && date && isValidDate(date)) {
    const early = addDays(date, -(Number(days) || 1));
    return { date: early < today ? today : early, time };
  }
  if (days || !time || (hasLength(ahead) && !/\d/.test(after))) return undefined;
  const early = fmtMin(Math.max(0, toMin(time) - (hasLength(ahead) ? minutesIn(parts) : 60)));
  const isOver = (date ?? today) === today && early <= now && now < time;
  return { date, time: isOver ? time : early };
}

/** "A aula de ontem", "a aula de 02/01": which one is meant, not when to ring. */
function daysAbout(words: readonly Word[], today: Day): readonly Word[] {
  const day = dayIn(words, { today, ahead: true, roughly: true });
  if (!day) return [];
  const isOver = isValidDate(day.value) && day.value < today;
  const [, said] = /^d[aeo] (.*\/.*)/.exec(bareText(day.used)) ?? [];
  // "O boleto do dia 10/12" is paid on that day, unless it lies behind.
  const isNamed = said && (!said.includes('dia ') || day.value > addDays(today, 180));
  return isOver || isNamed ? [...day.used, ...daysAbout(without(words, day.used), today)] : [];
}

/** "A cada 8 horas" is no time of the clock. */
const SPANS = /\b(?:a )?cada \d+ (?:h|horas?|minutos|dias|semanas|meses)\b|\bde (\d+) em \1 [a-z]+/g;
const WEEKDAY = `(?:${WD_LONG.map(fold).join('|')})`;
const EACH = String.raw`dias?(?: \d\d?\b(?! h))?|semanas?|mes|meses|anos?|manhas?|tardes?|noites?|${WEEKDAY}s?(?: feiras?)?`;
const OFTEN = new RegExp(
  [
    SPANS.source,
    String.raw`\btod[oa]s?(?: [oa]s)? (?:${EACH})\b`,
    String.raw`\b(?:[an]os|n?as) ${WEEKDAY}s\b`,
    String.raw`\b(?:diaria|semanal|mensal)mente\b|\bdia sim dia nao\b`,
  ].join('|'),
  'g',
);

/** A reminder rings once, also "toda segunda": whoever asks for more has to be told. */
export const asksOften = ({ text }: Pick<NewReminder, 'text'>): boolean =>
  findAll(wordsOf(text), OFTEN).length > 0;

/** Reads a sentence that asks for a reminder: "me lembra de pagar a luz amanhã às 9". Null for any other. */
export function parseReminder(sentence: string, now: Date, work?: readonly Period[]): NewReminder | null {
  if (!askedFor(sentence, { today: iso(now), now: timeOf(now) })) return null;
  const { text, ...said } = readReminder(sentence, now, work);
  // On 31 February nothing would ring.
  if (said.date && !isValidDate(said.date)) return null;
  return text ? { text, ...momentOf(said, { date: iso(now), time: '09:00' }, now) } : null;
}

const VERBS = ['lembra', 'lembre', 'lembrar'];

/** The words of a sentence without those that only ask for a reminder. */
function askedFor(sentence: string, when: Moment): Word[] | undefined {
  const typed = withStart(sentence, VERBS).normalize('NFC');
  // Folding takes accents off and leaves each letter in its place.
  const asks = ASKS.exec(fold(typed));
  if (!asks) return undefined;
  const before = wordsOf(typed.slice(0, asks.index)).filter(({ bare }) => !POLITE.has(bare));
  // "A Rita pediu: me lembra …" is told, not asked.
  if (whenIn(before, when).rest.some(({ bare }) => bare)) return undefined;
  return [...before, ...wordsOf(typed.slice(asks.index + asks[0].length))];
}

/** Fills in what wasn't said. A moment that has passed would never ring. */
export function momentOf(said: When, usual: Required<When>, now: Date): Required<When> {
  const { date, time } = { date: said.date ?? usual.date, time: said.time ?? usual.time };
  if (date !== iso(now) || time > timeOf(now)) return { date, time };
  return said.date && !said.time ? { date, time: nextHour(now) } : { date: addDays(date, 1), time };
}

const nextHour = (now: Date): Time => (now.getHours() < 23 ? `${pad(now.getHours() + 1)}:00` : '23:59');

/** Without what led to the day or the time: "a reunião é". */
const trimmed = (text: string): string =>
  text
    .replace(/^(de|para|pra|que) /i, '')
    .replace(/[\s,;:-]+$/, '')
    .replace(/ (é|e|de|para|pra|na|no|em)$/i, '');
