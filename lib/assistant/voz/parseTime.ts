import { toMin } from '@/lib/agenda/horarios/minutes';
import type { Period } from '@/lib/agenda/horarios/workingHours';
import { pad, type Time } from '@/lib/format/dates';

/** Hours as they are said; "meio" begins "meio-dia". */
const TIME_WORDS: Record<string, number> = {
  ...{ uma: 1, um: 1, duas: 2, dois: 2, tres: 3, quatro: 4, cinco: 5, seis: 6, sete: 7, oito: 8, nove: 9 },
  ...{ dez: 10, onze: 11, doze: 12, treze: 13, catorze: 14, quatorze: 14, quinze: 15, dezesseis: 16 },
  ...{ dezessete: 17, dezoito: 18, dezenove: 19, vinte: 20, meio: 12 },
};

/** "9:30", "15h", "15h30"; "às 9", but not the beginning of "às 9:30"; "9 horas" */
const IN_DIGITS =
  /\b(\d{1,2}) ?[:h] ?(\d\d)?\b|\b(?:as?|ao) (\d{1,2})\b(?! ?(?::|h\b|h\d))|\b(\d{1,2}) ?horas?\b/;
const IN_WORDS = new RegExp(String.raw`\b(?:as?|ao) (${Object.keys(TIME_WORDS).join('|')})\b`);
const PARTS: Record<string, number> = { meia: 30, quinze: 15, trinta: 30 };

/** The time that a sentence names, in the words of `spokenText`: with these working hours, "às três" is at 15:00. */
export function parseTime(text: string, work: readonly Period[] = []): Time | undefined {
  const found = IN_DIGITS.exec(text) ?? IN_WORDS.exec(text);
  if (!found) return undefined;
  const [said, clock, past, plain, hours] = found;
  const named = clock ?? plain ?? hours ?? '';
  const hour = TIME_WORDS[named] ?? Number(named);
  const minutes = Number(past ?? 0) || minutesAfter(text.slice(found.index + said.length), text);
  if (hour > 23 || minutes > 59) return undefined;
  const early: Time = `${pad(hour)}:${pad(minutes)}`;
  if (hour >= 12) return early;
  const late: Time = `${pad(hour + 12)}:${pad(minutes)}`;
  if (/\b(tarde|noite)\b/.test(text)) return late;
  // "07:00" and "7 da manhã" leave no doubt.
  if (named.startsWith('0') || /\b(manha|madrugada)\b/.test(text)) return early;
  return distance(late, work) < distance(early, work) ? late : early;
}

/** How far a time is from the working hours, in minutes. */
const distance = (time: Time, work: readonly Period[]): number =>
  Math.min(...work.map(([start, end]) => Math.max(toMin(start) - toMin(time), toMin(time) - toMin(end), 0)));

/** "às nove e quinze"; the half hour may come later: "às 3 da tarde e meia". */
function minutesAfter(rest: string, text: string): number {
  const [, said = ''] = /^ e (\d\d|quinze|trinta)\b/.exec(rest) ?? [];
  return (PARTS[said] ?? Number(said)) || (/\be meia\b/.test(text) ? 30 : 0);
}
