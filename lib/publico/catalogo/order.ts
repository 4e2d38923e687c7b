import { cut } from '@/lib/format/cut';
import { digits } from '@/lib/format/search';
import { SEND_PAGE, whatsAppNumber } from '@/lib/perfil/whatsapp';

import { cartTotal, unitOf, type CartLine } from './cart';

export interface Order {
  shop: string;
  lines: CartLine[];
  /** Writes an amount. */
  brl: (amount: number) => string;
  /** Of the client; may be empty, like the address and the note. */
  name: string;
  mode: OrderMode;
  address: string;
  note: string;
}

/** Picked up, or delivered. */
export type OrderMode = 'retirar' | 'entregar';

/** How much of what a client types goes into the message. */
export const LONGEST = { name: 40, address: 160, note: 200 };

/** The message by which a client orders. */
export function orderText({ shop, lines, brl, mode, ...typed }: Order): string {
  const part = (field: keyof typeof LONGEST) => cut(typed[field].trim(), LONGEST[field]);
  const [name, address, note] = [part('name'), part('address'), part('note')];
  const delivery = {
    retirar: 'Vou retirar',
    entregar: `Entrega${address ? `: ${address}` : ' (combinar endereço)'}`,
  };
  return [
    `Olá, ${shop}! ${name && `Aqui é ${name}. `}Quero fazer este pedido pelo catálogo:`,
    ...lines.map(({ p, qty, total }) => {
      const unit = unitOf(p);
      return `• ${qty} × ${p.name}${unit && ` (${unit})`} — ${brl(total)}`;
    }),
    `Total: ${brl(cartTotal(lines))}`,
    delivery[mode],
    ...(note ? [`Obs.: ${note}`] : []),
  ].join('\n');
}

/** Opens WhatsApp with the order. Less than a whole number is left as it is: no country code makes it one. */
export function waOrderLink(phone: string, message: string): string {
  const written = digits(phone);
  const number = written.length < 10 ? written : whatsAppNumber(phone);
  return `${SEND_PAGE}?phone=${number}&text=${encodeURIComponent(message)}`;
}

export const catalogLink = (base: string, slug: string): string =>
  `${base.replace(/\/$/, '')}/catalogo/${slug}`;
