/*
 * Fills an account with the fixed month that the money rules are tested against, so that screens
 * can be compared with the same figures. Each group of records is turned into rows by the kind it
 * belongs to and sent to that kind's table in one request. The groups go one after another,
 * beginning with the clients. Gift codes and sale numbers are added on the way.
 */
import { PACKAGES } from '../lib/clientes/pacotes/rows';
import { CLUB_MEMBERS } from '../lib/cobrancas/clube/rows';
import { GIFT_CARDS } from '../lib/cobrancas/vales/rows';
import type { DocumentKind } from '../lib/data/documents/documentRows';
import type { Stamped } from '../lib/data/records';
import { KINDS } from '../lib/data/records/rows';
import { SALES } from '../lib/loja/rows';
import { STORED_MONTH } from '../lib/negocio/dinheiro/testing/oneMonth';
import { EXPENSES } from '../lib/negocio/rows';
import { TXS } from '../lib/pessoal/rows';

import type { Ask } from './person';

/** Noon of its today. */
export const MONTH_CLOCK = new Date(`${STORED_MONTH.today}T12:00-03:00`);

/** Stores the month that the rules of money are held to, as another phone would. */
export async function addMonth(ask: Ask): Promise<void> {
  const store = async <T extends Stamped>(kind: DocumentKind<T>, records: readonly T[]) => {
    const rows = records.map((record) => {
      const { id, createdAt: created_at } = record;
      // The three fields at the end win over what toRow gives under the same names.
      return { ...kind.toRow(record), id, created_at, updated_at: Date.now() };
    });
    await ask('POST', kind.table, rows);
  };
  const { clients, appointments, packages, gifts, club, sales, txs, expenses } = STORED_MONTH;
  await store(KINDS.clients, clients);
  await store(PACKAGES, packages);
  // One code for each gift card, by its place: a month with more than two cards needs more codes
  // here.
  const codes = ['VPABCDEFGH', 'VPABCDEFGJ'];
  await store(
    GIFT_CARDS,
    gifts.map((card, place) => ({ ...card, code: codes[place]! })),
  );
  await store(CLUB_MEMBERS, club);
  await store(KINDS.appointments, appointments);
  await store(
    SALES,
    sales.map((sale, place) => ({ ...sale, number: place + 1 })),
  );
  await store(TXS, txs);
  await store(EXPENSES, expenses);
}
