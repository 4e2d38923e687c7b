import { sum } from '@/lib/format/money';

import type { PreviewLine } from '../records';

/** The chosen lines that only amount and day tie to something that was marked as received. */
export const unsureLines = (lines: readonly PreviewLine[]): PreviewLine[] =>
  lines.filter(({ unsure, include }) => unsure && include);

export const amountOf = (lines: readonly PreviewLine[]): number => sum(lines.map(({ row }) => row.amount));

/** What the person says of all of them: the same money, or new money. */
export const withNoted = (lines: PreviewLine[], isNoted: boolean): PreviewLine[] =>
  lines.map((line) => {
    const { unsure } = line;
    if (!unsure) return line;
    const answer = isNoted
      ? { ...unsure.becomes, match: unsure.match }
      : { ...unsure.otherwise, match: null };
    return { ...line, ...answer, isAnswered: true };
  });
