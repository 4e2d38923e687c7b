/*
 * Checks that money taken at the till for a visit is counted once, by the sale, and not again by
 * the visit. `sold` builds a sale, runs `visitsSold` over the visits and lays the changed ones
 * back into the records, which the income, debt, worth and commission functions then read.
 * `cancelled`, `said` and `off` take such records a step further, to see that the figures still
 * hold. The later tests cover the questions before a sale: whose visit may be meant, and what a
 * client has already paid or been granted.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import type { Appointment, Payment } from '@/lib/data/records';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { partsOfVisit } from '@/lib/negocio/dinheiro/partsAlong';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { isOnCredit } from '@/lib/negocio/dinheiro/soldMoney';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';
import { worthOf } from '@/lib/negocio/dinheiro/worthOf';

import { saleCancelled } from './consequences';
import { commissions } from './equipe/commissions';
import { statement } from './equipe/statement';
import type { Sale, SaleItem } from './records';
import { newSale, type SaleRequest } from './sales';
import { item, member, sale } from './testing/records';
import { broughtAlong, ownersAsked, visitsSold } from './visitsSold';

/**
 * The two rates differ so that a commission shows which part of a sale it came from: 40% of the
 * cut of 50 is 20, and 10% of the pomade of 38 is 3.8.
 */
const bia = member({ id: 'bia', pctService: 40, pctProduct: 10 });
const cut = visit({ service: 'Corte', value: 50, status: 'Realizado', memberId: 'bia' });
/**
 * The prefix in the id is what marks an item as a service; `visitsSold` passes over items without
 * it, such as the pomade.
 */
const service = (name: string, price: number) => item({ productId: `servico:${name}`, name, price, cost: 0 });

/**
 * Sells a cut and a pomade, 88 in all, unless `request` says otherwise, and returns the records as
 * they stand afterwards. The counter's time of 11:00 matters: a visit that had begun by then
 * becomes "Realizado".
 */
function sold(visits: Appointment[], request: Partial<SaleRequest> = {}) {
  const items = [service('Corte', 50), item({ name: 'Pomada', price: 38 })];
  const asked = { items, discount: 0, method: 'pix', clientId: 'ana', memberId: 'bia', ...request } as const;
  const counter = { number: 1, date: cut.date, time: '11:00', sessionId: null };
  const made: Sale = sale(newSale(asked, counter));
  const before = moneyRecords({ appointments: visits });
  const paid = visitsSold(made, before, request.alsoFor).appointments.map(({ after }) => after);
  return { ...before, sales: [made], appointments: laid(visits, paid) };
}

/**
 * Puts changed visits in the place of those with the same id and keeps the order. Without changes
 * the visits come back as they were, which `cancelled` needs when nothing follows for them.
 */
const laid = (visits: readonly Appointment[], changed: readonly Appointment[] = []) =>
  visits.map((one) => changed.find(({ id }) => id === one.id) ?? one);

type Records = ReturnType<typeof sold>;

/** Cancels the sale, with what follows from it. */
function cancelled(records: Records): Records {
  // The sale is marked as canceled on a copy before the consequences are worked out, so the
  // records passed on already show it that way.
  const now = { ...records, sales: records.sales.map((one) => ({ ...one, canceled: true })) };
  const { changes } = saleCancelled(now as never, {} as never);
  return { ...now, appointments: laid(now.appointments, changes?.appointments) };
}

