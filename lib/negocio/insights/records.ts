import type { Appointment, Client } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { Tone } from '@/lib/life/records';
import type { Product, Sale, StockMove, TeamMember } from '@/lib/loja/records';
import type { Service } from '@/lib/perfil/records';
import type { FinAccount, FinBill, FinBudget, FinGoal, FinTransaction } from '@/lib/pessoal/records';
import type { WorkArea } from '@/lib/theme/areas';

/** All that there is to observe. */
export interface InsightInput {
  today: Day;
  clients: readonly Client[];
  /** As `useData()` gives them, in order of time. */
  appts: readonly Appointment[];
  services: readonly Service[];
  products: readonly Product[];
  moves: readonly StockMove[];
  sales: readonly Sale[];
  txs: readonly FinTransaction[];
  budgets: readonly FinBudget[];
  accounts: readonly FinAccount[];
  bills: readonly FinBill[];
  goals: readonly FinGoal[];
  members?: readonly TeamMember[];
}

/** Something that the records show, and where to act on it. */
export interface InsightCard {
  /** Only once in a list. */
  id: string;
  /** Whose screens show it. */
  area: WorkArea;
  /** Another area whose money it tells of. */
  tellsOf?: WorkArea;
  tone: Tone;
  title: string;
  text: string;
  href: string;
  /** The highest comes first. */
  score: number;
}
