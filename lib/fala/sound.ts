/** Letters that sound alike in a name, in the order in which they are replaced. */
const ALIKE: [letters: RegExp, sound: string][] = [
  [/ph/g, 'f'],
  [/[cs]h/g, 'x'],
  [/h/g, ''],
  [/y/g, 'i'],
  [/w|^u(?=[aeio])/g, 'v'],
  [/g(?=[ei])/g, 'j'],
  [/c(?=[ei])|[zç]/g, 's'],
  [/qu?|c/g, 'k'],
  [/m(?=[^aeiou]|$)/g, 'n'],
  [/(.)\1+/g, '$1'],
];

/** The same for Thayná and Tainá, Luiz and Luís, Wesley and Uéslei. Takes a bare word. */
export const soundOf = (word: string): string =>
  ALIKE.reduce((sound, [letters, like]) => sound.replace(letters, like), word);
