import { groupBy } from '@/lib/data/groupBy';

import type { Payable } from './payableOf';

/** What one client owes of one day, or has paid on one, may come in one sum: for mother and daughter, say. */
export function paidTogether(payables: readonly Payable[]): [Payable, ...Payable[]][] {
  const all = payables.filter(({ clientId, isDeposit }) => clientId && !isDeposit);
  const days = groupBy(all, ({ clientId, isReceived, day, notedOn = day }) =>
    [clientId, isReceived, isReceived ? notedOn : day].join(' '),
  );
  return [...days.values()].filter(({ length }) => length > 1);
}
