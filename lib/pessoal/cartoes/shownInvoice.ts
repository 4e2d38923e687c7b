import type { Month } from '@/lib/format/months';

import type { CardInvoice } from '../invoices';

/** The invoice that was chosen, else the one to look at first: the oldest that waits to be paid, or today's. */
export function shownInvoice(invoices: CardInvoice[], chosen: Month | null): CardInvoice | undefined {
  const key =
    chosen ??
    (
      invoices.find(({ status, total }) => status !== 'paga' && total > 0) ??
      invoices.find(({ status }) => status === 'aberta')
    )?.key;
  return invoices.find((invoice) => invoice.key === key) ?? invoices.at(-1);
}
