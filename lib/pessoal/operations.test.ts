/*
 * Runs the money operations on simulated phones against one backend that is started for the whole
 * run. Every phone of a test belongs to the same new user but has its own stores, so two phones
 * differ until `sync()` is called on them. That is why the tests with two phones sync `a`, `b` and
 * then `a` again: what `b` did can reach `a` only in the third round. The cases at the end need no
 * phone, since they hand plain lists to `automaticDebit` and count the payments it proposes.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { keepConsequences } from '@/lib/consequences/keepConsequences';
import { allRecords } from '@/lib/data/allRecords';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { addDays, today } from '@/lib/format/dates';
import { noRecords } from '@/lib/negocio/dinheiro/records';

import { automaticDebit } from './automacoes/automaticDebit';
import { RULES } from './automacoes/rows';
import { pessoalOperations } from './operations';
import type { FinBill } from './records';
import { BILLS, CARDS, GOALS, SETTINGS, TXS } from './rows';
import { bill, card, deposits, goal, purchase } from './testing/records';

let backend: TestBackend;
let user: TestUser;
beforeAll(async () => {
  backend = await startBackend();
}, 60_000);
// The records made for the tests have fixed ids, such as `b` for a bill and `g` for a goal, and
// many expectations compare the whole content of a store. With a user shared between tests, the
// records of one would turn up in the next.
beforeEach(async () => {
  user = await backend.newUser();
});
afterAll(() => backend.stop());

/** What the phone does by itself after a sync. */
const payAutomatically = ({ device, txs, bills }: Awaited<ReturnType<typeof phone>>) => {
  // The lists are read at the moment of the call, so calling this again after a sync starts from
  // the payments that have arrived by then.
  const known = { txs: txs.current(), bills: bills.current(), today: today(), accounts: [] };
  void keepConsequences(automaticDebit(known), { txs, bills }, device);
};

/** A phone with the money of the household. */
async function phone() {
  // Called twice in one test, this gives two devices of the same user.
  const device = await newDevice(backend, user);
  const stores = {
    txs: await openDocuments(device, TXS),
    cards: await openDocuments(device, CARDS),
    bills: await openDocuments(device, BILLS),
    goals: await openDocuments(device, GOALS),
    settings: await openDocuments(device, SETTINGS),
    rules: await openDocuments(device, RULES),
  };
  // `removeTx` also looks at the records of the business to open debts again. Here these are
  // empty, so in these tests only bills can become due again.
  const nobody = { clients: [], appointments: [], clientById: () => undefined, nameOf: () => '' };
  const { now, keep } = allRecords(stores, { ...device, current: () => nobody });
  // The order of the spreads matters: the empty records come first, and what the stores really
  // hold replaces them.
  const records = { keep, now: () => ({ ...noRecords(today()), ...now(), batches: [] }) };
  return {
    device,
    ...stores,
    ...pessoalOperations(stores, records),
    entries: () => stores.txs.current().map(({ date, amount }) => [date, amount]),
    // Looks at the first goal only, and gives undefined while there is none.
    saved: () => stores.goals.current()[0]?.deposits.map(({ amount }) => amount),
    async sync() {
      // One store after the other, the rules last.
      for (const store of Object.values(stores)) await store.sync();
    },
  };
}

const income = { date: '2027-03-05', description: 'Salário', amount: 234.56, type: 'receita' } as const;
const ours = { paid: true, scope: 'pessoal' } as const;

test('a card purchase is split over the months, and saved twice it stays one', async () => {
  const { addTx, entries } = await phone();
  const bought = { ...purchase('2027-01-31', 100), id: 'sofa' };
  // The first part keeps the id `sofa`, and the others get ids worked out from `sofa|1` and
  // `sofa|2`. The second call therefore writes over the same three entries.
  addTx(bought, 3);
  addTx(bought, 3);
  // The cent left over from 100 / 3 goes to the first part: 33.34 + 33.33 + 33.33 = 100. The day
  // is cut to the 28th in February but is the 31st again in March, so a short month doesn't shift
  // those after it.
  expect(entries()).toEqual([
    ['2027-01-31', 33.34],
    ['2027-02-28', 33.33],
    ['2027-03-31', 33.33],
  ]);
  // Without a card the three parts are ignored.
  expect(addTx({ ...income, ...ours, type: 'despesa', accountId: 'a', cardId: null }, 3)).toHaveLength(1);
});

