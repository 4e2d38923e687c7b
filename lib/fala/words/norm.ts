import { fold } from '@/lib/format/search';

/** Words, amounts and single blanks: all that a question is understood by. Marks stay only inside a number. */
export const norm = (text: string): string =>
  fold(text)
    .replace(/[^a-z0-9$,.]|[,.](?!\d)/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();
