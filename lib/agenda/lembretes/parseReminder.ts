import { addDays, iso, timeOf } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';

import { readWords } from './readWords';
import type { NewReminder } from './records';

/** "me lembra de …": how a sentence asks for a reminder. */
const ASKS =
  /^\s*(?:me\s+)?(?:(?:lembra|lembrar|lembre|lembrer)(?:-me)?|lembrete|me\s+avis[ae]|avis[ae]-me)\s+(?:(?:de|para|pra|que)\s+)?(?=\S)/;

const USUAL_TIME = '09:00';

/** A sentence without the words that only ask for a reminder; null when it has none. */
export function whatToRemember(sentence: string): string | null {
  const typed = sentence.normalize('NFC');
  // Folding takes accents off and leaves each letter in its place.
  const asked = ASKS.exec(fold(typed));
  return asked && typed.slice(asked[0].length);
}

/** Reads a sentence that asks for a reminder: "me lembra de pagar a luz amanhã às 9". Null for any other. */
export function parseReminder(sentence: string, now: Date): NewReminder | null {
  const { text = '', date, time = USUAL_TIME } = readWords(whatToRemember(sentence) ?? '', now);
  const today = iso(now);
  return text ? { text, date: date ?? (time > timeOf(now) ? today : addDays(today, 1)), time } : null;
}