// The columns are what came in, what is owed, what Bia earns and what the work was worth. With 8
// off she earns 23, which is 20 for the cut and 10% of the remaining 30. Once the sale is
// cancelled only the cut is left, owed at 50. With the visit called off, the whole 88 earns the
// product rate: 8.8.
test.each<[string, () => Records, came: number, owed: number, earned: number, worth: number]>([
  ['paid', () => sold([cut]), 88, 0, 23.8, 88],
  ['on credit', () => sold([cut], { method: 'fiado' }), 0, 88, 23.8, 88],
  ['8 off', () => sold([cut], { discount: 8 }), 80, 0, 23, 80],
  ['cancelled', () => cancelled(sold([cut])), 0, 50, 20, 50],
  ['its visit "Pendente", then "Pago"', () => said(sold([cut]), 'Pendente', 'Pago'), 88, 0, 23.8, 88],
  ['its visit called off', () => off(sold([cut])), 88, 0, 8.8, 88],
])('a cut that is paid at the till with a pomade counts once: %s', (_, make, came, owed, earned, worth) => {
  // The records are made only now, when the test runs: `said` and `off` are constants declared
  // further down, and calling them while the table is built would throw.
  const records = make();
  expect(incomeOf(records, ALWAYS).total).toBe(came);
  expect(debtsOf(records).total).toBe(owed);
  expect(worthOf(records, ALWAYS).total).toBe(worth);
  const { appointments, sales } = records;
  expect(commissions([bia], appointments, sales, '2027-03')[0]!.total).toBe(earned);
  expect(statement(bia, appointments, sales, '2027-03').total).toBe(earned);
});

/** What somebody says of the payment of each visit, one after the other. */
const said = (records: Records, ...payments: Payment[]): Records => ({
  ...records,
  appointments: records.appointments.map((one) =>
    payments.reduce((before, payment) => {
      // Each payment starts from the visit that the previous one left, parts included, so "Pago"
      // after "Pendente" has to find its way back to the same 88.
      const now = { ...before, payment };
      return { ...now, ...partsOfVisit(before, now) };
    }, one),
  ),
});

/**
 * Only the status changes. Payment and parts stay on the visit, so the 88 that came in must stay
 * too.
 */
const off = (records: Records): Records => ({
  ...records,
  appointments: records.appointments.map((one) => ({ ...one, status: 'Cancelado' })),
});

// The numbers are the parts that the sale adds. A visit whose services are all charged is paid in
// full, whatever the item costs: 60 for the visit of 60, 30 after a deposit of 20. If just the cut
// of "Corte + Barba" is charged, its price of 50 is paid and 30 stay open. One cut in the cart is
// used up by the first visit, so the second gets nothing.
test.each<[string, Partial<Appointment>[], number[]]>([
  ['a deposit has paid a part', [{ deposit: 20, depositStatus: 'pago' }], [30]],
  ['another service was done too', [{ service: 'Corte + Barba', value: 80 }], [50]],
  ['its price had been another', [{ value: 60 }], [60]],
  ['two were done, and one charged', [{}, { id: 'later' }], [50]],
  ['it is still to be done', [{ status: 'Confirmado' }], [50]],
  ['another day', [{ date: '2027-03-09' }], []],
  ['another client', [{ clientId: 'bia' }], []],
  ['another service', [{ service: 'Barba' }], []],
  ['no service is named', [{ service: '' }], []],
  ['the club paid', [{ clubMemberId: 'member', payment: 'Pago', parts: [] }], []],
  ['missed, with a fee', [{ status: 'No-show', noShowFee: 50 }], []],
])('what a sale pays of a visit: %s', (_, visits, amounts) => {
  const { appointments } = sold(visits.map((fields) => ({ ...cut, ...fields })));
  const paid = appointments.flatMap(({ parts }) => parts?.filter(({ amount }) => amount > 0) ?? []);
  expect(paid.map(({ amount }) => amount)).toEqual(amounts);
});

