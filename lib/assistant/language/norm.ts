import { fold } from '@/lib/format/search';

/** Words, amounts and single blanks: all that a question is understood by. */
export const norm = (text: string): string =>
  fold(text)
    .replace(/[^a-z0-9$,.\s]/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();
