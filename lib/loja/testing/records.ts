/*
 * Builds whole records for tests out of defaults. The given fields are spread last, so they win
 * over the defaults and over what `stamped` sets.
 */
import { stamped } from '@/lib/data/testing/stamped';

import type { CashSession, Product, Sale, SaleItem, TeamMember } from '../records';

// Records for tests, which name only the fields that they are about.

export const product = (fields: Partial<Product> = {}): Product => ({
  ...stamped('p'),
  name: 'Xampu',
  unit: 'un',
  price: 10,
  cost: 5,
  minStock: 0,
  active: true,
  ...fields,
});

/**
 * Has the 'p', price and cost of the default product, so that the two fit together without further
 * fields.
 */
export const item = (fields: Partial<SaleItem> = {}): SaleItem => ({
  productId: 'p',
  name: 'Xampu',
  qty: 1,
  price: 10,
  cost: 5,
  ...fields,
});

/**
 * The amounts are not worked out from the items: a test that gives items and looks at the total
 * has to set both.
 */
export const sale = (fields: Partial<Sale> = {}): Sale => ({
  ...stamped('s'),
  number: 1,
  date: '2027-03-05',
  time: '09:05',
  items: [],
  subtotal: 0,
  discount: 0,
  total: 0,
  method: 'dinheiro',
  paid: true,
  canceled: false,
  ...fields,
});

/**
 * Still open, as `closedAt` is null.
 */
export const session = (fields: Partial<CashSession> = {}): CashSession => ({
  ...stamped('c'),
  date: '2027-03-05',
  openedAt: 1,
  opening: 0,
  moves: [],
  closedAt: null,
  counted: null,
  expected: null,
  ...fields,
});

/**
 * Both percentages start at 0, so a test about shares must set its own.
 */
export const member = (fields: Partial<TeamMember> = {}): TeamMember => ({
  ...stamped('m'),
  name: 'Bia',
  pctService: 0,
  servicePct: {},
  pctProduct: 0,
  active: true,
  online: false,
  payouts: {},
  ...fields,
});
