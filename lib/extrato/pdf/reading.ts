import type { Day } from '@/lib/format/dates';

import type { Unread } from '../unread';

/** A movement as it stands in the document, on its line. */
export interface Found {
  date: Day;
  amount: number;
  description: string;
  installment: string | null;
  line: number;
}

export interface Balance {
  /** Empty where the document has named no day yet. */
  date: Day;
  value: number;
  /** The words before it; "coluna" for the balance beside a movement. */
  label: string;
  line: number;
}

export interface Column {
  kind: 'saldo' | 'credito' | 'debito' | 'valor';
  /** Its right edge, where amounts end too. */
  r: number;
}

/** What was read of a document up to a line. */
export interface Reading {
  columns: Column[];
  date: Day;
  /** The day is a title of what stands below it. */
  isTitled: boolean;
  /** Below stands only what has not happened yet. */
  isOver: boolean;
  /** Under a total of what came in, +1; of what went out, -1. */
  section: -1 | 0 | 1;
  /** The balance that some banks print above all movements: the newest. */
  head: number | null;
  /** Takes the next line of text into its description. */
  open: Found | null;
  found: Found[];
  /** Lines with a day and an amount that say nothing else. */
  unread: Unread[];
  balances: Balance[];
}
