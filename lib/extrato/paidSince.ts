import { groupBy } from '@/lib/data/groupBy';
import type { Day } from '@/lib/format/dates';
import type { Sale } from '@/lib/loja/records';

/** In milliseconds. */
const AT_ONCE = 30 * 60_000;

const priceOf = ({ method, total }: Sale): string => `${method} ${total}`;

/**
 * Since when the money of a sale may be there. Who exchanges a blouse for another size cancels its sale and sells the other
 * one: nobody pays again, and the bank or the card machine shows the day of the first.
 */
export function paidSince(sales: readonly Sale[]): (sale: Sale) => Day {
  const canceled = groupBy(
    sales.filter((sale) => sale.canceled),
    priceOf,
  );
  return (sale) => {
    const isExchanged = ({ updatedAt }: Sale) =>
      sale.createdAt >= updatedAt && sale.createdAt - updatedAt < AT_ONCE;
    return canceled.get(priceOf(sale))?.find(isExchanged)?.date ?? sale.date;
  };
}
