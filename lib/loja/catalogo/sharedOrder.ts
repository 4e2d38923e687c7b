import type { Client } from '@/lib/data/records';
import { personIn } from '@/lib/fala/person';
import { wordsOf } from '@/lib/fala/sentence';
import { parseMoney, roundCents } from '@/lib/format/money';
import { fold } from '@/lib/format/search';

import { lineOf } from '../cartLines';
import type { Comanda } from '../comandas';
import type { Product, SaleItem } from '../records';
import { SERVICE_PREFIX } from '../sales';

/** What a client ordered, as a tab for the counter. */
export type SharedOrder = Pick<Comanda, 'label' | 'clientId' | 'items'>;

const MARK = /Quero fazer este pedido pelo catálogo:/i;
const NAME = /Aqui é (.+?)\. Quero/i;
const LINE = /^•\s*([1-9]\d?) × (.+?) — R\$\s*([\d.,]+)$/gm;

/** Whether a shared text is the message by which a client orders from the catalogue: see `orderText`. */
export const isOrder = (shared: string): boolean => MARK.test(shared) && linesOf(shared).length > 0;

export function sharedOrder(
  text: string,
  products: readonly Product[],
  clients: readonly Client[],
): SharedOrder {
  const name = NAME.exec(text)?.[1]?.trim() ?? '';
  const found = personIn(wordsOf(name), { clients });
  const [client, another] = found?.isNear ? [] : (found?.value ?? []);
  return {
    label: name ? `Pedido de ${name}` : 'Pedido do catálogo',
    clientId: client && !another ? client.id : null,
    items: linesOf(text).map((line) => itemOf(line, productOf(line, products))),
  };
}

/** The products for which the text says another price than the shop. */
export const otherPrices = (
  text: string,
  products: readonly Product[],
): { product: Product; said: number }[] =>
  linesOf(text).flatMap((line) => {
    const product = productOf(line, products);
    return product && product.price !== line.price ? [{ product, said: line.price }] : [];
  });

interface Line {
  qty: number;
  name: string;
  /** Of one. */
  price: number;
}

/** Amounts are written with a blank that doesn't break. */
const linesOf = (text: string): Line[] =>
  [...text.replace(/\u00a0/g, ' ').matchAll(LINE)].map(([, count, name = '', total = '']) => {
    const qty = Number(count);
    return { qty, name, price: roundCents((parseMoney(total) ?? 0) / qty) };
  });

/** Of two with one name, the one at that price. */
function productOf({ name: said, price }: Line, products: readonly Product[]): Product | undefined {
  const named = products.filter(({ name, unit }) =>
    [name, `${name} (${unit})`].some((one) => fold(one.trim()) === fold(said)),
  );
  return named.find((product) => product.price === price) ?? named[0];
}

/** The client can edit the text: what the shop has costs what it costs there. What it no longer has has no stock. */
const itemOf = ({ qty, name, price }: Line, product?: Product): SaleItem =>
  product
    ? { ...lineOf(product), qty }
    : { productId: `${SERVICE_PREFIX}${name}`, name, qty, price, cost: 0 };
