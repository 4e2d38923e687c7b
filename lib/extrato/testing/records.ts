/*
 * Builds whole records from a few fields: the given ones are spread last and so replace the
 * defaults, an id or a key included. The defaults fit together, so that a plain line, visit and
 * sale fall on the same day. A line's key is derived from the fields given, so two lines made from
 * equal fields share a key unless the test names one.
 */
import type { Appointment } from '@/lib/data/records';
import { stamped } from '@/lib/data/testing/stamped';
import type { Sale } from '@/lib/loja/records';

import type { ImportContext } from '../conciliacao/records';
import type { CardSale, StatementLine } from '../records';

// Records for tests, which name only the fields that they are about.

export const line = (fields: Partial<StatementLine> = {}): StatementLine => ({
  date: '2027-03-05',
  amount: -100,
  description: 'Feira',
  key: `csv:${JSON.stringify(fields)}`,
  ...fields,
});

/** Looks from account "a", of a person without records. */
export const importContext = (fields: Partial<ImportContext> = {}): ImportContext => ({
  accountId: 'a',
  scope: 'pessoal',
  today: '2027-03-31',
  txs: [],
  knownKeys: new Set(),
  rules: [],
  ownNames: [],
  appointments: [],
  clients: [],
  sales: [],
  packages: [],
  gifts: [],
  club: [],
  bills: [],
  expenses: [],
  cards: [],
  accounts: [],
  cardSales: [],
  ...fields,
});

/** A visit that was done and not paid. */
export const visit = (fields: Partial<Appointment> = {}): Appointment => ({
  ...stamped('v'),
  clientId: 'ana',
  date: '2027-03-05',
  time: '10:00',
  service: 'Corte',
  value: 120,
  status: 'Realizado',
  payment: 'Pendente',
  ...fields,
});

/** Sold on credit. */
export const sale = (fields: Partial<Sale> = {}): Sale => ({
  ...stamped('s'),
  number: 7,
  date: '2027-03-05',
  time: '10:00',
  items: [],
  subtotal: 50,
  discount: 0,
  total: 50,
  method: 'fiado',
  paid: false,
  canceled: false,
  ...fields,
});

/**
 * The three amounts have to agree when a test changes one: 50 gross less a fee of 1.5 leaves 48.5
 * net. The payout is due one day after the sale.
 */
export const cardSale = (fields: Partial<CardSale> = {}): CardSale => ({
  ...stamped('c'),
  provider: 'stone',
  key: 'venda:c',
  date: '2027-03-04',
  gross: 50,
  fee: 1.5,
  net: 48.5,
  method: 'Débito',
  installments: 1,
  payoutDate: '2027-03-05',
  ...fields,
});
