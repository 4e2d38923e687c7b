/*
 * Describes for each kind of shop record its key, its table and the fields it has there.
 * `lojaOperations` works on stores opened from these descriptions. Some kinds also carry a
 * `shape`, which names fields that belong together or hold amounts by key.
 */
import { kindOf } from '@/lib/data/documents/kindOf';
import { paidSold, partsOfSold } from '@/lib/negocio/dinheiro/partsAlong';

import type { CashSession, Product, Sale, StockMove, Supplier, TeamMember } from './records';

// Where each kind of record lies in the backend.

export const PRODUCTS = kindOf<Product>()({
  key: 'loja_products',
  table: 'products',
  fields: [
    'name',
    'barcode',
    'sku',
    'category',
    'unit',
    'price',
    'cost',
    'minStock',
    'supplierId',
    'photo',
    'active',
  ],
  readOnly: ['online'],
  defaults: { online: false },
});

/**
 * Has no `shape`, since moves are only added and a mistake is put right by another move.
 */
export const MOVES = kindOf<StockMove>()({
  key: 'loja_moves',
  table: 'stock_moves',
  fields: ['productId', 'qty', 'kind', 'counted', 'unitCost', 'saleId', 'note', 'date'],
});

/**
 * Total follows from items and discount, and change from what was received, so values taken from
 * two versions of a sale would not add up.
 */
export const SALES = kindOf<Sale>()({
  key: 'loja_sales',
  table: 'sales',
  fields: [
    'number',
    'date',
    'time',
    'items',
    'subtotal',
    'discount',
    'total',
    'method',
    'paid',
    'parts',
    'received',
    'change',
    'clientId',
    'memberId',
    'sessionId',
    'canceled',
    'note',
  ],
  shape: {
    groups: [
      ['items', 'subtotal', 'discount', 'total'],
      ['method', 'paid', 'received', 'change'],
    ],
    largest: { parts: 'amount' },
  },
  defaults: { parts: null },
  alongWith: partsOfSold(({ total }) => total),
  decided: paidSold(({ total }) => total),
});

export const SUPPLIERS = kindOf<Supplier>()({
  key: 'loja_suppliers',
  table: 'suppliers',
  fields: ['name', 'phone', 'email', 'doc', 'notes'],
});

/**
 * `moves` stays outside the group: money taken out on one phone must survive a closing on another.
 */
export const CASH = kindOf<CashSession>()({
  key: 'loja_cash',
  table: 'cash_sessions',
  fields: ['date', 'openedAt', 'opening', 'closedAt', 'counted', 'expected', 'moves', 'notes'],
  shape: { groups: [['closedAt', 'counted', 'expected']] },
});

/**
 * `payouts` and `servicePct` are records by key, by month and by service name.
 */
export const TEAM = kindOf<TeamMember>()({
  key: 'loja_team',
  table: 'team_members',
  fields: ['name', 'phone', 'pctService', 'pctProduct', 'active', 'online', 'payouts', 'servicePct'],
  shape: { tables: ['payouts', 'servicePct'], sums: { payouts: 'amount' } },
});
