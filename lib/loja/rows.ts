import type { Content } from '@/lib/data/documents/documentOperations';
import type { Tables } from '@/lib/database.types';

import { mergeCash, mergeSales, mergeTeam } from './merge';
import type { CashSession, Product, Sale, StockMove, Supplier, TeamMember } from './records';

// How each kind of record lies in the backend. What was never given is null there.

export const PRODUCTS = {
  key: 'loja_products',
  table: 'products',
  // Not `online`: that is the backend's to write.
  toRow: (product: Product) => ({
    name: product.name,
    barcode: product.barcode || null,
    sku: product.sku || null,
    category: product.category || null,
    unit: product.unit,
    price: product.price,
    cost: product.cost,
    min_stock: product.minStock,
    supplier_id: product.supplierId || null,
    photo: product.photo || null,
    active: product.active,
  }),
  fromRow: (row: Tables<'products'>): Content<Product> => ({
    name: row.name,
    barcode: row.barcode,
    sku: row.sku,
    category: row.category,
    unit: row.unit as Product['unit'],
    price: row.price,
    cost: row.cost,
    minStock: row.min_stock,
    supplierId: row.supplier_id,
    photo: row.photo,
    active: row.active,
    online: row.online,
  }),
} as const;

export const MOVES = {
  key: 'loja_moves',
  table: 'stock_moves',
  toRow: (move: StockMove) => ({
    product_id: move.productId,
    qty: move.qty,
    kind: move.kind,
    unit_cost: move.unitCost ?? null,
    sale_id: move.saleId ?? null,
    note: move.note ?? null,
    date: move.date,
  }),
  fromRow: (row: Tables<'stock_moves'>): Content<StockMove> => ({
    productId: row.product_id,
    qty: row.qty,
    kind: row.kind as StockMove['kind'],
    unitCost: row.unit_cost,
    saleId: row.sale_id,
    note: row.note,
    date: row.date,
  }),
} as const;

export const SALES = {
  key: 'loja_sales',
  table: 'sales',
  toRow: (sale: Sale) => ({
    number: sale.number,
    date: sale.date,
    time: sale.time,
    items: sale.items,
    subtotal: sale.subtotal,
    discount: sale.discount,
    total: sale.total,
    method: sale.method,
    paid: sale.paid,
    received: sale.received ?? null,
    change: sale.change ?? null,
    client_id: sale.clientId ?? null,
    member_id: sale.memberId ?? null,
    session_id: sale.sessionId ?? null,
    canceled: sale.canceled,
    note: sale.note ?? null,
  }),
  fromRow: (row: Tables<'sales'>): Content<Sale> => ({
    number: row.number,
    date: row.date,
    time: row.time,
    items: row.items as Sale['items'],
    subtotal: row.subtotal,
    discount: row.discount,
    total: row.total,
    method: row.method as Sale['method'],
    paid: row.paid,
    received: row.received,
    change: row.change,
    clientId: row.client_id,
    memberId: row.member_id,
    sessionId: row.session_id,
    canceled: row.canceled,
    note: row.note,
  }),
  merge: mergeSales,
} as const;

export const SUPPLIERS = {
  key: 'loja_suppliers',
  table: 'suppliers',
  toRow: (supplier: Supplier) => ({
    name: supplier.name,
    phone: supplier.phone ?? null,
    email: supplier.email ?? null,
    doc: supplier.doc ?? null,
    notes: supplier.notes ?? null,
  }),
  fromRow: ({ name, phone, email, doc, notes }: Tables<'suppliers'>): Content<Supplier> => ({
    name,
    phone,
    email,
    doc,
    notes,
  }),
} as const;

export const CASH = {
  key: 'loja_cash',
  table: 'cash_sessions',
  toRow: (session: CashSession) => ({
    date: session.date,
    opened_at: session.openedAt,
    opening: session.opening,
    closed_at: session.closedAt,
    counted: session.counted,
    expected: session.expected,
    moves: session.moves,
    notes: session.notes ?? null,
  }),
  fromRow: (row: Tables<'cash_sessions'>): Content<CashSession> => ({
    date: row.date,
    openedAt: row.opened_at,
    opening: row.opening,
    closedAt: row.closed_at,
    counted: row.counted,
    expected: row.expected,
    moves: row.moves as CashSession['moves'],
    notes: row.notes,
  }),
  merge: mergeCash,
} as const;

export const TEAM = {
  key: 'loja_team',
  table: 'team_members',
  toRow: (member: TeamMember) => ({
    name: member.name,
    phone: member.phone ?? null,
    pct_service: member.pctService,
    pct_product: member.pctProduct,
    active: member.active,
    online: member.online,
    payouts: member.payouts,
    service_pct: member.servicePct,
  }),
  fromRow: (row: Tables<'team_members'>): Content<TeamMember> => ({
    name: row.name,
    phone: row.phone,
    pctService: row.pct_service,
    pctProduct: row.pct_product,
    active: row.active,
    online: row.online,
    payouts: row.payouts as TeamMember['payouts'],
    servicePct: row.service_pct as TeamMember['servicePct'],
  }),
  merge: mergeTeam,
} as const;