test('a part of each new income goes into a goal, without an expense; an edit adds nothing, and corrects it', async () => {
  const { addTx, correctTx, saved, rules, goals, txs } = await phone();
  goals.save(goal());
  // Both rules feed the same goal, so the second deposit must be added to the goal as the first
  // one left it, or the first would be lost.
  for (const pct of [10, 50]) rules.save({ kind: 'guardar', goalId: 'g', pct, enabled: true });
  const [entry] = addTx({ ...income, ...ours });
  addTx({ ...entry!, note: 'março' });
  // 10% of 234.56 is 23.456, rounded to 23.46, and 50% is 117.28. The second `addTx` has a known
  // id, so it puts nothing aside.
  expect(saved()).toEqual([23.46, 117.28]);
  expect(txs.current()).toMatchObject([{ note: 'março' }]);
  correctTx({ ...entry!, amount: 1000 });
  // The first deposit becomes exactly 100. Scaling the rounded 23.46 up to the new amount would
  // give 100.02.
  expect(saved()).toEqual([100, 500]);
});

test('a category that the app looks for later is not changed by a rule', async () => {
  const { addTx, rules } = await phone();
  rules.save({ kind: 'categoria', match: 'das', category: 'Impostos', enabled: true });
  const das = { ...income, ...ours, description: 'DAS MEI', type: 'despesa', category: 'DAS MEI' } as const;
  // The text `das` matches the description in capitals too, so only `keepCategory` holds the rule
  // back here.
  expect(addTx(das, 1, { keepCategory: true })).toMatchObject([{ category: 'DAS MEI' }]);
  expect(addTx(das)).toMatchObject([{ category: 'Impostos' }]);
});

test('two quick taps pay a bill once; who wants to pays a day again', async () => {
  const { payBill, bills, txs } = await phone();
  const seen = bills.save(bill());
  // Both calls get the bill as it was before the first payment. The second finds that payment by
  // its id and sees that the stored bill has moved on, so it returns what is there.
  const [first, second] = [payBill(seen), payBill(seen)];
  expect([second.id, txs.current().length]).toEqual([first.id, 1]);
  // With the old due date set again, the stored bill is once more as the person saw it. This
  // counts as a wish to pay again, and the new payment gets another id.
  bills.update(seen.id, { nextDue: seen.nextDue });
  payBill(seen);
  expect(txs.current()).toHaveLength(2);
});

test('money put into a goal leaves the account, and comes back to it; a goal is reached while its money is there', async () => {
  const { correctTx, deposit, goals, saved, txs } = await phone();
  const trip = goals.save(goal({ target: 50, name: 'Viagem' }));
  deposit(trip, 50, 'a');
  deposit(trip, -20, 'a');
  // 50 - 20 leaves 30 of the target of 50, so the goal is open again.
  expect([saved(), goals.current()[0]?.done]).toEqual([[50, -20], false]);
  expect(txs.current()).toMatchObject([
    { description: 'Guardado: Viagem', amount: 50, type: 'despesa', accountId: 'a', category: 'Metas' },
    { description: 'Retirado: Viagem', amount: 20, type: 'receita', accountId: 'a', category: 'Metas' },
  ]);
  const [put, taken] = txs.current();
  // A deposit made from an account has the same id as its entry, which is how a correction of the
  // entry finds it. The entry for money taken out has a positive amount, so its 30 becomes -30 in
  // the goal, and 90 - 30 = 60 reaches the target.
  correctTx({ ...put!, amount: 90 });
  correctTx({ ...taken!, amount: 30, date: '2027-01-02' });
  expect(goals.current()).toMatchObject([
    { deposits: [{ amount: 90 }, { amount: -30, date: '2027-01-02' }], done: true },
  ]);
});

test('money put into a goal by mistake is taken back out of both, also once it was sent', async () => {
  const [a, b] = [await phone(), await phone()];
  const trip = a.goals.save(goal({ target: 50, deposits: deposits(20) }));
  const undo = a.deposit(trip, 500, 'a');
  for (const { sync } of [a, b]) await sync();
  expect(b.goals.current()).toMatchObject([{ done: true }]);
  // The undo runs after `b` has received the deposit, so the removal has to win over the copy that
  // `b` still holds.
  undo();
  for (const { sync } of [a, b, a]) await sync();
  for (const { saved, goals, txs } of [a, b]) {
    expect([saved(), goals.current()[0]?.done, txs.current()]).toEqual([[20], false, []]);
  }
});

