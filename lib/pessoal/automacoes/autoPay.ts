import type { Content } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

import { payBill } from '../bills';
import { owedBy } from '../contas/payment';
import type { FinBill, FinTransaction } from '../records';

interface AutoPayments {
  /** With what others owe of them. */
  txs: (Content<FinTransaction> & { id: string })[];
  /** The bills after these payments. */
  updated: FinBill[];
}

/** Due dates of one bill that are paid at once; what is left waits for the next time. */
const MOST = 12;

/** The payments of all due dates that have come, of the bills that pay themselves. */
export function autoPayDue(bills: FinBill[], today: Day): AutoPayments {
  const due: AutoPayments = { txs: [], updated: [] };
  for (const bill of bills) {
    let next = bill;
    for (let paid = 0; paid < MOST && next.active && next.autoPay && next.nextDue <= today; paid += 1) {
      const payment = payBill(next, next.nextDue);
      due.txs.push(payment.tx, ...owedBy(payment.tx, next));
      next = payment.next;
    }
    if (next !== bill) due.updated.push(next);
  }
  return due;
}
