import type { Content } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { dayIn, monthOf, shiftMonth } from '@/lib/format/months';
import type { FinBill } from '@/lib/pessoal/records';

/** The fixed bills of most households, each with its category. */
export const QUICK_BILLS = {
  Aluguel: 'Moradia',
  Luz: 'Contas da casa',
  Água: 'Contas da casa',
  Internet: 'Contas da casa',
  Celular: 'Contas da casa',
  Condomínio: 'Moradia',
};

export type QuickBill = keyof typeof QUICK_BILLS;

export const QUICK_BILL_NAMES = Object.keys(QUICK_BILLS) as QuickBill[];

/** Both as typed. */
export interface BillTexts {
  amount: string;
  day: string;
}

/** The chosen bills by name. */
export type ChosenBills = Partial<Record<QuickBill, BillTexts>>;

export const NEW_BILL: BillTexts = { amount: '', day: '10' };

/** The bills to create: those with an amount that are not there yet. */
export function newBills(
  chosen: ChosenBills,
  existing: FinBill[],
  accountId: string | null,
  today: Day,
): Content<FinBill>[] {
  const known = new Set(existing.filter(({ active }) => active).map(({ name }) => name.toLowerCase()));
  return QUICK_BILL_NAMES.flatMap((name) => {
    const amount = parseMoney(chosen[name]?.amount ?? '') ?? 0;
    if (amount <= 0 || known.has(name.toLowerCase())) return [];
    return {
      name,
      amount,
      recurrence: 'mensal',
      nextDue: nextDueForDay(today, Number(chosen[name]?.day) || 10),
      category: QUICK_BILLS[name],
      accountId,
      scope: 'pessoal',
      remindDays: 2,
      active: true,
      notifiedFor: null,
      autoPay: false,
    };
  });
}

/** The next time that this day of the month comes; today counts, and a shorter month gives its last day. */
export function nextDueForDay(today: Day, day: number): Day {
  const wanted = Math.min(31, Math.max(1, Math.round(day) || 1));
  const month = monthOf(today);
  const due = dayIn(month, wanted);
  return due >= today ? due : dayIn(shiftMonth(month, 1), wanted);
}