// The son's visit comes first in the records on purpose: a single cut must still go to the payer's
// own visit, since `visitsSold` goes through the payer before `alsoFor`.
test('who pays for two owes for neither, and of a single cut pays their own', () => {
  const son = { ...cut, id: 'son', clientId: 'leo' };
  const two = [{ ...service('Corte', 50), qty: 2 }];
  // Gives what is owed after the sale, what came in, and what is owed once the sale is cancelled.
  // For two cuts of 50 that is 0, 100 and 100 again.
  const owed = (request: Partial<SaleRequest>) => {
    const records = sold([son, cut], { alsoFor: ['leo'], ...request });
    const open = (now: Records) => debtsOf(now).total;
    return [open(records), incomeOf(records, ALWAYS).total, open(cancelled(records))];
  };
  expect(owed({ items: two })).toEqual([0, 100, 100]);
  expect(sold([son, cut], { alsoFor: ['leo'] }).appointments.map(({ payment }) => payment)).toEqual([
    'Pendente',
    'Pago',
  ]);
});

test('a visit that was bought on credit is owed with its sale until that is paid', () => {
  const { appointments, sales } = sold([cut], { method: 'fiado' });
  // Only the sale becomes paid; the visit is the same object in both checks, so the answer has to
  // come from the sale.
  const later = sales.map((one) => ({ ...one, paid: true }));
  expect([sales, later].map((known) => isOnCredit(appointments[0]!, known))).toEqual([true, false]);
});

// The sale is at 11:00. A real start goes before the booked time, so a visit booked for 11:30 that
// began at 10:50 counts as served.
test.each<[string, Partial<Appointment>, Appointment['status']]>([
  ['had begun', { time: '10:50' }, 'Realizado'],
  ['is for later', { time: '11:30' }, 'Confirmado'],
  ['began early', { time: '11:30', startedAt: Date.parse('2027-03-08T10:50') }, 'Realizado'],
])('a booking that %s is paid, and then %s', (_, fields, status) => {
  const { appointments } = sold([{ ...cut, status: 'Confirmado', ...fields }]);
  expect(appointments).toMatchObject([{ payment: 'Pago', status }]);
});

test('the till asks for whom it charges a visit', () => {
  // The client's id doubles as the visit's id, so the lists below can be read as names.
  const at = (clientId: string, time: string, fields: Partial<Appointment> = {}) =>
    visit({ id: clientId, clientId, time, service: 'Corte + Barba', value: 50, ...fields });
  const visits = [
    ...[1, 2, 3, 4, 5, 6].map((hour) => at(`c${hour}`, `0${hour}:00`)),
    at('done', '09:00', { status: 'Realizado' }),
    at('later', '12:30'),
    at('early', '12:30', { startedAt: Date.parse('2027-03-08T11:50') }),
    at('paid', '10:00', { payment: 'Pago', status: 'Realizado' }),
    at('missed', '10:00', { status: 'No-show' }),
    at('beard', '10:00', { service: 'Barba' }),
    at('yesterday', '10:00', { date: '2027-03-07' }),
    at('ana', '10:00', { service: 'Corte' }),
    at('eva', '11:00', { deposit: 20, depositStatus: 'pago' }),
  ];
  const records = moneyRecords({ appointments: visits, packages: [soldPackage()], today: cut.date });
  const items = [service('Corte', 50)];
  const asked = (cart: SaleItem[], payer: string | null = null) =>
    ownersAsked({ items: cart, total: 50 }, records, '12:00', payer);
  // Sorted by start, the latest first: 11:50, 11:00, 09:00, then 06:00 down to 04:00. The limit of
  // six cuts off c3, c2 and c1. Ana is missing because her package covers the cut.
  const all = ['early', 'eva', 'done', 'c6', 'c5', 'c4'];
  expect(asked(items)).toEqual(all);
  expect(asked([item({})])).toEqual([]);
  // Who pays is known, and may pay for others.
  const beard = service('Barba', 30);
  expect([asked(items, 'eva'), asked([...items, beard], 'eva'), asked(items, 'none')]).toEqual([[], [], []]);
  // A second cut must be for somebody else, and so must a service that Eva's own visit lacks. Both
  // bring back the whole list, Eva included.
  expect(asked([{ ...items[0]!, qty: 2 }], 'none')).toEqual(all);
  expect(asked([...items, service('Escova', 60)], 'eva')).toEqual(all);
});