test('an invoice and a bill are paid today', async () => {
  const { payInvoice, payBill, bills } = await phone();
  expect(payInvoice(card({ name: 'Cartão azul' }), 80, 'a', '2025-03')).toMatchObject({
    date: today(),
    description: 'Fatura Cartão azul 03/2025',
    category: 'Pagamento de fatura',
    cardId: 'c',
    accountId: 'a',
  });
  // An amount of 0 is kept as given and not replaced by the usual one, and the bill still moves on
  // to its next due date.
  expect(payBill(bills.save(bill()), 0)).toMatchObject({ date: today(), amount: 0, billId: 'b' });
  expect(bills.current()).toMatchObject([{ nextDue: '2027-04-10' }]);
});

test('a payment by mistake is taken back: the bill is due again, with its boleto', async () => {
  const { payBill, takeBackPayment, removeTx, bills, txs } = await phone();
  const light = bills.save(bill({ nextDue: '2027-01-31', barcode: '836' }));
  const payment = payBill(light);
  // A barcode belongs to one due date, so paying clears it.
  expect(bills.current()).toMatchObject([{ nextDue: '2027-02-28', barcode: null }]);
  takeBackPayment(light, payment.id);
  expect([bills.current(), txs.current()]).toMatchObject([[{ nextDue: '2027-01-31', barcode: '836' }], []]);

  // `takeBackPayment` was handed the bill as it was before. `removeTx` knows only the id of the
  // entry, and must still find the old due date and barcode.
  const undo = removeTx(payBill(light).id);
  expect(bills.current()).toMatchObject([{ nextDue: '2027-01-31', barcode: '836' }]);
  undo();
  expect([bills.current(), txs.current()]).toMatchObject([
    [{ nextDue: '2027-02-28', barcode: null }],
    [{ billId: 'b' }],
  ]);
});

test('a bill that pays itself is due again only where it would not pay at once', async () => {
  const { payBill, removeTx, bills } = await phone();
  for (const days of [0, 5]) {
    const due = addDays(today(), days);
    const light = bills.save(bill({ id: `b${days}`, nextDue: due, autoPay: true, recurrence: 'semanal' }));
    removeTx(payBill(light).id);
    // Due today and opened again, the bill would be debited at once, so it stays a week further
    // on. Due in five days, it goes back to its date. The bill of the current round is the last in
    // the list.
    expect(bills.current().at(-1)?.nextDue).toBe(days > 0 ? due : addDays(due, 7));
  }
});

test('with the payment of a shared bill goes what the others still owe of it, and comes back with it', async () => {
  const { payBill, removeTx, bills, txs } = await phone();
  const split = ['Lia', 'Rui'].map((name) => ({ name, share: 40 }));
  const payment = payBill(bills.save(bill({ amount: 120, split })));
  const amounts = () => txs.current().map(({ amount }) => amount);
  expect(amounts()).toEqual([120, 40, 40]);
  // This share has been paid back, so it is real income and stays when the payment goes. Only the
  // other 40 is removed along with the 120.
  txs.update(txs.current()[1]!.id, { paid: true });
  const undo = removeTx(payment.id);
  expect(amounts()).toEqual([40]);
  undo();
  // Restored entries may come back in another order. Without a comparer `sort` compares numbers as
  // text, which puts 120 before 40.
  expect(amounts().sort()).toEqual([120, 40, 40]);
});

test('a bill that is paid on two phones has one payment; who pays the same day again on purpose makes a second', async () => {
  const [a, b] = [await phone(), await phone()];
  const light = a.bills.save(bill());
  await a.sync();
  await b.sync();
  // Each phone works out the id of the payment from the bill, so both write the same entry, and
  // after the syncs the later amount of 130 stands on both.
  a.payBill(light);
  b.payBill(light, 130);
  for (const device of [a, b, a]) await device.sync();
  expect(a.entries()).toEqual([[today(), 130]]);
  expect(b.entries()).toEqual(a.entries());
  a.bills.update(light.id, { nextDue: light.nextDue });
  a.payBill(light);
  expect(a.entries()).toHaveLength(2);
});

