/*
 * Plays random histories on three phones of one business and checks limits that must hold in
 * whatever order things happen. Each history fills the first phone, lets all meet, makes 25 random
 * edits on random phones and lets them meet again. Only an edit that happens to be a sync passes
 * records on in between, so phones often act on old knowledge. In the end all must show the same,
 * and no card, package, club month, class or bill may have given more than it had.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { visit } from '@/lib/agenda/testing/visit';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import { giftUsed } from '@/lib/cobrancas/vales/balance';
import type { Appointment } from '@/lib/data/records';
import { runHistories } from '@/lib/data/testing/random';
import { addDays, today } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { bill } from '@/lib/pessoal/testing/records';

import { openPhone, type Phone } from './testing/phone';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()), 60_000);
afterAll(() => backend.stop());

const YOGA = {
  ...{ id: 'yoga', name: 'Yoga', days: [1], time: '18:00', capacity: 2 },
  ...{ members: [], wait: [], attendance: {}, online: false },
};
const VISITS = ['v0', 'v1', 'v2', 'v3', 'v4', 'v5'];

/** What people do with a visit, a gift card, a bill and a class; each knows only what is on the phone. */
const EDITS: ((phone: Phone, one: Appointment | undefined, step: number) => unknown)[] = [
  (phone) => phone.sync(),
  (phone, one) => one && phone.updateAppointment(one.id, { status: 'Realizado' }),
  (phone, one) => one && phone.updateAppointment(one.id, { status: 'Agendado' }),
  (phone, one) => one?.payment === 'Pendente' && phone.payByCard(one.id),
  (phone, one) => one?.giftCardId && phone.takeBack(one),
  (phone) => phone.bills.current()[0]!.nextDue <= today() && phone.payBill(phone.bills.current()[0]!),
  (phone, one, step) => one && step % 3 === 0 && phone.deleteAppointment(one.id),
  (phone, _one, step) => {
    // The phone checks the room by what it knows itself, so two phones can each give away the last
    // place. The step as a name keeps the members apart.
    const { members, capacity } = phone.classGroups.current()[0]!;
    return (
      members.length < capacity && phone.classGroups.update('yoga', { members: [...members, `${step}`] })
    );
  },
  (phone, _one, step) => phone.gifts.update('card', { message: `${step}` }),
];

test(
  'whatever three phones do, nothing is paid, spent or given away twice',
  () =>
    runHistories(2, async (random) => {
      // A new user for each history: the ids are the same every time, and the records of two
      // histories must not mix.
      const user = await backend.newUser();
      const phones: Phone[] = [];
      for (let place = 0; place < 3; place += 1) phones.push(await openPhone(backend, user));
      const [a] = phones as [Phone];
      // Even places are Bia's and odd ones Ana's, so each has three of the six visits.
      const clientOf = (place: number) => (place % 2 ? 'ana' : 'bia');
      await a.saveAppointments(
        VISITS.map((id, place) =>
          visit({
            id,
            time: `1${place}:00`,
            value: 60,
            date: addDays(today(), -1),
            clientId: clientOf(place),
          }),
        ),
      );
      a.gifts.save(giftCard({ expires: null }));
      a.packages.save(soldPackage({ sessionsTotal: 2 }));
      a.club.save(clubMember({ clientId: 'bia', sessions: 1, startDate: '2020-01-01' }));
      a.bills.save(bill({ nextDue: addDays(today(), -40), autoPay: random(2) === 0 }));
      a.classGroups.save(YOGA);
      const meetAll = async () => {
        // Several rounds, since what a phone works out after one sync reaches the others only
        // through later ones.
        for (let round = 0; round < 4; round += 1) for (const phone of phones) await phone.sync();
      };
      await meetAll();

      for (let step = 0; step < 25; step += 1) {
        const phone = phones[random(3)]!;
        const id = VISITS[random(VISITS.length)];
        const one = (await phone.visits()).find((other) => other.id === id);
        await EDITS[random(EDITS.length)]!(phone, one, step);
        await phone.follow();
      }
      await meetAll();

      for (const phone of phones) expect(await phone.shows()).toEqual(await a.shows());
      const visits = await a.visits();
      // A cancelled visit counts as 0 even if it still names a card.
      const spent = sum(
        visits.map((one) => (one.status !== 'Cancelado' && one.giftCardId && one.giftAmount) || 0),
      );
      expect(spent).toBeLessThanOrEqual(100);
      expect(giftUsed(a.gifts.current()[0]!)).toBe(spent);
      expect(visits.filter(({ packageId }) => packageId).length).toBeLessThanOrEqual(2);
      expect(visits.filter(({ clubMemberId }) => clubMemberId).length).toBeLessThanOrEqual(1);
      expect(a.classGroups.current()[0]!.members.length).toBeLessThanOrEqual(2);
      // Due 40 days ago and each month, the bill comes due again about 10 days ago and next in
      // about 20 days: two payments at most.
      expect(a.txs.current().length).toBeLessThanOrEqual(2);
    }),
  3_600_000,
);
