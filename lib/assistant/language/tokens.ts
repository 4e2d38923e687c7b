import { CANON } from '@/lib/fala/words/concepts';
import { fixWord } from '@/lib/fala/words/fixWord';
import { ABBREV } from '@/lib/fala/words/lists';
import { norm } from '@/lib/fala/words/norm';

export interface Tokens {
  raw: string[];
  /** With slips of the keyboard mended. */
  fixed: string[];
  /** As concepts: "grana" is "dinheiro". */
  canon: string[];
}

/** The words of a question, three times over. `names` are words of the person's own records. */
export function tokens(text: string, names?: readonly string[]): Tokens {
  const raw = norm(text)
    .replace(/bom dia|boa tarde|boa noite/g, 'bomdia')
    .replace(/no show/g, 'noshow')
    .split(' ')
    .map((word) => ABBREV.get(word) ?? word)
    .filter(Boolean);
  const fixed = raw.map((word) => fixWord(word, names));
  return { raw, fixed, canon: fixed.map((word) => CANON.get(word) ?? (VISIT.test(word) ? 'agenda' : word)) };
}

/** What teachers and therapists call a visit. Elsewhere such a word may name a service, or what was spent on. */
const VISIT = /^(?:aula|consulta)s?$/;
