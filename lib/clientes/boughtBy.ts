import { compare } from '@/lib/format/compare';
import type { Sale } from '@/lib/loja/records';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';

/** A client's sales in the shop: first those with something to pay, and the newest before the others. */
export const boughtBy = ({ sales }: Pick<MoneyRecords, 'sales'>, client: string): Sale[] =>
  sales
    .filter(({ clientId, canceled }) => clientId === client && !canceled)
    .sort((a, b) => isOwed(b) - isOwed(a) || compare(b.date + b.time, a.date + a.time));

const isOwed = (sale: Sale): number => Number(soldMoney(sale).due > 0);
