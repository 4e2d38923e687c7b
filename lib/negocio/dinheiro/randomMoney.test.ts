/*
 * Runs the money modules on random records and holds them to rules that need no fixed figures.
 * Plain visits and sales are checked against sums made directly from the lists. The other tests
 * pay or give back through `settler`, put its changes into the lists with `changed`, and compare
 * `incomeOf` and `debtsOf` before and after.
 */
import { isPaidAhead } from '@/lib/agenda/byItself';
import { visit } from '@/lib/agenda/testing/visit';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import type { Change } from '@/lib/data/allRecords';
import { STATUSES, type Appointment, type Stamped } from '@/lib/data/records';
import { runHistories, type Random } from '@/lib/data/testing/random';
import { addDays } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { sale } from '@/lib/loja/testing/records';
import { nothingSettled, paymentOf, settler } from '@/lib/negocio/receber/settle';
import { meiRevenue } from '@/lib/pessoal/mei/revenue';

import { monthReport } from '../relatorios/monthReport';

import { debtsOf } from './debtsOf';
import { incomeOf } from './incomeOf';
import { partsOfVisit } from './partsAlong';
import { ALWAYS } from './period';
import type { MoneyRecords } from './records';
import { moneyRecords } from './testing/moneyRecords';
import { worthOf } from './worthOf';

const NOTHING = { sales: [], packages: [], gifts: [], club: [] };
const FIRST = '2027-01-01';
const TODAY = '2027-03-25';

/**
 * An id is the place in its own list, so two lists can hold the same id. The list can be empty.
 */
const listOf = <Item>(random: Random, most: number, make: (id: string) => Item): Item[] =>
  Array.from({ length: random(most) }, (_, place) => make(`${place}`));

/**
 * 120 days from 1 January reach 30 April, so visits fall before, in and after March, some of them
 * later than `TODAY`. A value is whole cents and can be zero.
 */
const anyVisit = (random: Random, id: string): Appointment =>
  visit({
    id,
    date: addDays(FIRST, random(120)),
    value: random(20_000) / 100,
    status: STATUSES[random(STATUSES.length)],
    payment: random(2) ? 'Pago' : 'Pendente',
  });

test('plain records give what they always gave', () =>
  runHistories(50, async (random) => {
    const appointments = listOf(random, 40, (id) => anyVisit(random, id));
    const sales = listOf(random, 20, (id) =>
      sale({ id, date: addDays(FIRST, random(120)), total: random(9000) / 100, paid: random(3) > 0 }),
    );
    const records = moneyRecords({ appointments, sales });
    // The expected sums come straight from the lists, with none of the modules under test.
    const value = (holds: (visit: Appointment) => boolean) =>
      sum(appointments.filter(holds).map((one) => one.value));
    const total = (holds: (one: (typeof sales)[number]) => boolean) =>
      sum(sales.filter(holds).map((one) => one.total));

    const isDone = ({ status }: Appointment) => status === 'Realizado';
    const isPaid = ({ payment }: Appointment) => payment === 'Pago';
    const inMarch = ({ date }: { date: string }) => date.startsWith('2027-03');
    // A paid no-show counts as received, but one that is not paid is not pending: nothing is owed
    // for it without a fee.
    expect(monthReport([], records, '2027-03')).toMatchObject({
      received: value((one) => inMarch(one) && (isDone(one) || one.status === 'No-show') && isPaid(one)),
      pending: value((one) => inMarch(one) && isDone(one) && !isPaid(one)),
    });
    // These take the whole year and go by payment alone, so a visit that is paid but not yet done
    // is in it.
    expect(meiRevenue(records, '2027')).toMatchObject({
      services: value((one) => isPaid(one) && one.status !== 'Cancelado'),
      store: total(({ paid }) => paid),
    });
    // Worth asks whether the work was done, not whether it was paid. Adding two sums can leave a
    // binary fraction, as 0.1 + 0.2 does, hence the rounding.
    expect(worthOf(records, '2027-03').total).toBe(
      roundCents(value((one) => inMarch(one) && isDone(one)) + total(inMarch)),
    );
  }));

/** All that can happen to the money of a client. */
function anything(random: Random): MoneyRecords {
  const some = (amount: number) => random(amount * 100) / 100;
  // The last possible day is 21 March, so no package is sold after `TODAY`. The start of the club
  // member below keeps to the same range.
  const packages = listOf(random, 4, (id) =>
    soldPackage({
      id: `package ${id}`,
      createdAt: new Date(2027, 0, 1 + random(80)).getTime(),
      price: some(400),
      paid: random(2) > 0,
    }),
  );
  return moneyRecords({
    today: TODAY,
    packages,
    appointments: listOf(random, 30, (id) => {
      const one = anyVisit(random, id);
      const isDone = one.status === 'Realizado';
      // A condition that fails spreads `false`, which adds no field. One visit can get a deposit,
      // a gift card and a package together. Sessions all go to the first package, if there is one,
      // so that several can share its price.
      return {
        ...one,
        ...(random(3) === 0 && { deposit: some(60), depositStatus: random(2) ? 'pago' : 'pendente' }),
        ...(random(4) === 0 && { giftCardId: 'card', giftAmount: some(80) }),
        ...(random(3) === 0 && one.status === 'No-show' && { noShowFee: one.value }),
        ...(random(3) === 0 && isDone && packages[0] && { packageId: packages[0].id }),
        ...(random(5) === 0 && isDone && { clubMemberId: 'member' }),
      };
    }),
    gifts: listOf(random, 4, (id) => giftCard({ id, amount: some(200), paid: random(2) > 0 })),
    club: [clubMember({ price: some(200), startDate: addDays(FIRST, random(80)) })],
    sales: listOf(random, 6, (id) =>
      sale({ id, total: some(90), clientId: 'ana', paid: random(2) > 0, canceled: random(4) === 0 }),
    ),
  });
}

