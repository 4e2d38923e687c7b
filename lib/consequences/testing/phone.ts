/*
 * Sets up one phone for tests: a device against the test backend, a document store for each kind
 * of record, and a follower that works out the consequences. Tests change records through the
 * stores, the device or the operations below, and nothing follows from that until `follow` runs.
 * `follow` hands the records of the moment to the follower, notes what it tells and saves what it
 * changes; `sync` and `reopen` end with it. The follower and the list `told` live as long as the
 * phone, though `reopen` puts a new follower in place of the old one.
 */
import type { TestBackend, TestUser } from '@/backend/test/backend';
import { CLASS_GROUPS } from '@/lib/agenda/turmas/rows';
import { PACKAGES } from '@/lib/clientes/pacotes/rows';
import { CLUB_MEMBERS } from '@/lib/cobrancas/clube/rows';
import { amountDue } from '@/lib/cobrancas/deposit';
import { redeem, unredeem, type GiftUse } from '@/lib/cobrancas/vales/redeem';
import { GIFT_CARDS } from '@/lib/cobrancas/vales/rows';
import { allRecords } from '@/lib/data/allRecords';
import { MEDIA } from '@/lib/data/media/rows';
import type { Appointment } from '@/lib/data/records';
import { createLiveLists } from '@/lib/data/records/liveLists';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { buildPreview } from '@/lib/extrato/conciliacao/preview';
import { settledBy, toldLine } from '@/lib/extrato/conciliacao/toldLine';
import { importOperations, keysOf } from '@/lib/extrato/conciliacao/write/importOperations';
import { resolveOperations } from '@/lib/extrato/pendentes/resolve';
import type { ImportBatch, SalesRow, StatementLine } from '@/lib/extrato/records';
import { BATCHES, CARD_SALES, PRESETS } from '@/lib/extrato/rows';
import { importContext } from '@/lib/extrato/testing/records';
import { today } from '@/lib/format/dates';
import { MOVES, PRODUCTS, SALES, TEAM } from '@/lib/loja/rows';
import { EXPENSES } from '@/lib/negocio/rows';
import { RULES } from '@/lib/pessoal/automacoes/rows';
import { pessoalOperations } from '@/lib/pessoal/operations';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';
import { ACCOUNTS, BILLS, CARDS, GOALS, SETTINGS, TXS } from '@/lib/pessoal/rows';

import { createFollower } from '../createFollower';
import { keepConsequences } from '../keepConsequences';
import { lastKnown } from '../lastKnown';
import { toldText } from '../whatFollows';

