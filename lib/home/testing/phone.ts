/*
 * Plays a phone in tests: a device on a test backend, its document stores, and the work that
 * follows from the records. A sync exchanges data first; then `follow` reads the records as they
 * stand, works out what comes of them and saves the changes. `meet` lets two such phones sync in
 * turns and expects both to show the same in the end.
 */
import type { TestBackend, TestUser } from '@/backend/test/backend';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { CLASS_GROUPS } from '@/lib/agenda/turmas/rows';
import type { Package } from '@/lib/clientes/pacotes/records';
import { PACKAGES } from '@/lib/clientes/pacotes/rows';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { CLUB_MEMBERS } from '@/lib/cobrancas/clube/rows';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import { GIFT_CARDS } from '@/lib/cobrancas/vales/rows';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { today } from '@/lib/format/dates';
import type { FinBill, FinGoal, FinTransaction } from '@/lib/pessoal/records';
import { BILLS, GOALS, TXS } from '@/lib/pessoal/rows';

import { createFollower } from '../followUps/createFollower';
import { keepFollows } from '../followUps/keepFollows';
import { toldText } from '../followUps/whatFollows';

/** A phone of one business on which the app is open, with all that follows by itself. */
export async function openPhone(backend: TestBackend, user: TestUser) {
  const device = await newDevice(backend, user);
  const stores = {
    packages: await openDocuments<Package>(device, PACKAGES),
    club: await openDocuments<ClubMember>(device, CLUB_MEMBERS),
    giftCards: await openDocuments<GiftCard>(device, GIFT_CARDS),
    txs: await openDocuments<FinTransaction>(device, TXS),
    bills: await openDocuments<FinBill>(device, BILLS),
    goals: await openDocuments<FinGoal>(device, GOALS),
    classGroups: await openDocuments<ClassGroup>(device, CLASS_GROUPS),
  };
  // One follower serves the phone for as long as it lives, so whatever it remembers carries over
  // from one `follow` to the next.
  const whatFollows = createFollower(true);
  // Handed out below as this same array and only added to, so a test that holds it sees later
  // messages too.
  const told: string[] = [];

  // `sync` passes `complete`; a test can call this itself with `failed`, or with nothing.
  async function follow(ended?: 'complete' | 'failed') {
    const { appointments } = await device.store.loadAll();
    const known = {
      appointments,
      packages: stores.packages.current(),
      club: stores.club.current(),
      giftCards: stores.giftCards.current(),
      txs: stores.txs.current(),
      bills: stores.bills.current(),
      goals: stores.goals.current(),
      classGroups: stores.classGroups.current(),
      today: today(),
      // The id stands in for the name, so no client has to be looked up.
      nameOf: (id: string) => id,
    };
    const follows = whatFollows(known, ended);
    if (follows.told.length > 0) told.push(toldText(follows.told));
    // Awaited, so the changes are kept before a test reads the stores again.
    await keepFollows(follows.changes, stores, device.saveDerivedAppointments);
  }

  return {
    ...device,
    ...stores,
    /** What the person was told. */
    told,
    follow,
    visits: async () => (await device.store.loadAll()).appointments,
    async sync() {
      const { ok, error } = await device.sync();
      // A failed sync ends here with an error, and nothing follows from it.
      if (!ok) throw new Error(error);
      await follow('complete');
    },
    /** What the person sees. */
    async shows() {
      // Appointments, then the rows of the stores in the order in which they were opened. That
      // order is the same on both phones, so the results can be compared place by place.
      const { appointments } = await device.store.loadAll();
      return [appointments, ...Object.values(stores).map((store) => store.rows())];
    },
  };
}

export type Phone = Awaited<ReturnType<typeof openPhone>>;

/** Both send what they have and get what the other one sent, until there is nothing left: they show the same then. */
export async function meet(a: Phone, b: Phone): Promise<void> {
  // One exchange may not be enough, since what follows after a sync can make new changes to send.
  // `a` goes last to get what `b` sent in its second turn; the two are equal only if that last
  // turn brings forth nothing new.
  for (const phone of [a, b, a, b, a]) await phone.sync();
  expect(await b.shows()).toEqual(await a.shows());
}
