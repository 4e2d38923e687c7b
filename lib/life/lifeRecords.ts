import type { ClubMember } from '@/lib/cobrancas/clube/records';
import type { Appointment, Client } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { Sale } from '@/lib/loja/records';
import type { Profile } from '@/lib/perfil/records';
import type {
  FinAccount,
  FinBill,
  FinBudget,
  FinCard,
  FinGoal,
  FinSettings,
  FinTransaction,
} from '@/lib/pessoal/records';
import type { WorkArea } from '@/lib/theme/areas';

/** All that a `Life` is worked out from. */
export interface LifeRecords {
  today: Day;
  /** Those in use, and those that would ask for a PIN now. */
  areas: WorkArea[];
  locked: WorkArea[];
  profile: Profile;
  clients: Client[];
  /** In order of time. */
  appointments: Appointment[];
  /** What came in this month beside the visits, in reais. */
  extra: number;
  club: ClubMember[];
  sales: Sale[];
  accounts: FinAccount[];
  txs: FinTransaction[];
  bills: FinBill[];
  budgets: FinBudget[];
  goals: FinGoal[];
  cards: FinCard[];
  /** Null for someone who never set anything, and perhaps has no tax to pay. */
  settings: FinSettings | null;
}

/** Without what belongs to a locked area: no figure may tell of it. */
export function openRecords(records: LifeRecords): LifeRecords {
  const isLocked = (area: WorkArea) => records.locked.includes(area);
  return {
    ...records,
    ...(isLocked('servicos') && { clients: [], appointments: [], extra: 0, club: [] }),
    ...(isLocked('loja') && { sales: [] }),
    ...(isLocked('pessoal') && {
      accounts: [],
      txs: [],
      bills: [],
      budgets: [],
      goals: [],
      cards: [],
      settings: null,
    }),
  };
}
