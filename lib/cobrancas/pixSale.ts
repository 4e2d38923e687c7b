import type { Content } from '@/lib/data/records';
import type { Day, Time } from '@/lib/format/dates';
import type { Sale } from '@/lib/loja/records';
import type { PixSettings } from '@/lib/perfil/records';

import { buildPix, descriptionFor, txidFor } from './pixCode';

// Each code made at the counter is a sale at once, unpaid until the professional has found the money in the bank.

const NOTE = 'Cobrança Pix';

interface PixCharge {
  /** In reais. */
  amount: number;
  /** As typed. */
  description: string;
}

export const pixSale = (
  { amount, description }: PixCharge,
  counter: { number: number; date: Day; time: Time },
): Content<Sale> => ({
  ...counter,
  items: [],
  subtotal: amount,
  discount: 0,
  total: amount,
  method: 'pix',
  paid: false,
  canceled: false,
  note: [NOTE, description.trim()].filter(Boolean).join(' · '),
});

/** The code for the payer; the same sale always has the same one. */
export const pixSaleCode = (id: string, { amount, description }: PixCharge, pix: PixSettings): string =>
  buildPix({ ...pix, amount, txid: txidFor(id), description: descriptionFor(pix.key, description) });

/** The codes whose money has not been seen, the newest first. */
export const waitingSales = (sales: readonly Sale[]): Sale[] =>
  sales
    .filter(({ note, paid, canceled }) => note?.startsWith(NOTE) && !paid && !canceled)
    .sort((a, b) => b.createdAt - a.createdAt);

/** What a code was for. */
export const pixSaleLabel = ({ note }: Pick<Sale, 'note'>): string =>
  note?.slice(NOTE.length).replace(/^ · /, '') || 'Pix';
