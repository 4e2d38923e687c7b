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

/** A single S between vowels is a Z, or was meant to be two: "Luísa", "Jusara". */
const SINGLE_S = /(?<=[aeiouy])s(?=[aeiouy])/g;

/** Have one in common for Thayná and Tainá, Victor and Vitor, Jussara and Juçara. Takes a word as it was typed. */
export function soundsOf(typed: string): string[] {
  const word = fold(typed.normalize('NFC').replace(/ç/gi, 'ss')).replace(/[^a-z0-9]/g, '');
  const readings = new Set([word, word.replace(SINGLE_S, 'z')]);
  return [...readings].map((read) =>
    ALIKE.reduce((sound, [letters, like]) => sound.replace(letters, like), read),
  );
}

export function soundAlike(one: string, other: string): boolean {
  const sounds = soundsOf(other);
  return soundsOf(one).some((sound) => sounds.includes(sound));
}
