import type { Content } from '@/lib/data/records';
import type { Day, Time } from '@/lib/format/dates';

import { cartTotals, changeFor } from './cart';
import type { Method, Sale, SaleItem, StockMove } from './records';

/** A sale as the counter gives it. */
export interface SaleRequest {
  items: SaleItem[];
  discount: number;
  method: Method;
  /** In cash, when it is not exactly the total. */
  received?: number | null;
  clientId?: string | null;
  /** The others whose visits this client pays. */
  alsoFor?: string[];
  memberId?: string | null;
  /** All but "fiado" is paid at once, unless it says otherwise here. */
  paid?: boolean;
  note?: string | null;
  /** Absent for today. */
  date?: Day;
}

export function newSale(
  { items, discount, method, received, paid, ...request }: SaleRequest,
  counter: { number: number; date: Day; time: Time; sessionId: string | null },
): Content<Sale> {
  const totals = cartTotals(items, discount);
  const cash = method === 'dinheiro' ? (received ?? totals.total) : null;
  return {
    ...counter,
    items,
    subtotal: totals.subtotal,
    discount: totals.discount,
    total: totals.total,
    method,
    paid: paid ?? method !== 'fiado',
    received: cash,
    change: cash === null ? null : changeFor(totals.total, cash),
    clientId: request.clientId ?? null,
    memberId: request.memberId ?? null,
    canceled: false,
    note: request.note ?? null,
  };
}

/** Those whose money is still to come, a Pix that nobody has seen arrive among them. */
export const openSales = <Sold extends Pick<Sale, 'canceled' | 'paid'>>(sales: readonly Sold[]): Sold[] =>
  sales.filter(({ canceled, paid }) => !canceled && !paid);

/** Of several that came at once, from a file or as examples, the last one comes first too, on each device. */
export const newestSales = (sales: readonly Sale[]): Sale[] =>
  [...sales].sort((a, b) => b.createdAt - a.createdAt || b.number - a.number);

export const nextSaleNumber = (sales: readonly Sale[]): number =>
  sales.reduce((highest, { number }) => Math.max(highest, number), 0) + 1;

/** Before the id of a service that is charged at the counter. */
export const SERVICE_PREFIX = 'servico:';
/** Before the key of a card machine's provider, for sales that come from its report. */
const CARD_MACHINE_PREFIX = 'maquininha:';

/** Whether it came from the report of a card machine. */
export const isOfMachine = ({ items }: Pick<Sale, 'items'>): boolean =>
  items.some(({ productId }) => productId.startsWith(CARD_MACHINE_PREFIX));

/** Whether a line with this `productId` is about a product, and not about something that no shelf holds. */
export const isStockItem = (productId: string): boolean =>
  productId !== '' && !productId.startsWith(SERVICE_PREFIX) && !productId.startsWith(CARD_MACHINE_PREFIX);

/** The lines of products: not services, amounts without a name, or what a card machine reports. */
export const goodsOf = (sales: readonly Pick<Sale, 'items'>[]): SaleItem[] =>
  sales.flatMap(({ items }) => items).filter(({ productId }) => isStockItem(productId));

/** What a sale takes out of the stock, or its cancelling brings back. */
export function saleMoves(
  sale: Pick<Sale, 'id' | 'date' | 'items'>,
  kind: 'venda' | 'devolucao' = 'venda',
): Content<StockMove>[] {
  return goodsOf([sale]).map(({ productId, qty, cost }) => ({
    productId,
    qty: kind === 'venda' ? -qty : qty,
    kind,
    unitCost: cost,
    saleId: sale.id,
    date: sale.date,
  }));
}
