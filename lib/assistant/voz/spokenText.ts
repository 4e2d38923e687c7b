import { fold } from '@/lib/format/search';

/** Bare words side by side, with the signs of times and dates: "Lívia, amanhã às 9:30!" is "livia amanha as 9:30". */
export const spokenText = (text: string): string =>
  fold(text)
    .replace(/[^a-z0-9_:/]+/g, ' ')
    .trim();
