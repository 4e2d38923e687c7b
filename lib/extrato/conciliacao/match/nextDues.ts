import { payBill, paymentText } from '@/lib/pessoal/bills';

import { billLinks } from './billLinks';
import { linkOffers } from './linkOffers';
import type { Matching } from './matching';

/** What comes each week is in a file several times. Each due date waits until the one before it has its line. */
export async function linkNextDues(matching: Matching): Promise<void> {
  const { context, taken } = matching;
  for (let { bills } = context; bills.length > 0;) {
    bills = bills
      .filter((bill) => bill.active && taken.has(paymentText(bill)))
      .map((bill) => payBill(bill, bill.nextDue).next);
    await linkOffers(matching, [billLinks({ bills, txs: [] })]);
  }
}
