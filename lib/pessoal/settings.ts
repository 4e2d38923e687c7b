import { liveOf } from '@/lib/data/documents/single';

import { isDas } from './entries';
import { isDasBill } from './mei/tax';
import type { FinBill, FinSettings, FinTransaction } from './records';

/** For someone who has not set anything. */
export const DEFAULT_SETTINGS: FinSettings = {
  id: '',
  createdAt: 0,
  updatedAt: 0,
  meiEnabled: null,
  dasValue: 86.05,
  dasDay: 20,
  meiLimit: 81_000,
  prolaborePct: 50,
  reservePct: 20,
};

/** Only a MEI pays that tax, or keeps it as a bill: nobody has to say so as well. */
export const paysDas = (txs: readonly FinTransaction[], bills: readonly FinBill[]): boolean =>
  txs.some(isDas) || bills.some(isDasBill);

export function liveSettings(documents: readonly FinSettings[], isMei = false): FinSettings {
  const live = liveOf(documents, DEFAULT_SETTINGS);
  return { ...live, meiEnabled: live.meiEnabled ?? (isMei || null) };
}
