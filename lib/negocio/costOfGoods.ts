import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';

/** What the goods sold in a month had cost. They are gone with the sale, whether it is paid or not. */
export const costOfGoods = (sales: readonly Sale[], month: Month): number =>
  sum(
    sales
      .filter(({ date, canceled }) => date.startsWith(month) && !canceled)
      .flatMap(({ items }) => items.map(({ qty, cost }) => qty * cost)),
  );