test('a bill that pays itself, 70 days late, is paid three times, also when two phones do it', async () => {
  const [a, b] = [await phone(), await phone()];
  // A monthly bill that is 70 days late has due dates about 70, 40 and 10 days ago. The fourth
  // lies some 20 days ahead, so exactly three payments are expected.
  const rent = a.bills.save(bill({ nextDue: addDays(today(), -70), autoPay: true }));
  await a.sync();
  await b.sync();
  // Meanwhile the person changes its amount on the second phone.
  b.bills.update(rent.id, { amount: 130 });
  payAutomatically(a);
  payAutomatically(b);
  for (const { sync } of [a, b, a]) await sync();

  for (const device of [a, b]) {
    const { txs, bills } = device;
    // After the syncs another run must find nothing left to pay, or the count would rise above
    // three.
    payAutomatically(device);
    expect(txs.current()).toHaveLength(3);
    expect(txs.current()).toContainEqual(
      expect.objectContaining({ date: rent.nextDue, amount: 130, note: 'Débito automático' }),
    );
    expect(bills.current()).toMatchObject([{ amount: 130 }]);
    expect(bills.current()[0]!.nextDue > today()).toBe(true);
  }
});

test('what was picked by hand stays as it is, and a rule gives the rest', async () => {
  const { addTx, rules } = await phone();
  const uber = {
    kind: 'categoria',
    match: 'uber',
    category: 'Transporte',
    scope: 'pessoal',
    enabled: true,
  } as const;
  rules.save({ ...uber, goalId: null, pct: null });
  const ride = {
    ...purchase('2027-03-05', 20),
    cardId: null,
    description: 'Uber',
    category: 'Lazer',
    scope: 'negocio',
  } as const;
  // `keepScope` alone protects the scope, while the rule still sets the category.
  expect(addTx(ride, 1, { keepScope: true })).toMatchObject([{ category: 'Transporte', scope: 'negocio' }]);
  // `keepCategory` protects both, because `keepScope` takes its value when it isn't given.
  expect(addTx(ride, 1, { keepCategory: true })).toMatchObject([{ category: 'Lazer', scope: 'negocio' }]);
});

test('what others owe of a bill feeds a goal only while its payment stands', async () => {
  const { bills, goals, payBill, rules, saved, takeBackPayment } = await phone();
  goals.save(goal({ id: 'g', deposits: [] }));
  rules.save({ kind: 'guardar', goalId: 'g', pct: 10, enabled: true });
  const light = bills.save(bill({ amount: 100, split: [{ name: 'Bia', share: 50 }] }));
  const { id } = payBill(light);
  // The share of 50 is saved as an income through `addTx`, so the rule puts 10% of it aside.
  // Taking the payment back removes the share, and with it this deposit.
  expect(saved()).toEqual([5]);
  takeBackPayment(light, id);
  expect(saved()).toEqual([]);
});

test('a goal loses what was put into it together with the entry, and gets it back', async () => {
  const { goals, txs, deposit, removeTx, saved } = await phone();
  const goal = goals.save({ name: 'Reserva', target: 1000, deposits: [], done: false, scope: 'pessoal' });
  deposit(goal, 50, 'a');
  // Without an account a deposit makes no entry, so the one entry that is removed below belongs to
  // the 50.
  deposit(goal, 30, null);
  const undo = removeTx(txs.current()[0]!.id);
  expect(saved()).toEqual([30]);
  undo();
  // The deposit that was put back goes to the end of the list, not to its old place.
  expect(saved()).toEqual([30, 50]);
});

// The number is how many entries the debit makes: a shared bill gives two, the payment and the
// share that is owed.
test.each<[string, Partial<FinBill>, number]>([
  ['takes a bill on its day', {}, 1],
  ['notes what others owe of it', { split: [{ name: 'Lia', share: 20 }] }, 2],
  ['takes nothing from an account that was archived', { accountId: 'archived' }, 0],
  ['takes no bill that was switched off', { active: false }, 0],
])('an automatic debit %s', (_, fields, payments) => {
  const { changes } = automaticDebit({
    bills: [bill({ autoPay: true, accountId: 'a', nextDue: today(), ...fields })],
    txs: [],
    today: today(),
    accounts: [
      { id: 'a', kind: 'corrente', archived: false },
      { id: 'archived', kind: 'corrente', archived: true },
    ],
  });
  expect(changes.txs).toHaveLength(payments);
});
