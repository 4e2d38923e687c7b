import { randomText } from '@/lib/data/randomText';
import { secureRandom } from '@/native/random';

const ALPHABET = 'abcdefghijklmnopqrstuvwxyz0123456789';

/** The secret of a personal link: whoever has it sees the page behind it. */
export const newQuoteToken = (random = secureRandom): string => randomText(ALPHABET, 32, random);
