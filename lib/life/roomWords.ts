import { brl } from '@/lib/format/money';

import type { LifeNumbers } from './records';

/** What a sum of bills is made of. */
export const billsWord = (invoices: number): string => (invoices > 0 ? 'contas e faturas' : 'contas');

/** What is left to spend for who doesn't touch the savings; empty where that says nothing new. */
export function unsavedRoom({ perWeekUnsaved, daysLeft }: Pick<LifeNumbers, 'perWeekUnsaved' | 'daysLeft'>) {
  if (perWeekUnsaved === null) return '';
  const week = daysLeft > 7 ? ' por semana' : '';
  return `sem mexer na poupança e nos investimentos, ${brl(perWeekUnsaved)}${week}`;
}
