import type { Day } from '@/lib/format/dates';

import type { Unread } from '../unread';

import type { Entry } from './entry';

/** A movement as it stands in the document, on its line. */
export interface Found {
  date: Day;
  /** The day from which balances hold it. */
  booked: Day;
  amount: number;
  description: string;
  installment: string | null;
  line: number;
}

export interface Balance {
  /** Empty for what is of no day: how the account was before all, or is after them. */
  date: Day;
  value: number;
  /** The words before it; "coluna" for the balance beside a movement. */
  label: string;
  line: number;
}

/** What was read of a document up to a line. */
export interface Reading {
  /** An amount without a sign is told by that from others. */
  hasSigns: boolean;
  date: Day;
  /** The day is a title of what stands below it. */
  isTitled: boolean;
  /** Below the title of what the card itself costs, which has no days. */
  isOfCharges: boolean;
  /** Where on their lines the days stand. */
  dayAt: number | null;
  /** Under a total of what came in, +1; of what went out, -1. */
  section: -1 | 0 | 1;
  /** A line with a day and words whose amount is still to come. */
  begun: Entry | null;
  /** Takes the next line of text into its description. */
  open: Found | null;
  /** The line that the next one may belong to. */
  above: Entry | null;
  /** How far apart lines usually are. */
  step: number;
  found: Found[];
  /** Lines with a day and an amount that say nothing else. */
  unread: Unread[];
  balances: Balance[];
}
