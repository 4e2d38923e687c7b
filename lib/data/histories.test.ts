/*
 * Puts each kind of shared data through random histories against one test backend, and checks that
 * the phones of a person end equal without losing what one had kept. A table pairs a name with a
 * function that makes the story for a given user, in most cases through `sharedDocuments`, which
 * gets the kind, a text field and sometimes a list with the shape of its lines. The single test
 * body knows nothing of the kinds: it takes a user, has the story made for them and lets it be
 * lived through.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { WAITLIST } from '@/lib/agenda/espera/rows';
import { WALK_INS } from '@/lib/agenda/fila/rows';
import { CLASS_BOOKINGS, CLASS_GROUPS } from '@/lib/agenda/turmas/rows';
import { PACKAGES } from '@/lib/clientes/pacotes/rows';
import { CLUB_MEMBERS } from '@/lib/cobrancas/clube/rows';
import { QUOTES } from '@/lib/cobrancas/orcamentos/rows';
import { GIFT_CARDS } from '@/lib/cobrancas/vales/rows';
import { BATCHES, CARD_SALES, PRESETS } from '@/lib/extrato/rows';
import { CASH, MOVES, PRODUCTS, SALES, SUPPLIERS, TEAM } from '@/lib/loja/rows';
import { TRIPS } from '@/lib/negocio/deslocamentos/rows';
import { EXPENSES } from '@/lib/negocio/rows';
import { sharedProfile } from '@/lib/perfil/testing/sharedProfile';
import { RULES } from '@/lib/pessoal/automacoes/rows';
import { ACCOUNTS, BILLS, BUDGETS, CARDS, GOALS, TXS } from '@/lib/pessoal/rows';

import { liveThrough, type Story } from './testing/histories';
import { runHistories } from './testing/random';
import { sharedDocuments, type Line } from './testing/sharedDocuments';

/**
 * Set only once `beforeAll` has run. That is why the table holds functions that wait for a user,
 * and not stories made while the module loads.
 */
let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()), 60_000);
afterAll(() => backend.stop());

/** A kind of documents, a text in them, and the list inside them that two phones may add to. */
const documents =
  (kind: object, text: string, list?: string, line?: Line) =>
  (user: TestUser): Promise<Story> =>
    sharedDocuments(user, kind, text, list, line);

/** What the phones of a person share: a new store joins with a line. */
const SHARED: Record<string, (user: TestUser) => Story | Promise<Story>> = {
  'the profile': sharedProfile,
  products: documents(PRODUCTS, 'name'),
  'the waiting list': documents(WAITLIST, 'note'),
  'the queue': documents(WALK_INS, 'service'),
  classes: documents(CLASS_GROUPS, 'time', 'attendance', (id) => [id]),
  sales: documents(SALES, 'note'),
  'the team': documents(TEAM, 'name', 'payouts'),
  'bookings of classes': documents(CLASS_BOOKINGS, 'name'),
  'cash sessions': documents(CASH, 'notes', 'moves'),
  goals: documents(GOALS, 'name', 'deposits'),
  'gift cards': documents(GIFT_CARDS, 'message', 'redemptions', (id) => ({
    appointmentId: id,
    date: '2027-01-01',
  })),
  'imported files': documents(BATCHES, 'fileName'),
  'layouts of files': documents(PRESETS, 'label'),
  'card sales': documents(CARD_SALES, 'method'),
  quotes: documents(QUOTES, 'notes'),
  packages: documents(PACKAGES, 'name'),
  expenses: documents(EXPENSES, 'description'),
  trips: documents(TRIPS, 'destination'),
  suppliers: documents(SUPPLIERS, 'notes'),
  'moves of the stock': documents(MOVES, 'note'),
  'bank accounts': documents(ACCOUNTS, 'name'),
  cards: documents(CARDS, 'name'),
  'entries of the household': documents(TXS, 'note'),
  bills: documents(BILLS, 'name'),
  budgets: documents(BUDGETS, 'category'),
  'rules for entries': documents(RULES, 'match'),
  'club members': documents(CLUB_MEMBERS, 'planName', 'payments', (month) => ({ month, at: 1 })),
};

// Each entry is a test of its own, with the key in place of `%s`. The limit of 3,600,000 ms
// therefore gives an hour to each kind, not to the whole table.
test.each(Object.entries(SHARED))(
  '%s: whatever happens, the phones end equal and nothing that one had kept is lost',
  (_name, share) =>
    runHistories(2, async (random) => {
      // All tests share the backend, so the new user is what keeps histories apart: rows left by
      // an earlier one would otherwise turn up in this one.
      const user = await backend.newUser();
      await liveThrough(backend, user, await share(user), random);
    }),
  3_600_000,
);
