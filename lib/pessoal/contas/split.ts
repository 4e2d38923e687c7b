import { roundCents, sum } from '@/lib/format/money';

import type { BillShare } from '../records';

export const MOST_NAMES = 10;

/** "Lia, Rui" */
export const namesIn = (text: string): string[] =>
  text
    .split(',')
    .map((name) => name.trim())
    .filter(Boolean)
    .slice(0, MOST_NAMES);

/** Everybody pays the same, the person too, who takes the cents that can't be shared out. */
export function splitEqual(total: number, names: string[]): { mine: number; shares: BillShare[] } {
  const share = Math.floor(Math.round(total * 100) / (names.length + 1)) / 100;
  const shares = names.map((name) => ({ name, share }));
  return { mine: myShare(total, shares), shares };
}

/** What the others leave. */
export const myShare = (total: number, shares: BillShare[] = []): number =>
  roundCents(total - sum(shares.map(({ share }) => share)));

/** The parts when another amount was paid than the bill's. */
export const sharesOf = (shares: BillShare[], amount: number, paid: number): BillShare[] =>
  shares.map(({ name, share }) => ({
    name,
    share: amount > 0 ? roundCents((share * paid) / amount) : share,
  }));
