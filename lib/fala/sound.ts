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
  [/c(?=[ei])|z/g, 's'],
  [/qu?|c/g, 'k'],
  [/m(?=[^aeiou]|$)/g, 'n'],
  [/(.)\1+/g, '$1'],
];

/** The same for Thayná and Tainá, Victor and Vitor, Jussara and Juçara. Takes a word as it was typed. */
export const soundOf = (typed: string): string =>
  ALIKE.reduce(
    (sound, [letters, like]) => sound.replace(letters, like),
    fold(typed.normalize('NFC').replace(/ç/gi, 's')).replace(/[^a-z0-9]/g, ''),
  );
