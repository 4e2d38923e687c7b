import type { Time } from '@/lib/format/dates';

/** Part of a day, from one time until before another. */
export interface DayPart {
  from: Time;
  to: Time;
  /** As an answer says it after the day: " de manhã". */
  label: string;
}

const WHOLE: DayPart = { from: '00:00', to: '24:00', label: '' };
const PARTS: [words: RegExp, part: DayPart][] = [
  [/\b(d[ae]|pela|na) manha\b/, { from: '00:00', to: '12:00', label: ' de manhã' }],
  [/\b(a|d[ae]|pela|na) tarde\b/, { from: '12:00', to: '18:00', label: ' à tarde' }],
  [/\b(a|d[ae]|pela|na) noite\b/, { from: '18:00', to: '24:00', label: ' à noite' }],
];

/** "Quem vem hoje de manhã?" asks for no one who comes at three. */
export const dayPart = (text: string): DayPart => PARTS.find(([words]) => words.test(text))?.[1] ?? WHOLE;

export const isDuring =
  ({ from, to }: DayPart) =>
  (time: Time): boolean =>
    time >= from && time < to;