// `along` names only what differs from a visit that brings nothing. The gift card of 20 and the
// part of 10 add up to 30 paid, but neither is a deposit.
test.each<[string, Partial<Appointment>, object]>([
  ['a price of its own', { value: 70 }, {}],
  ['a deposit', { deposit: 20, depositStatus: 'pago' }, { paid: 20, deposit: 20 }],
  [
    'a gift card and a part',
    { giftAmount: 20, parts: [{ id: 'a', on: '2027-03-01', amount: 10 }] },
    { paid: 30 },
  ],
  ['all of it, paid ahead', { status: 'Confirmado', payment: 'Pago' }, { paid: 50 }],
  ['a coupon', { value: 40, coupon: 'VIP', discount: 10 }, { discount: 10 }],
  ['a package that will pay', { clientId: 'ana' }, { isIncluded: true }],
  ['a package that has paid', { clientId: 'ana', status: 'Realizado', packageId: 'p' }, { isIncluded: true }],
  ['a package, but was missed', { clientId: 'ana', status: 'No-show' }, {}],
])('the till knows what a visit brings along: %s', (_, fields, along) => {
  const one = visit({ clientId: 'eva', service: 'Corte', value: 50, ...fields });
  const records = moneyRecords({ appointments: [one], packages: [soldPackage()], today: one.date });
  expect(broughtAlong([service('Corte', 50)], records, one.clientId)).toEqual({
    ...{ isIncluded: false, paid: 0, deposit: 0, discount: 0 },
    ...along,
  });
});

// While one visit is open, the paid one is left out of the sums, so its money is not set against
// the other.
test('of two visits the till means the one that is still open', () => {
  const [early, late] = ['early', 'late'].map((id) =>
    visit({ id, clientId: 'eva', service: 'Corte', value: 50 }),
  );
  const appointments = [
    { ...early!, payment: 'Pago' as const },
    { ...late!, value: 40, coupon: 'VIP', discount: 10 },
  ];
  const records = moneyRecords({ appointments, today: late!.date });
  expect(broughtAlong([service('Corte', 50)], records, 'eva')).toMatchObject({ paid: 0, discount: 10 });
});

// With no items to go by, the sum of 50 is matched to what is open: the visit of 80 does not fit.
// Nothing is settled until the sale has a client. Cancelling it brings the 50 back as debt, 130
// with the other visit.
test('a Pix code without items pays the visit of which just that is open, once somebody says whose it was', () => {
  const visits = [cut, visit({ ...cut, id: 'eva', clientId: 'eva', value: 80 })];
  const before = moneyRecords({ appointments: visits, today: cut.date });
  const code = sale({ items: [], total: 50, date: cut.date, time: '11:00', clientId: null });
  expect(ownersAsked(code, before, code.time, null)).toEqual([cut.clientId]);
  expect(visitsSold(code, before).appointments).toEqual([]);
  const named: Sale = { ...code, clientId: cut.clientId };
  const paid = visitsSold(named, before).appointments.map(({ after }) => after);
  const records = { ...before, sales: [named], appointments: laid(visits, paid) };
  const money = (now: typeof records) => [incomeOf(now, ALWAYS).total, debtsOf(now).total];
  expect([money(records), money(cancelled(records))]).toEqual([
    [50, 80],
    [0, 130],
  ]);
});

test('a visit that the package will pay is left alone', () => {
  const booked: Appointment = { ...cut, status: 'Agendado' };
  // The package is still to pay for this booking, so it already counts as covered and the sale
  // must not pay it as well.
  const records = moneyRecords({ appointments: [booked], packages: [soldPackage()] });
  const made = sale({ clientId: 'ana', date: cut.date, items: [service('Corte', 50)] });
  expect(visitsSold(made, records).appointments).toEqual([]);
});
