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
  isAsked: boolean;
}

/** Takes apart a sentence like "pagar a luz amanhã às 9", be it asked for ("me lembra de …") or not. */
export function readReminder(sentence: string, now: Date, work?: readonly Period[]): Said {
  const typed = sentence.normalize('NFC');
  // Folding takes accents off and leaves each letter in its place.
  const asked = ASKS.exec(fold(typed))?.[0] ?? '';
  const words = wordsOf(typed.slice(asked.length));
  const { date, time, rest } = whenIn(words, { today: iso(now), now: timeOf(now), work, roughly: true });
  return { text: capital(trimmed(textOf(rest))), date, time, isAsked: asked !== '' };
}

/** Reads a sentence that asks for a reminder: "me lembra de pagar a luz amanhã às 9". Null for any other. */
export function parseReminder(sentence: string, now: Date, work?: readonly Period[]): NewReminder | null {
  const { text, isAsked, ...said } = readReminder(sentence, now, work);
  return isAsked && text ? { text, ...momentOf(said, { date: iso(now), time: '09:00' }, now) } : null;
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
    .replace(/ (é|e|de|para|pra|na|no)$/i, '');
