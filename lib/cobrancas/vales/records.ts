import type { PaidBy } from '@/lib/cobrancas/paidBy';
import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

/** Paid by one person, spent by another on visits. It counts as income once, in the month of its sale. */
export interface GiftCard extends Stamped {
  /** What the client says or types: "VP" and eight letters and digits. */
  code: string;
  /** In reais. */
  amount: number;
  buyer?: string | null;
  recipient?: string | null;
  recipientPhone?: string | null;
  message?: string | null;
  /** What it was meant for; it pays for anything. */
  service?: string | null;
  /** Of a card paid later, the day of the payment. */
  soldAt: Day;
  /** The last day on which it can be used; null for no end. */
  expires: Day | null;
  paid: boolean;
  method?: PaidBy | null;
  /** Oldest first. */
  redemptions: GiftRedemption[];
}

export type GiftRedemption = {
  appointmentId: string;
  date: Day;
  /** What it took from the card, in reais. */
  amount: number;
};
