import { compare } from '@/lib/format/compare';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import { OTHERS } from '@/lib/pessoal/categories';
import type { FinTransaction } from '@/lib/pessoal/records';

/** How far imported entries are explained. */
export interface ReconSummary {
  total: number;
  reconciled: number;
  pending: number;
  /** Newest first. */
  pendingList: FinTransaction[];
}

/** Of one month, or of all. */
export function reconStatus(entries: readonly FinTransaction[], month: Month | '' = ''): ReconSummary {
  const imported = entries.filter(
    ({ importId, batchId, date }) => (importId || batchId) && date.startsWith(month),
  );
  const pendingList = imported
    .filter((entry) => !isReconciled(entry))
    .sort((a, b) => compare(b.date, a.date));
  const pending = pendingList.length;
  return { total: imported.length, reconciled: imported.length - pending, pending, pendingList };
}

/** Whether an entry says what it was for: by what it settled, or by its category. */
export const isReconciled = ({ matchRef, type, category }: FinTransaction): boolean =>
  !!matchRef || type === 'transferencia' || saysWhat(category);

/** Whether a category says what the money was for. */
export const saysWhat = (category?: string | null): boolean => !UNSAID.has(category || OTHERS);

const UNSAID = new Set([OTHERS, 'Pix recebido', 'Pix enviado']);

/** What bank and card machine kept in a month, in reais. */
export const feesPaid = (entries: readonly FinTransaction[], month: Month): number =>
  sum(
    entries
      .filter(({ type, category, date }) => type === 'despesa' && date.startsWith(month) && isFee(category))
      .map(({ amount }) => amount),
  );

const isFee = (category?: string | null): boolean =>
  category === 'Tarifas bancárias' || category === 'Taxas da maquininha';
