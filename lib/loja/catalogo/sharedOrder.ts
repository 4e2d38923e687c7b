import type { Client } from '@/lib/data/records';
import { personIn } from '@/lib/fala/person';
import { wordsOf } from '@/lib/fala/sentence';
import { norm } from '@/lib/fala/words/norm';
import { parseMoney, roundCents } from '@/lib/format/money';

import { addItem, lineOf } from '../cartLines';
import type { Comanda } from '../comandas';
import type { Product, SaleItem } from '../records';
import { SERVICE_PREFIX } from '../sales';

/** What a client ordered, as a tab for the counter. */
export type SharedOrder = Pick<Comanda, 'label' | 'clientId' | 'items'>;

const MARK = /Quero fazer este pedido pelo catálogo:/i;
const NAME = /Aqui é (.+?)\. Quero/i;
const LINE = /^•\s*([1-9]\d{0,3}) × (.+?) — R\$\s*([\d.,]+)\s*$/gm;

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
    items: linesOf(text).reduce<SaleItem[]>(
      (items, line) => addItem(items, itemOf(line, productOf(line, products)), line.qty),
      [],
    ),
  };
}

/** What the text asks another price for than the shop, or what the shop doesn't have. */
export const otherPrices = (
  text: string,
  products: readonly Product[],
): { name: string; said: number; price?: number }[] =>
  linesOf(text).flatMap((line) => {
    const { name, price } = productOf(line, products) ?? { name: line.name };
    return price === line.price ? [] : [{ name, said: line.price, price }];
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
    [name, `${name} (${unit})`].some((one) => norm(one) === norm(said)),
  );
  return named.find((product) => product.price === price) ?? named[0];
}

/** The client can edit the text: what the shop has costs what it costs there. What it no longer has has no stock. */
const itemOf = ({ name, price }: Line, product?: Product): Omit<SaleItem, 'qty'> =>
  product ? lineOf(product) : { productId: `${SERVICE_PREFIX}${name}`, name, price, cost: 0 };