/** A phone of one business on which the app is open, with all that follows by itself. */
export async function openPhone(backend: TestBackend, user: Pick<TestUser, 'id' | 'client'>, now = Date.now) {
  // Only the device gets the clock `now`. The calls of `today()` below take none, so a clock moved
  // by a test does not move their day.
  const device = await newDevice(backend, user, now);
  // The names must be those of `Lists`: `keepConsequences` finds the store of each changed list by
  // its name, and would call `saveDerived` on undefined for one that is absent. Clients and visits
  // are not here, for they are saved through the device.
  const stores = {
    packages: await openDocuments(device, PACKAGES),
    club: await openDocuments(device, CLUB_MEMBERS),
    gifts: await openDocuments(device, GIFT_CARDS),
    accounts: await openDocuments(device, ACCOUNTS),
    txs: await openDocuments(device, TXS),
    bills: await openDocuments(device, BILLS),
    expenses: await openDocuments(device, EXPENSES),
    goals: await openDocuments(device, GOALS),
    classGroups: await openDocuments(device, CLASS_GROUPS),
    media: await openDocuments(device, MEDIA),
    sales: await openDocuments(device, SALES),
    products: await openDocuments(device, PRODUCTS),
    moves: await openDocuments(device, MOVES),
    team: await openDocuments(device, TEAM),
    rules: await openDocuments(device, RULES),
    cards: await openDocuments(device, CARDS),
    settings: await openDocuments(device, SETTINGS),
    batches: await openDocuments(device, BATCHES),
    presets: await openDocuments(device, PRESETS),
    cardSales: await openDocuments(device, CARD_SALES),
  };
  const { batches, txs, bills } = stores;
  const lists = createLiveLists(device.store);
  await lists.load(today());
  const records = allRecords(stores, { ...device, current: () => lists.state().all });
  // Made anew for each use, so that the keys are those of the batches as they stand then, with one
  // that was imported a moment ago.
  const imports = () => importOperations(stores, records, keysOf(batches.current()));
  // The use of a card has two halves, one on the card and one on the visit, and both are written
  // here before any consequences are worked out. It takes the first card of the store, so a test
  // should have just one.
  const spend = async ({ id }: Appointment, use: GiftUse) => {
    stores.gifts.update(stores.gifts.current()[0]!.id, use.card);
    await device.updateAppointment(id, use.visit);
  };
  // The lists are given back as they are: on a phone just opened, nothing counts as done here and
  // not yet sent.
  let whatFollows = createFollower((lists) => lists);
  const told: string[] = [];
  const household = pessoalOperations(stores, records);

  // `ended` is left out after a change made here, is "complete" after a sync read to its end and
  // "failed" after one that found no network.
  async function follow(ended?: 'complete' | 'failed') {
    const known = {
      ...records.now(),
      today: today(),
      team: new Set(stores.team.current().map(({ id }) => id)),
      // The id serves as the name, so a test with the client "ana" can expect "ana" in a message.
      nameOf: (id: string) => id,
    };
    const follows = whatFollows(known, ended);
    if (follows.told.length > 0) told.push(toldText(follows.told));
    await keepConsequences(follows, stores, device);
    // Comes last: if saving throws, this is not reached.
    follows.settle();
  }

  // The order of the spreads matters: `sync` further down replaces that of the device, so a test
  // that syncs a phone also gets what follows.
  return {
    ...device,
    ...stores,
    payBill: household.payBill,
    payInvoice: household.payInvoice,
    /** Reads the statement of account "a", and imports what is not there yet, after what happens `meanwhile`. */
    async read(lines: StatementLine[], meanwhile?: () => Promise<unknown>) {
      const context = importContext({
        txs: txs.current(),
        knownKeys: keysOf(batches.current()),
        bills: bills.current(),
        cards: stores.cards.current(),
        appointments: (await device.store.loadAll()).appointments,
      });
      const shown = await buildPreview(lines, context);
      // The preview above was built from the records before this, while the import below meets
      // those after it. A test can so put a sync in between.
      await meanwhile?.();
      return imports().commitStatement(shown, context, {});
    },
    /** Imports the report of a card machine, whose sales the shop lacks. */
    readSales: (rows: SalesRow[]) => imports().commitSales(rows, { provider: 'stone', asSales: true }),
    undo: (batch: ImportBatch) => imports().undo(batch),
    /** Types into the entry form what settles something, and saves it. */
    async tell(amount: number, text: string) {
      const context = importContext({ ...records.now(), today: today() });
      const line = await toldLine({ date: today(), amount, text }, context);
      // What it settles is worked out first, from the context taken before the entry is saved.
      return { settles: settledBy(line, context), ...(await imports().enterTold(line, context, {})) };
    },
    removeTx: household.removeTx,
    /** Says of a line that was imported that it paid a bill. */
    linkToBill: (entry: FinTransaction, record: FinBill) =>
      resolveOperations(stores, records).link(entry, { kind: 'bill', record }),
    async payByCard(id: string) {
      const [card] = stores.gifts.current();
      const one = (await device.store.loadAll()).appointments.find((other) => other.id === id)!;
      // A string in place of a use means that the card does not pay; nothing is written then.
      const use = redeem(card!, one, today(), amountDue(one));
      if (typeof use !== 'string') await spend(one, use);
    },
    takeBack: (one: Appointment) => spend(one, unredeem(stores.gifts.current()[0]!, one)),
    /** What the person was told. */
    told,
    follow,
    /** The app starts again: it has its records, and remembers nothing else. */
    async reopen() {
      // The new follower learns from the table of unsent changes what was known before them, so
      // that they are still news after the start.
      whatFollows = createFollower(await lastKnown(device.account.sql));
      await follow();
    },
    visits: async () => (await device.store.loadAll()).appointments,
    async sync() {
      const { ok, error } = await device.sync();
      // A sync that fails stops the test here, before two phones are compared that never met.
      if (!ok) throw new Error(error);
      await follow('complete');
    },
    /** What the person sees. */
    async shows() {
      const { appointments } = await device.store.loadAll();
      // Whether a field is empty or absent makes no difference to anybody.
      const filled = JSON.stringify(appointments, (_name, value: unknown) => value ?? undefined);
      // The replacer turns null into undefined, which JSON leaves out of objects: `{ packageId:
      // null }` and `{}` come out alike. The stores follow in the order they were opened, the same
      // on each phone, so equal places hold equal kinds.
      return [JSON.parse(filled), ...Object.values(stores).map((store) => store.rows())];
    },
  };
}

export type Phone = Awaited<ReturnType<typeof openPhone>>;

/** Both send what they have and get what the other one sent, until there is nothing left: they show the same then. */
export async function meet(a: Phone, b: Phone): Promise<void> {
  // What follows is worked out after each sync, so it leaves the phone only with its next one.
  // That is why both have more than one turn. Whatever `b` works out in its last turn is not sent
  // here, so `a` must come to the same by itself.
  for (const phone of [a, b, a, b, a]) await phone.sync();
  expect(await b.shows()).toEqual(await a.shows());
}
