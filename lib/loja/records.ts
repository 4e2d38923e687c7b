import type { Stamped } from '@/lib/data/records';
import type { Day, Time } from '@/lib/format/dates';
import type { Parts } from '@/lib/negocio/dinheiro/parts';

export const METHODS = ['pix', 'dinheiro', 'credito', 'debito', 'fiado'] as const;
export type Method = (typeof METHODS)[number];

export const METHOD_LABEL: Record<Method, string> = {
  pix: 'Pix',
  dinheiro: 'Dinheiro',
  credito: 'Crédito',
  debito: 'Débito',
  fiado: 'Fiado',
};

export const UNITS = ['un', 'kg', 'g', 'L', 'ml', 'cx', 'pct', 'm'] as const;
export type Unit = (typeof UNITS)[number];

/** Something that the shop sells. How much of it there is, its stock moves say: see `stockMap`. */
export interface Product extends Stamped {
  name: string;
  /** As on the package. A product without one is found by its `internalCode`. */
  barcode?: string | null;
  /** The shop's own code. */
  sku?: string | null;
  category?: string | null;
  unit: Unit;
  /** Of one unit, in reais, like the cost. */
  price: number;
  /** The average of what the stock was bought for. */
  cost: number;
  /** At this stock or below, it is time to buy; 0 for never. */
  minStock: number;
  supplierId?: string | null;
  /** As a data address. */
  photo?: string | null;
  /** No longer sold when false, but kept for the sales it is in. */
  active: boolean;
  /** Set by the backend. */
  online?: boolean;
}

/** One change of a product's stock. Moves are only added: a mistake is put right by another move. */
export interface StockMove extends Stamped {
  productId: string;
  /** In the unit of the product; below zero when it leaves the stock. */
  qty: number;
  kind: MoveKind;
  /** How much a count found. What moved before it says nothing any more: see `stockMap`. */
  counted?: number | null;
  /** What one unit cost, when known. */
  unitCost?: number | null;
  /** What caused the move: the sale, or for "consumo" the appointment. */
  saleId?: string | null;
  note?: string | null;
  date: Day;
}

export type MoveKind =
  /** Bought, or there from the start. */
  | 'entrada'
  | 'venda'
  /** What a count found more or less; `counted` says how much there was. */
  | 'ajuste'
  /** Back from a canceled sale. */
  | 'devolucao'
  /** Lost, broken or expired. */
  | 'perda'
  /** Used up by a service. */
  | 'consumo';

export const MOVE_KIND_LABEL: Record<MoveKind, string> = {
  entrada: 'Entrada',
  venda: 'Venda',
  ajuste: 'Ajuste',
  devolucao: 'Devolução',
  perda: 'Perda',
  consumo: 'Usado em atendimento',
};

export interface Sale extends Stamped {
  /** Counts up from 1. Two devices that sell before they sync give the same one. */
  number: number;
  date: Day;
  time: Time;
  items: SaleItem[];
  /** The items together; less the discount, it is the total. In reais, like all that follow. */
  subtotal: number;
  discount: number;
  total: number;
  method: Method;
  /** The money is in. False for "fiado", or a Pix still to come. */
  paid: boolean;
  /** What came in for it. */
  parts?: Parts;
  /** Notes and coins handed over, and what was given back. Only for "dinheiro". */
  received?: number | null;
  change?: number | null;
  clientId?: string | null;
  /** Who earns the commission. */
  memberId?: string | null;
  /** The cash session that was open. */
  sessionId?: string | null;
  /** For good: its goods are back in the stock, and it counts nowhere. */
  canceled: boolean;
  note?: string | null;
}

// What lies inside another record is a `type`: to TypeScript, an interface is no JSON.

/** One line of a sale, with name, price and cost as they were that day. */
export type SaleItem = {
  /** A product's id; or what was sold without stock, with a prefix: see `isStockItem`. */
  productId: string;
  name: string;
  qty: number;
  /** Of one unit, in reais, like the cost. */
  price: number;
  cost: number;
};

export interface Supplier extends Stamped {
  name: string;
  phone?: string | null;
  email?: string | null;
  /** CPF or CNPJ. */
  doc?: string | null;
  notes?: string | null;
}

/** The cash drawer from its opening to its closing. Sales point to it by their `sessionId`. */
export interface CashSession extends Stamped {
  /** Day of the opening. */
  date: Day;
  openedAt: number;
  /** Money in the drawer at the start, in reais. */
  opening: number;
  /** Money put in and taken out beside the sales. */
  moves: CashMove[];
  /** Null while it is open, like all that follow. Once closed, it stays closed. */
  closedAt: number | null;
  /** Money found in the drawer, and what should have been there. */
  counted: number | null;
  expected: number | null;
  notes?: string | null;
}

export type CashMove = {
  id: string;
  /** "sangria" takes money out of the drawer, "suprimento" puts some in. */
  kind: 'sangria' | 'suprimento';
  /** Above zero, in reais. */
  amount: number;
  note?: string;
  at: number;
};

/** Someone who works in the business and earns commissions. */
export interface TeamMember extends Stamped {
  name: string;
  phone?: string | null;
  /** Percent of what the services bring in, unless `servicePct` has another for one of them. */
  pctService: number;
  /** By the name of the service. */
  servicePct: Record<string, number>;
  /** Percent of the sales. */
  pctProduct: number;
  /** No longer in the business when false. */
  active: boolean;
  /** Clients can choose this person when they book. */
  online: boolean;
  /** What was paid of the commission of each month (AAAA-MM). */
  payouts: Record<string, Payout>;
}

/** In percent. */
export type Rates = Pick<TeamMember, 'pctService' | 'pctProduct' | 'servicePct'>;

export type Payout = {
  /** In reais, all payments of the month together. */
  amount: number;
  /** The last one. */
  at: number;
  /** By which the month was earned, where others hold since. */
  rates?: Rates;
  /** What stood here before it. */
  earlier?: Payout;
};
