import { addDays, iso, pad, timeOf, type Day, type Time } from '@/lib/format/dates';
import { monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { fold } from '@/lib/format/search';
import { nextWeekday } from '@/lib/format/weekdays';
import { capital } from '@/lib/format/words';

/** What a sentence says besides its day and time. Both are absent where it has none. */
export interface Words {
  text: string;
  /** As it was said: the calendar may not have such a day. */
  date?: Day;
  time?: Time;
}

/** Takes day and time out of a sentence: "pagar a luz amanhã às 9". What is not understood stays in the text. */
export function readWords(sentence: string, now: Date): Words {
  const words = new Sentence(sentence);
  const span = takeSpan(words, now);
  const time = span?.time ?? takeTime(words);
  const date = span?.date ?? takeDate(words, iso(now));
  const text = words.rest().replace(/^(de|para|pra|que) /i, '');
  return { text: capital(text), date, time };
}

/** A sentence in which words are found without regard to accents and capitals. */
class Sentence {
  private typed: string;
  /** The same letters at the same places, bare. */
  private bare: string;

  constructor(typed: string) {
    this.typed = ` ${typed.normalize('NFC').replace(/\s/g, ' ')} `;
    this.bare = this.typed.replace(/[^]/g, (letter) => fold(letter).charAt(0) || letter);
  }

  find(pattern: RegExp): RegExpMatchArray[] {
    return [...this.bare.matchAll(pattern)];
  }

  /** Finds words and takes them out. */
  take(pattern: RegExp): RegExpMatchArray | undefined {
    const [found] = this.find(pattern);
    if (found) this.cut(found);
    return found;
  }

  cut({ index = 0, 0: { length } }: RegExpMatchArray): void {
    const without = (text: string) => text.slice(0, index) + text.slice(index + length);
    this.typed = without(this.typed);
    this.bare = without(this.bare);
  }

  rest(): string {
    return this.typed.replace(/ +/g, ' ').trim();
  }
}

const SPAN = / (?:daqui(?: a)?|em) (\d{1,3}|uma?|meia) (min|minutos?|h|horas?|dias?)(?= )/g;

/** "Em 2 horas" is no time of the clock: it counts from now. */
function takeSpan(words: Sentence, now: Date): Omit<Words, 'text'> | undefined {
  const [, count = '', unit] = words.take(SPAN) ?? [];
  if (!unit) return undefined;
  const number = count === 'meia' ? 0.5 : Number(count) || 1;
  if (unit.startsWith('d')) return { date: addDays(iso(now), number) };
  const moment = new Date(now.getTime() + number * (unit.startsWith('h') ? 3_600_000 : 60_000));
  return { date: iso(moment), time: timeOf(moment) };
}

const TIME = / (?:as|ao?)? *(\d{1,2})(?:[:h](\d\d)?)? *(?:horas?|h)? *(?:da (?:manha|(tarde|noite)))?(?= )/g;

function takeTime(words: Sentence): Time | undefined {
  for (const found of words.find(TIME)) {
    const [stretch, hours, minutes = '00', afternoon] = found;
    // "3 pessoas" is no time; "às 3", "3h" and "3:00" are.
    const isMeant = / as? /.test(stretch) || /[h:]/.test(stretch);
    const hour = Number(hours) + (afternoon && Number(hours) < 12 ? 12 : 0);
    if (!isMeant || hour > 23 || Number(minutes) > 59) continue;
    words.cut(found);
    return `${pad(hour)}:${minutes}`;
  }
  return undefined;
}

const WEEKDAYS = ['domingo', 'segunda', 'terca', 'quarta', 'quinta', 'sexta', 'sabado'];

function takeDate(words: Sentence, today: Day): Day | undefined {
  if (words.take(/ depois de amanha(?= )/g)) return addDays(today, 2);
  if (words.take(/ amanha(?= )/g)) return addDays(today, 1);
  if (words.take(/ hoje(?= )/g)) return today;
  const date = words.take(/ dia (\d{1,2})(?:\/(\d{1,2}))?(?= )/g);
  if (date) return nextDate(Number(date[1]), Number(date[2] ?? 0), today);
  for (const [number, name] of WEEKDAYS.entries()) {
    const said = new RegExp(`(?: (?:n[ao]|nest[ae]|proxim[ao]))? ${name}(?:[ -]feira)?(?= )`, 'g');
    if (words.take(said)) return nextWeekday(today, number);
  }
  return undefined;
}

/** The next day with that number; the month is 0 when none was said. */
function nextDate(day: number, month: number, today: Day): Day {
  const at = (when: Month) => `${when}-${pad(day)}`;
  const thisMonth = monthOf(today);
  const said = month ? `${today.slice(0, 4)}-${pad(month)}` : thisMonth;
  return at(said) >= today ? at(said) : at(shiftMonth(said, month ? 12 : 1));
}
