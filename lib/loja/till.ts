import { uid } from '@/lib/data/ids';
import { fieldsOf, listOf, readJson } from '@/lib/format/json';
import { amountError, parseMoney, UNREAD } from '@/lib/format/money';

import { cartTotals } from './cart';
import { takeOne } from './cartLines';
import { parkComanda, takeComanda, type Comanda } from './comandas';
import type { Method, SaleItem } from './records';
import type { SaleRequest } from './sales';

/** What lies at the counter. All of it is kept on the device, so that a reload in the midst of a sale loses nothing. */
export interface Till {
  /**
   * The parked tabs, the one parked last first. The one that is in the cart stays among them until it is sold, parked
   * again or cleared.
   */
  comandas: Comanda[];
  cart: Cart;
}

export interface Cart {
  /** Counts the carts: what was typed to find products goes with the cart that they were for. */
  round: number;
  items: SaleItem[];
  /** As typed, like what was received. */
  discount: string;
  received: string;
  method: Method;
  /** Who earns the commission. */
  memberId: string | null;
  /** Whether a client is asked for; "fiado" always asks. */
  linksClient: boolean;
  /** Empty for none. */
  clientId: string;
  /** The others whose visits this client pays. */
  alsoFor: string[];
  /** The parked tab that it is, and the name typed for it. */
  comandaId: string | null;
  name: string;
}

const EMPTY: Cart = {
  round: 0,
  items: [],
  discount: '',
  received: '',
  method: 'pix',
  memberId: null,
  linksClient: false,
  clientId: '',
  alsoFor: [],
  comandaId: null,
  name: '',
};

/** The tabs to choose from. */
export const waitingTabs = ({ comandas, cart }: Till): Comanda[] =>
  takeComanda(comandas, cart.comandaId).rest;

export const asksClient = ({ linksClient, method }: Cart): boolean => linksClient || method === 'fiado';

/** Who buys; null for somebody who isn't asked for. */
export const clientOf = (cart: Cart): string | null => (asksClient(cart) && cart.clientId) || null;

/** Who was picked for "fiado" stays when it is paid at once after all. */
export const picked = (clientId: string): Partial<Cart> =>
  clientId ? { clientId, alsoFor: [], linksClient: true } : { clientId, alsoFor: [] };

export const totalsOf = ({ items, discount }: Cart) => cartTotals(items, parseMoney(discount) ?? 0);

/** What the client handed over; null when nothing was typed, or no amount. */
export const receivedOf = ({ received }: Cart): number | null => parseMoney(received);

/** What is sold, or why it can't be yet. Only a Pix may still be on its way. */
export function saleOf(cart: Cart, isPaid: boolean): SaleRequest | { refused: string } {
  const { items, method, memberId, alsoFor } = cart;
  if (amountError(cart.discount)) return { refused: `Desconto: ${UNREAD}` };
  const { discount, total } = totalsOf(cart);
  const received = method === 'dinheiro' && cart.received.trim() ? receivedOf(cart) : undefined;
  if (received === null || (received ?? total) < total)
    return { refused: 'Valor recebido menor que o total.' };
  const paid = method === 'pix' ? isPaid : method !== 'fiado';
  return { items, discount, method, received, clientId: clientOf(cart), alsoFor, memberId, paid };
}

/** After a sale, or when the cart is cleared. Method and seller stay for the next one. */
export function emptied(till: Till): Till {
  const { method, memberId, round } = till.cart;
  return { comandas: waitingTabs(till), cart: { ...EMPTY, method, memberId, round: round + 1 } };
}

export const nextTabName = (till: Till): string => `Comanda ${waitingTabs(till).length + 1}`;

/** What the cart will be called among the tabs. */
export const tabName = (till: Till): string =>
  till.cart.name.trim() ||
  takeComanda(till.comandas, till.cart.comandaId).comanda?.label ||
  nextTabName(till);

/** Sets the cart aside. One without anything in it, as after a second tap, makes no tab. */
export function parked(till: Till): Till {
  const { comandas, cart } = till;
  if (cart.items.length === 0 && !cart.comandaId) return till;
  const { items, discount, memberId } = cart;
  const id = cart.comandaId ?? uid();
  const tab = { id, label: tabName(till), clientId: clientOf(cart), memberId, discount, items };
  return { comandas: parkComanda(comandas, tab), cart: emptied(till).cart };
}

/** One piece less. With the last one the cart is over; a tab goes back to the others, under its name. */
export function lessOf(till: Till, productId: string): Till {
  const items = takeOne(till.cart.items, productId);
  if (items.length > 0) return { ...till, cart: { ...till.cart, items } };
  return setAside({ ...till, cart: { ...till.cart, items, discount: '' } });
}

/** Makes room for another customer. */
const setAside = (till: Till): Till => (till.cart.comandaId ? parked(till) : emptied(till));

/** Takes a clearing back. When something else is in the cart by now, what was cleared waits among the tabs. */
export const restored = (till: Till, before: Till): Till =>
  till.cart.items.length === 0 ? before : { ...parked(before), cart: till.cart };

/** Takes a parked tab into the cart, which has to be empty. */
export function takenUp(till: Till, id: string): Till {
  const { comandas, cart } = setAside(till);
  const { comanda } = takeComanda(comandas, id);
  if (!comanda) return till;
  const { items, discount, memberId, clientId, label } = comanda;
  return {
    comandas,
    cart: {
      ...cart,
      items,
      discount,
      memberId,
      linksClient: clientId !== null,
      clientId: clientId ?? '',
      comandaId: id,
      name: label,
    },
  };
}

const TABS = 'comandas';
const CART = 'carrinho';

export const tillEntries = ({ comandas, cart }: Till): Record<string, string> => ({
  [TABS]: JSON.stringify(comandas),
  [CART]: JSON.stringify(cart),
});

export function readTill(get: (key: string) => string | null): Till {
  const cart = fieldsOf(readJson(get(CART))) as Partial<Cart>;
  return {
    comandas: listOf(readJson(get(TABS))) as Comanda[],
    cart: Array.isArray(cart.items) ? { ...EMPTY, ...cart } : EMPTY,
  };
}
