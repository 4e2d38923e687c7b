import { addDays, type Day } from '@/lib/format/dates';
import { addMonths, monthOf } from '@/lib/format/months';
import { hasWords } from '@/lib/pessoal/automacoes/hasWords';
import { paymentText } from '@/lib/pessoal/bills';
import { DAS } from '@/lib/pessoal/categories';
import { isCardPayment } from '@/lib/pessoal/entries';
import { isDasBill, paidAs } from '@/lib/pessoal/mei/tax';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';
import { suppliersOf } from '@/lib/pessoal/suppliers';

import { norm } from '../leitura/text';

import { centsOf, dayNumber } from './amountIndex';
import type { Finder, Target } from './finder';
import type { ImportContext } from './records';
import { withoutTheirBank } from './theirBank';
import { isRounded } from './typedRoughly';

/**
 * Bills that are due about then, and payments of bills that were noted before their line came. One whose name or supplier is
 * in the description may come to another amount this time.
 */
export function billLinks({ bills, existing }: Pick<ImportContext, 'bills' | 'existing'>): Finder {
  const names = new Map(bills.map((bill) => [bill.id, bill]));
  const due = [
    ...bills
      .filter(({ active }) => active)
      .map((bill) => ({
        ...expected(bill, [bill.nextDue], bill.amount, billTarget(bill)),
        mayDiffer: true,
        isNoted: false,
      })),
    ...existing.flatMap((entry) => {
      if (entry.importId || !entry.paid || entry.type !== 'despesa') return [];
      const bill = names.get(entry.billId ?? '');
      const name =
        bill?.name ?? (entry.category === DAS ? DAS : isCardPayment(entry) ? entry.description : null);
      if (!name) return [];
      const due = expected(
        { name, category: entry.category },
        [entry.date, ...(bill ? [dueBefore(bill, entry.date)] : [])],
        entry.amount,
        paidTarget(name, entry),
      );
      // Noted at the usual amount, nobody has looked at the bill. The tax grows when it is late.
      return {
        ...due,
        mayDiffer: due.isDas || !!bill?.autoPay || entry.amount === bill?.amount,
        isNoted: true,
      };
    }),
  ];

  return ({ row, type, tag, category }, offer) => {
    if (row.amount > 0) return;
    const day = dayNumber(row.date);
    const isDas = tag === 'das';
    const daysTo = (days: readonly number[]) => Math.min(...days.map((about) => Math.abs(day - about)));
    // The monthly tax is that of its month, however long before the bank it was noted.
    const near = due.filter(
      (bill) => daysTo(bill.days) <= 10 || (isDas && bill.isDas && bill.month === monthOf(row.date)),
    );
    if (near.length === 0) return;
    const text = norm(withoutTheirBank(row.description));
    const isPurchase = /\bcompra\b/.test(text);
    for (const { words, suppliers, cents, target, mayDiffer, isNoted, ...bill } of near) {
      const days = daysTo(bill.days);
      const difference = Math.abs(centsOf(-row.amount) - cents);
      const isSame = difference <= 1 || (isNoted && days <= 1 && isRounded(cents / 100, -row.amount));
      const isNamed =
        words.some((word) => hasWords(text, word)) ||
        (isDas && bill.isDas) ||
        // A shop may be called "Light".
        (!isPurchase && suppliers.some((supplier) => supplier.test(text)));
      // What is put into savings, or eaten, pays no bill that only happens to be as high.
      const isMeant = isNamed
        ? isSame || (mayDiffer && difference / Math.max(100, cents) <= 0.5)
        : isSame && days <= 5 && type !== 'transferencia' && !EVERYDAY.has(category);
      if (!isMeant) continue;
      const sign = isNamed ? 'bill, by its name' : 'bill, by its amount';
      offer(target, { sign, days, cents: difference });
    }
  };
}

const EVERYDAY: ReadonlySet<string> = new Set([
  'Mercado',
  'Alimentação',
  'Combustível',
  'Transporte',
  'Lazer',
]);

const expected = (
  bill: Pick<FinBill, 'name' | 'category'>,
  days: readonly [Day, ...Day[]],
  amount: number,
  target: Target,
) => ({
  isDas: isDasBill(bill),
  month: monthOf(days[0]),
  /** About which it is paid. */
  days: days.map(dayNumber),
  cents: centsOf(amount),
  // "Conta de luz" is not every "pagamento de conta".
  words: norm(bill.name)
    .split(/[^a-z0-9]+/)
    .filter((word) => word.length >= 4 && word !== 'conta'),
  suppliers: suppliersOf(norm(bill.name)),
  target,
});

/** The latest due date that was paid by a day: a rent may be noted a week after it left the bank. */
function dueBefore({ recurrence, nextDue }: FinBill, paidOn: Day): Day {
  if (recurrence === 'unica') return nextDue;
  const before = (day: Day) =>
    recurrence === 'semanal' ? addDays(day, -7) : addMonths(day, recurrence === 'anual' ? -12 : -1);
  let due = before(nextDue);
  while (before(due) >= paidOn) due = before(due);
  return due;
}

const billTarget = (bill: FinBill): Target => ({
  kind: 'bill',
  ids: [bill.id],
  slots: [paymentText(bill)],
  label: () => `Conta: ${bill.name}`,
  becomes: { ...(paidAs(bill) && { category: paidAs(bill)! }), scope: bill.scope },
});

const paidTarget = (name: string, { id, category, scope }: FinTransaction): Target => ({
  kind: 'paid',
  ids: [id],
  label: () => `Conta: ${name} · já paga`,
  becomes: { ...(category && { category }), scope },
});
