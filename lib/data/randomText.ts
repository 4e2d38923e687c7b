import { secureRandom } from '@/native/random';

/** So many letters of an alphabet, for links and codes that nobody may guess. */
export const randomText = (alphabet: string, length: number, random = secureRandom): string =>
  Array.from({ length }, () => alphabet[Math.floor(random() * alphabet.length)]).join('');

/** 32 hexadecimal digits, such as a token has. */
export const randomHex = (): string => randomText('0123456789abcdef', 32);
