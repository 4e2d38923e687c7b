import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

export const EXPENSE_CATEGORIES = [
  'Material',
  'Produtos',
  'Transporte',
  'Aluguel',
  'Equipamento',
  'Taxas',
  'Marketing',
  'Outros',
] as const;
export type ExpenseCategory = (typeof EXPENSE_CATEGORIES)[number];

/** Money that the business spent. */
export interface Expense extends Stamped {
  date: Day;
  /** In reais. */
  value: number;
  category: ExpenseCategory;
  /** May be empty. */
  description: string;
  /** Digits of the access key of its electronic receipt (NFC-e), 44 when whole; and where that can be seen. */
  nfeKey?: string | null;
  nfeUrl?: string | null;
}
