import type { Change } from '@/lib/data/allRecords';
import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { payBill } from '@/lib/pessoal/bills';
import { daysBetween } from '@/lib/pessoal/days';
import { isDasBill } from '@/lib/pessoal/mei/tax';
import type { FinBill } from '@/lib/pessoal/records';

import type { PreviewLine } from '../records';

/**
 * What lines change in the bills that they pay, by the places of the lines. The oldest pays first: a cleaner's bill may come
 * four times in one file. One that has moved on was paid since the preview.
 */
export function duesPaid(
  lines: readonly PreviewLine[],
  bills: readonly FinBill[],
): ReadonlyMap<number, Change<FinBill>> {
  const now = new Map(bills.map((bill) => [bill.id, bill]));
  const paid = new Map<number, Change<FinBill>>();
  const paying = lines.filter(({ match }) => match?.kind === 'bill');
  for (const { i, row, match } of paying.sort((a, b) => compare(a.row.date, b.row.date))) {
    const before = now.get(match!.ids[0]!);
    if (!before?.active || (daysBetween(row.date, before.nextDue) > 10 && !isTaxOf(before, row.date)))
      continue;
    const after = payBill(before, row.date).next;
    now.set(after.id, after);
    paid.set(i, { before, after });
  }
  return paid;
}

/** The monthly tax is that of its month, however long before its day it is paid. */
const isTaxOf = (bill: FinBill, paidOn: Day): boolean =>
  isDasBill(bill) && monthOf(bill.nextDue) === monthOf(paidOn);
