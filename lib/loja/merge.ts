import type { Stamped } from '@/lib/data/records';

import type { CashMove, CashSession, Sale, TeamMember } from './records';

// Two devices changed a record without knowing of each other. The later change wins, but not over money or goods that
// the other one recorded.

/** Keeps the moves of both. A closed drawer stays closed. */
export function mergeCash(mine: CashSession, theirs: CashSession): CashSession {
  const ended = (mine.closedAt ?? 0) >= (theirs.closedAt ?? 0) ? mine : theirs;
  const moves = new Map<string, CashMove>([...theirs.moves, ...mine.moves].map((move) => [move.id, move]));
  return { ...ended, moves: [...moves.values()].sort((a, b) => a.at - b.at) };
}

/** A canceled sale stays canceled: its goods are back in the stock. */
export const mergeSales = (mine: Sale, theirs: Sale): Sale => ({
  ...inOrder(mine, theirs)[1],
  canceled: mine.canceled || theirs.canceled,
});

/** Keeps the payouts of both, so that no month is paid twice. */
export function mergeTeam(mine: TeamMember, theirs: TeamMember): TeamMember {
  const [earlier, later] = inOrder(mine, theirs);
  return { ...later, payouts: { ...earlier.payouts, ...later.payouts } };
}

const inOrder = <T extends Stamped>(a: T, b: T): [earlier: T, later: T] =>
  a.updatedAt < b.updatedAt ? [a, b] : [b, a];
