import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { Parts } from '@/lib/negocio/dinheiro/parts';

/** Sessions that a client bought ahead. How many are used, the visits with its id as their `packageId` say. */
export interface Package extends Stamped {
  clientId: string;
  name: string;
  sessionsTotal: number;
  /** For all sessions together, in reais. It counts as income in the month of the sale, its sessions don't. */
  price: number;
  paid: boolean;
  /** What came in for it. */
  parts?: Parts;
  /** The last day on which a session can be taken from it; null for no end. */
  expiresOn: Day | null;
}
