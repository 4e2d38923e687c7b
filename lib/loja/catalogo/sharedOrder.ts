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
const LINE = /^•\s*(\d+) × (.+?) — R\$\s*([\d.,]+)$/gm;

/** Whether a shared text is the message by which a client orders from the catalogue: see `orderText`. */
export const isOrder = (shared: string): boolean => MARK.test(shared) && linesOf(shared).length > 0;

export function sharedOrder(
  text: string,
  products: readonly Product[],
  clients: readonly Client[],
): SharedOrder {
  const items = linesOf(text).map(([, count, name = '', total = '']) =>
    itemOf(Number(count), name, parseMoney(total) ?? 0, products),
  );
  const name = NAME.exec(text)?.[1]?.trim() ?? '';
  const found = personIn(wordsOf(name), { clients });
  const [client, another] = found?.isNear ? [] : (found?.value ?? []);
  return {
    label: name ? `Pedido de ${name}` : 'Pedido do catálogo',
    clientId: client && !another ? client.id : null,
    items,
  };
}

/** Amounts are written with a blank that doesn't break. */
const linesOf = (text: string): RegExpExecArray[] => [...text.replace(/\u00a0/g, ' ').matchAll(LINE)];

/** At the price that the client has seen. What is no longer among the products has no stock. */
function itemOf(qty: number, said: string, total: number, products: readonly Product[]): SaleItem {
  const price = roundCents(total / qty);
  const isSaid = ({ name, unit }: Product) =>
    [name, `${name} (${unit})`].some((one) => fold(one.trim()) === fold(said));
  const product = products.find(isSaid);
  return product
    ? { ...lineOf(product), qty, price }
    : { productId: `${SERVICE_PREFIX}${said}`, name: said, qty, price, cost: 0 };
}
