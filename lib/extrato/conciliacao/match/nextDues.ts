import { payBill, paymentText } from '@/lib/pessoal/bills';

import { billLinks } from './billLinks';
import { linkOffers } from './linkOffers';
import type { Matching } from './matching';

/**
 * What comes each week is in a file several times. Each due date waits until the one before it has its line, or was missed:
 * who forgot to mark March still pays April.
 */
export async function linkNextDues(matching: Matching): Promise<void> {
  const { lines, context, taken } = matching;
  const last = lines.reduce((day, { row }) => (row.date > day ? row.date : day), '');
  for (let { bills } = context; bills.length > 0;) {
    bills = bills
      .filter((bill) => bill.active && (taken.has(paymentText(bill)) || bill.nextDue < last))
      .map((bill) => payBill(bill, bill.nextDue).next);
    await linkOffers(matching, [billLinks({ bills, txs: [] })]);
  }
}
