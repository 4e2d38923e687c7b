import type { Period } from '@/lib/agenda/horarios/workingHours';
import { textOf, wordsOf } from '@/lib/fala/sentence';
import { whenIn } from '@/lib/fala/when';
import { addDays, iso, pad, timeOf, type Day, type Time } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';
import { capital } from '@/lib/format/words';

import type { NewReminder } from './records';

/** "me lembra de …": how a sentence asks for a reminder. */
const ASKS =
  /^\s*(?:me\s+)?(?:(?:lembra|lembrar|lembre|lembrer)(?:-me)?|lembrete|me\s+avis[ae]|avis[ae]-me|nao\s+(?:me\s+)?deix[ae]\s+(?:eu\s+)?(?:me\s+)?esquecer)\s+(?:(?:de|para|pra|que)\s+)?(?=\S)/;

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
  const typed = sentence.normalize('NFC');
  const words = wordsOf(typed.slice(askedIn(typed)));
  const { date, time, rest } = whenIn(words, { today: iso(now), now: timeOf(now), work, roughly: true });
  return { text: capital(trimmed(textOf(rest))), date, time };
}

/** Reads a sentence that asks for a reminder: "me lembra de pagar a luz amanhã às 9". Null for any other. */
export function parseReminder(sentence: string, now: Date, work?: readonly Period[]): NewReminder | null {
  if (!askedIn(sentence.normalize('NFC'))) return null;
  const { text, ...said } = readReminder(sentence, now, work);
  return text ? { text, ...momentOf(said, { date: iso(now), time: '09:00' }, now) } : null;
}

/** How many letters at the beginning only ask for a reminder. Folding takes accents off and leaves each in its place. */
const askedIn = (typed: string): number => ASKS.exec(fold(typed))?.[0].length ?? 0;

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
    .replace(/ (é|e|de|para|pra|na|no)$/i, '');
