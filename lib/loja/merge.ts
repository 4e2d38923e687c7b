import { mergeById } from '@/lib/data/documents/mergeById';

import type { CashSession, Sale, TeamMember } from './records';

// Two devices changed a record without knowing of each other. The later change wins, but not over money or goods that
// the other one recorded.

/** Keeps the moves of both. A closed drawer stays closed. */
export const mergeCash = (earlier: CashSession, later: CashSession): CashSession => ({
  ...(earlier.closedAt && !later.closedAt ? earlier : later),
  moves: mergeById(earlier.moves, later.moves).sort((a, b) => a.at - b.at),
});

/** A canceled sale stays canceled: its goods are back in the stock. */
export const mergeSales = (earlier: Sale, later: Sale): Sale => ({
  ...later,
  canceled: earlier.canceled || later.canceled,
});

/** Keeps the payouts of both, so that no month is paid twice. */
export const mergeTeam = (earlier: TeamMember, later: TeamMember): TeamMember => ({
  ...later,
  payouts: { ...earlier.payouts, ...later.payouts },
});
