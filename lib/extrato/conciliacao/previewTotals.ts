import { sum } from '@/lib/format/money';

import type { PreviewLine } from './records';

/** What the chosen lines come to, in reais. */
export interface PreviewSummary {
  count: number;
  /** Without what only moves between the person's accounts. */
  entradas: number;
  saidas: number;
  transfers: number;
  /** How many settle something. */
  matched: number;
  /** How many of them were typed before their line came. */
  noted: number;
  /** How many were imported before or look like an entry, chosen or not. */
  dups: number;
  /** How many of these only look like an entry. */
  like: number;
  net: number;
}

export function previewTotals(lines: readonly PreviewLine[]): PreviewSummary {
  const chosen = lines.filter(({ include }) => include);
  const amounts = chosen.filter(({ type }) => type !== 'transferencia').map(({ row }) => row.amount);
  return {
    count: chosen.length,
    entradas: sum(amounts.filter((amount) => amount > 0)),
    saidas: -sum(amounts.filter((amount) => amount < 0)) || 0,
    transfers: chosen.length - amounts.length,
    matched: chosen.filter(({ match }) => match).length,
    noted: chosen.filter(wasTyped).length,
    dups: lines.filter(({ dup }) => dup).length,
    like: lines.filter(({ dup }) => dup === 'parecido').length,
    net: sum(chosen.map(({ row }) => row.amount)),
  };
}

/** Whether a line corrects what the person had typed: amount, account and day are then the bank's. */
export const wasTyped = ({ match }: PreviewLine): boolean =>
  match?.kind === 'paid' || match?.kind === 'expense';
