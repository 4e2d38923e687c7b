import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

/** In the order in which they are offered. */
export const PERIOD_LABEL = {
  manha: 'Manhã',
  tarde: 'Tarde',
  noite: 'Noite',
  qualquer: 'Qualquer horário',
} as const;

export type WaitPeriod = keyof typeof PERIOD_LABEL;

/** A client who wants a time that is full. */
export interface WaitlistEntry extends Stamped {
  clientId: string;
  /** Null for any. */
  service: string | null;
  /** The first and the last day that suit. */
  dateFrom: Day;
  dateTo: Day;
  period: WaitPeriod;
  note: string | null;
  /** When a time was last offered, in milliseconds. */
  offeredAt: number | null;
  /** Taken off the list. */
  done: boolean;
}
