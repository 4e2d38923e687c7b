import { groupBy } from '@/lib/data/groupBy';

import type { Payable } from './payableOf';

export type Together = readonly [Payable, ...Payable[]];

/** What one client owes of one day, or has paid on one, may come in one sum: for mother and daughter, say. */
export function paidTogether(payables: readonly Payable[]): Together[] {
  const all = payables.filter(({ clientId, isDeposit }) => clientId && !isDeposit);
  const days = groupBy(all, ({ clientId, isReceived, day, notedOn = day }) =>
    [clientId, isReceived, notedOn].join(' '),
  );
  return [...days.values()].filter(({ length }) => length > 1);
}
