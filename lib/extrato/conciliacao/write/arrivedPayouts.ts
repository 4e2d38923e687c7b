import type { Change } from '@/lib/data/allRecords';
import { groupBy } from '@/lib/data/groupBy';
import { sum } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { someOf } from '@/lib/negocio/receber/waysToPay';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { CardSale } from '../../records';
import { providerName } from '../../vendas/providers';
import { dayNumber, indexByAmount } from '../match/amountIndex';
import { PAID_OUT } from '../match/payoutLinks';

type Sold = Pick<CardSale, 'id' | 'net' | 'installments' | 'payoutDate'>;
type Payout = [entry: FinTransaction, sales: readonly Sold[]];

const CATEGORY = 'Vendas (maquininha)';

/** Of more sales of a day nobody could tell which were paid out together. */
const MOST = 10;

/** What the entry of a payout says once its sales are known. */
const payoutFields = (provider: string | null | undefined, sales: number) =>
  ({
    matchRef: `payout:${sales}`,
    category: CATEGORY,
    scope: 'negocio',
    note: `Repasse ${providerName(provider)}: ${counted(sales, 'venda')}`,
  }) satisfies Partial<FinTransaction>;

/**
 * The entries of a statement in which sales were paid out, by the id of each sale. Those of a day come together, a credit
 * sale of last month's report with a debit sale of this one; else each brand of cards, or each sale, by itself.
 */
export function arrivedPayouts(
  cardSales: readonly Sold[],
  waiting: readonly Sold[],
  txs: readonly FinTransaction[],
  provider: string,
): Map<string, Change<FinTransaction>> {
  const near = indexByAmount(
    txs.filter(
      ({ type, importId, matchRef }) =>
        type === 'receita' && importId && (!matchRef || matchRef === 'payout:0'),
    ),
    ({ amount }) => amount,
    ({ date }) => date,
  );
  const taken = new Set<FinTransaction>();
  const found = new Map<string, Change<FinTransaction>>();

  const entryOf = (sales: readonly Sold[], isPart = false): FinTransaction | undefined => {
    const [day, days] = [dayNumber(sales[0]!.payoutDate), isPart ? 0 : 3];
    return PAID_OUT.flatMap((amountOf) => near(sum(sales.map(amountOf)), day - days, day + days)).find(
      // A client's Pix may be as high as some of the sales.
      ({ item }) => !taken.has(item) && (!isPart || item.category === CATEGORY),
    )?.item;
  };
  const link = (entry: FinTransaction | undefined, sales: readonly Sold[]): boolean => {
    if (!entry) return false;
    taken.add(entry);
    const change = { before: entry, after: { ...entry, ...payoutFields(provider, sales.length) } };
    for (const { id } of sales) found.set(id, change);
    return true;
  };
  /** Only if nothing is left of them: some of ten come to the sum of another machine by chance. */
  const inParts = ([first, ...others]: readonly Sold[]): Payout[] | undefined => {
    if (!first) return [];
    const tried = new Set<string>();
    for (const some of someOf(others)) {
      const part = [first, ...some];
      const amounts = part.map(({ net }) => net).join();
      const entry = tried.has(amounts) ? undefined : entryOf(part, true);
      tried.add(amounts);
      if (!entry) continue;
      taken.add(entry);
      const rest = inParts(others.filter((sale) => !some.includes(sale)));
      if (rest) return [[entry, part], ...rest];
      taken.delete(entry);
    }
    return undefined;
  };

  const before = groupBy(waiting, ({ payoutDate }) => payoutDate);
  const apart = [...groupBy(cardSales, ({ payoutDate }) => payoutDate)].flatMap(([date, sales]) => {
    const all = [...(before.get(date) ?? []), ...sales];
    return link(entryOf(all), all) || link(entryOf(sales), sales) ? [] : [sales];
  });
  for (const sales of apart) {
    const parts = sales.length <= MOST ? inParts(sales) : undefined;
    for (const [entry, some] of parts ?? []) link(entry, some);
    if (!parts) for (const sale of sales) link(entryOf([sale], true), [sale]);
  }
  return found;
}
