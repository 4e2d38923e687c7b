import { fold } from '@/lib/format/search';

import { isRight } from './words/fixWord';

/** Who speaks at once is heard too late: "astei 40 reais" began with "gastei". But "caixa" is a word, not "encaixa". */
export const withStart = (sentence: string, verbs: readonly string[]): string =>
  sentence.replace(/^\s*\p{L}{3,}/u, (typed) => {
    const heard = fold(typed.trim());
    if (isRight(heard)) return typed;
    return verbs.find((verb) => verb.endsWith(heard) && verb.length - heard.length <= 2) ?? typed;
  });
