import { fold } from '@/lib/format/search';

/** Letters that sound alike in a name, in the order in which they are replaced. */
const ALIKE: [letters: RegExp, sound: string][] = [
  [/ph/g, 'f'],
  [/ct/g, 't'],
  [/oe/g, 'ue'],
  [/[cs]h/g, 'x'],
  [/h/g, ''],
  [/y/g, 'i'],
  [/w|^u(?=[aeio])/g, 'v'],
  [/g(?=[ei])/g, 'j'],
  // "Luiz" ends like "Luís", but Luzia is not Lúcia.
  [/c(?=[ei])|(?<=[^aeiou])z|z(?![aeiou])/g, 's'],
  [/qu?|c/g, 'k'],
  [/m(?=[^aeiou]|$)/g, 'n'],
  [/(.)\1+/g, '$1'],
];

const heard = (word: string): string =>
  ALIKE.reduce((sound, [letters, like]) => sound.replace(letters, like), word);

const lettersOf = (typed: string): string =>
  fold(typed.normalize('NFC').replace(/ç/gi, 'ss')).replace(/[^a-z0-9]/g, '');

/** The same for names that one may take for each other, Luzia and Lúcia too. Takes a word as it was typed. */
export const soundOf = (typed: string): string => heard(lettersOf(typed)).replace(/z/g, 's');

/** A single S between vowels is a Z, or was meant to be two: "Luísa", "Jusara". */
const SINGLE_S = /(?<=[aeiouy])s(?=[aeiouy])/g;
const readingsOf = (typed: string): string[] => {
  const letters = lettersOf(typed);
  return [heard(letters), heard(letters.replace(SINGLE_S, 'z'))];
};

/** Thayná and Tainá, Victor and Vitor, Jussara and Juçara are one name. */
export function soundAlike(one: string, other: string): boolean {
  const readings = readingsOf(other);
  return readingsOf(one).some((reading) => readings.includes(reading));
}
