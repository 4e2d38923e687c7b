import { secureRandom } from '@/native/random';

const ALPHABET = 'abcdefghijklmnopqrstuvwxyz0123456789';

/** The secret of a personal link: whoever has it sees the page behind it. */
export const newQuoteToken = (random = secureRandom): string =>
  Array.from({ length: 32 }, () => ALPHABET[Math.floor(random() * ALPHABET.length)]).join('');
