import type { PaidBy } from '@/lib/cobrancas/paidBy';
import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';

/** A client who pays every month, with visits included. */
export interface ClubMember extends Stamped {
  clientId: string;
  planName: string;
  /** Of one month, in reais. */
  price: number;
  /** Visits included in each month; 0 for no limit. */
  sessions: number;
  /** The included services, in words. */
  services?: string | null;
  /** 1 to 28, so that every month has it. */
  billDay: number;
  /** The first month falls due on this day. */
  startDate: Day;
  status: ClubStatus;
  /** At most one for each month. */
  payments: ClubPayment[];
  /** In the order sent, the last one of each month and kind. */
  reminders: ClubReminder[];
  /** When the membership paused or had ended, the last time last. Nothing falls due then. */
  pauses?: ClubPause[];
}

export type ClubStatus = 'ativo' | 'pausado' | 'cancelado';

export type ClubPayment = {
  /** Of the entry whose bank line shows it, if any does. */
  id?: string;
  /** Paid for. */
  month: Month;
  /** The day on which the money came. */
  paidAt: Day;
  amount: number;
  method: PaidBy;
};

export type ClubPause = {
  from: Day;
  /** The day on which it went on; null while it hasn't. */
  to: Day | null;
};

export type ClubReminder = {
  month: Month;
  at: Day;
  /** "pre" went out ahead of the due day, "due" after it. */
  kind: 'pre' | 'due';
};