test('what came in for a visit stays when it is called off, until it is given back', () =>
  runHistories(100, async (random) => {
    const { appointments } = anything(random);
    // Visits that a package or the club covers are left out, as they have no payments of their
    // own. The rest start as booked and unpaid, but keep any deposit or gift card they had.
    const booked = appointments
      .filter((one) => !isPaidAhead(one))
      .map((one): Appointment => ({ ...one, status: 'Agendado', payment: 'Pendente', noShowFee: null }));
    // Pays each visit in two lines of a third, so that a part stays open: of 90, two times 30 come
    // in and 30 is left. With `givesBack` the same ids and amounts are taken out again.
    const pays = (wanted: readonly Appointment[], givesBack = false) => {
      const settled = nothingSettled();
      const { pay, giveBack } = settler({ ...NOTHING, appointments: wanted }, settled);
      for (const { id, value } of wanted)
        for (const line of ['a', 'b']) {
          const payment = { kind: 'appt', id, amount: roundCents(value / 3) } as const;
          if (givesBack) giveBack(payment, { id: line });
          else pay(payment, { id: line, on: TODAY });
        }
      return changed(wanted, settled.appointments);
    };
    const came = (wanted: readonly Appointment[]) =>
      incomeOf(moneyRecords({ appointments: wanted }), ALWAYS).total;
    const calledOff = (wanted: readonly Appointment[]) =>
      wanted.map((one): Appointment => ({ ...one, status: 'Cancelado' }));

    const paid = pays(booked);
    expect(came(calledOff(paid))).toBe(came(paid));
    // "Pago" alone was said of work that nobody did.
    const said = paid.map((one): Appointment => ({
      ...one,
      ...partsOfVisit(one, { ...one, payment: 'Pago' }),
    }));
    expect(came(calledOff(said))).toBe(came(paid));
    // Giving back the two lines must lead to what had come in before them, which need not be zero,
    // because a paid deposit was there from the start.
    expect(came(pays(calledOff(said), true))).toBe(came(booked));
  }));

/**
 * Puts each changed record in the place of the one with its id and leaves the others as they are.
 * Records that are not in the list are not added.
 */
const changed = <T extends Stamped>(list: readonly T[], changes: readonly Change<T>[]): T[] =>
  list.map((one) => changes.find(({ before }) => before.id === one.id)?.after ?? one);

test('whatever is paid leaves what is owed and enters what came in, to the cent', () =>
  runHistories(100, async (random) => {
    let records = anything(random);
    let lines = 0;
    // The debts are read anew after each payment. It ends when nothing is owed, which it must
    // reach, as every round pays at least one cent.
    for (let debts = debtsOf(records); debts.rows.length > 0; debts = debtsOf(records)) {
      const debt = debts.rows[random(debts.rows.length)]!;
      const settled = nothingSettled();
      const { appointments, sales, packages, gifts, club } = records;
      const isWhole = random(3) === 0 || debt.kind === 'gift' || debt.kind === 'club';
      // A part goes from one cent up to the whole debt: for 12.34 it is between 0.01 and 12.34.
      // Gift cards and club months are paid whole.
      const amount = isWhole ? debt.amount : (1 + random(Math.round(debt.amount * 100))) / 100;
      // Each round has an id of its own, so that a debt paid in several parts keeps them apart.
      const money = { id: `line ${(lines += 1)}`, on: TODAY };
      const { pay } = settler({ appointments, sales, packages, gifts, club }, settled);
      expect(pay(paymentOf(debt, amount), money)).toBe(true);
      const after = {
        ...records,
        appointments: changed(appointments, settled.appointments),
        sales: changed(sales, settled.sales),
        packages: changed(packages, settled.packages),
        gifts: changed(gifts, settled.gifts),
        club: changed(club, settled.club),
      };
      expect(debtsOf(after).total).toBe(roundCents(debts.total - amount));
      expect(incomeOf(after, ALWAYS).total).toBe(roundCents(incomeOf(records, ALWAYS).total + amount));
      // Moves on only after both checks, since the income before this payment is still read from
      // `records`.
      records = after;
    }
  }));
