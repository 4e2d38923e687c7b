/*
 * Pays debts through useReceive against opened records and compares the state before, after and
 * once undone. The tests save records, let debtsOf or a visit name what to pay, and read totals
 * that are derived from the stores again. The undo is taken from the mocked toast, so a test has
 * to pick the call that belongs to its payment.
 */
import { act } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { packages } from '@/lib/clientes/pacotes/stores';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { club } from '@/lib/cobrancas/clube/stores';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { openRecords } from '@/lib/data/testing/openRecords';
import { addDays, today } from '@/lib/format/dates';
import { sales } from '@/lib/loja/stores';
import { sale } from '@/lib/loja/testing/records';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { liveEntries } from '@/lib/negocio/dinheiro/liveEntries';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';
import { txs } from '@/lib/pessoal/stores';
import { entry } from '@/lib/pessoal/testing/records';

import { paymentOf } from './settle';
import { useReceive } from './useReceive';

/**
 * Renders the hook beside the stores it changes, so that one app() shows the records and the
 * action of the same render.
 */
async function open() {
  const { app, ...opened } = await openRecords(() => ({
    data: useData(),
    receive: useReceive(),
    sales: sales.use(),
    packages: packages.use(),
    gifts: giftCards.use(),
    club: club.use(),
    txs: txs.use(),
  }));
  const records = () => {
    const { data, ...stores } = app();
    const all = moneyRecords({
      appointments: data.appointments,
      sales: stores.sales.items,
      packages: stores.packages.items,
      gifts: stores.gifts.items,
      club: stores.club.items,
      txs: stores.txs.items,
    });
    // Entries pass through liveEntries with the other records, so that a bank line linked to a
    // payment doesn't add to the income a second time.
    return { ...all, txs: liveEntries(all.txs, all) };
  };
  const money = () => ({ owed: debtsOf(records()).total, cameIn: incomeOf(records(), ALWAYS).total });
  // The payments carry no amount, so each row is paid with all that is open of it.
  const receiveAll = () => act(() => app().receive(debtsOf(records()).rows.map((row) => paymentOf(row))));
  return { ...opened, app, money, receiveAll };
}

// Two payments in one call: 35 + 20 leaves nothing owed, brings in 55 and shows a single toast.
test('one payment settles two visits: both leave what is owed, and it counts once', async () => {
  const { app, money, receiveAll, show } = await open();
  const done = { status: 'Realizado' } as const;
  await act(() =>
    app().data.saveAppointments([
      visit({ ...done, id: 'cut', value: 35 }),
      visit({ ...done, id: 'beard', value: 20 }),
    ]),
  );
  expect(money()).toEqual({ owed: 55, cameIn: 0 });
  await receiveAll();
  expect(money()).toEqual({ owed: 0, cameIn: 55 });
  expect(show).toHaveBeenCalledTimes(1);
});

test('what came on another day counts on that day', async () => {
  const { app } = await open();
  await act(() => app().data.saveAppointments([visit({ id: 'cut', status: 'Realizado', value: 35 })]));
  // The second argument is left out as no entry was told; the third is the day that the new part
  // gets instead of today.
  await act(() => app().receive([{ kind: 'appt', id: 'cut' }], undefined, '2026-12-28'));
  expect(app().data.appointments[0]?.parts).toMatchObject([{ on: '2026-12-28', amount: 35 }]);
});

test('who pays more than is owed has paid all of it, and the rest counts by itself; "Desfazer" takes both back', async () => {
  const { app, money, show } = await open();
  await act(() => app().data.saveAppointments([visit({ status: 'Realizado', value: 35 })]));
  // The entry is a draft without an id, as it isn't stored yet. Of its 40 the visit takes 35, and
  // the other 5 still count as income.
  const told = {
    ...entry({ date: today(), type: 'receita', amount: 40, scope: 'negocio' }),
    id: undefined,
  };
  await act(() =>
    app().receive(
      app().data.appointments.map(({ id }) => ({ kind: 'appt', id })),
      told,
    ),
  );
  expect(money()).toEqual({ owed: 0, cameIn: 40 });
  // The undo has to remove the 5 as well as open the visit: with the visit alone, cameIn would
  // stay above 0.
  await act(async () => show.mock.lastCall![1]!.undo!());
  expect(money()).toEqual({ owed: 35, cameIn: 0 });
});

test('debts of every kind are paid together or not at all, and one "Desfazer" opens them again', async () => {
  const { account, app, money, receiveAll, show } = await open();
  await act(async () => {
    await app().data.saveAppointments([
      visit({ id: 'cut', status: 'Realizado', value: 35 }),
      visit({ id: 'session', status: 'Realizado', value: 40, packageId: 'package' }),
    ]);
    app().sales.save(sale({ clientId: 'ana', total: 20, paid: false }));
    app().gifts.save(giftCard({ buyer: 'Ana', paid: false }));
    app().club.save(clubMember({ startDate: '2027-01-20' }));
    app().packages.save(soldPackage({ id: 'package', price: 200, paid: false }));
  });
  const before = money();
  // The visits, the sale and the package come to 35 + 40 + 20 + 200 = 295 at most, so a total
  // above 355 needs the gift card or the club too.
  expect(before.owed).toBeGreaterThan(355);

  // Fails one transaction, so the first receiveAll must leave all lists as they were, although
  // documents show their change before it is kept. The second one goes through.
  jest.spyOn(account.sql, 'transaction').mockRejectedValueOnce(new Error('The disk is full'));
  // Taking a change back removes the document and saves it again, which must not give the package
  // a new date.
  const soldAt = app().packages.items[0]!.createdAt;
  await receiveAll();
  expect(money()).toEqual(before);
  // Its money counts on that day.
  expect(app().packages.items[0]!.createdAt).toBe(soldAt);

  // Forgets the earlier toasts, so that the count of one and calls[0] below are about the payment
  // that worked.
  show.mockClear();
  await receiveAll();
  expect(money()).toEqual({ owed: 0, cameIn: before.owed });
  expect(show).toHaveBeenCalledTimes(1);
  await act(async () => show.mock.calls[0]![1]!.undo!());
  expect(money()).toEqual(before);
});

test('as much as the deposit that is waited for is the deposit, and "Desfazer" takes it back whole', async () => {
  const { app, money, show } = await open();
  const date = addDays(today(), 9);
  await act(() =>
    app().data.saveAppointments([visit({ date, value: 100, deposit: 30, depositStatus: 'pendente' })]),
  );
  const said = () => app().data.appointments.map((one) => [one.status, one.depositStatus, one.parts ?? []]);
  const before = said();
  // 30 equals the open deposit and not the value of 100, so paymentOf marks it as the deposit. An
  // amount of 100 would pay the price instead.
  await act(() => app().receive([paymentOf({ kind: 'visit', record: app().data.appointments[0]! }, 30)]));
  // A deposit changes the status of the visit and adds no part, yet its 30 counts as income below.
  expect(said()).toEqual([['Confirmado', 'pago', []]]);
  expect(money().cameIn).toBe(30);
  await act(async () => show.mock.lastCall![1]!.undo!());
  expect(said()).toEqual(before);
});

test('who pays for a visit that is over was there; who pays ahead, or has missed it, is still to come', async () => {
  const { app, show } = await open();
  // Starting at midnight and lasting a minute, today's visit is over, while the same booking
  // tomorrow isn't.
  const booked = {
    date: today(),
    time: '00:00',
    durationMin: 1,
    clientResponse: 'remarcar',
    value: 50,
  } as const;
  const visits = [
    visit({ ...booked, id: 'over' }),
    visit({ ...booked, id: 'to come', date: addDays(today(), 1) }),
    visit({ ...booked, id: 'missed', status: 'No-show' }),
  ];
  await act(() => app().data.saveAppointments(visits));
  const said = () =>
    Object.fromEntries(
      app().data.appointments.map(({ id, ...a }) => [id, [a.status, a.clientResponse, a.payment]]),
    );
  const before = said();
  // All three become paid, but only the one that is over turns to done and loses the client's wish
  // to move it.
  const after = {
    over: ['Realizado', null, 'Pago'],
    'to come': ['Agendado', 'remarcar', 'Pago'],
    missed: ['No-show', 'remarcar', 'Pago'],
  };

  await act(() => app().receive(visits.map(({ id }) => ({ kind: 'appt', id }))));
  expect(said()).toEqual(after);
  await act(async () => show.mock.lastCall![1]!.undo!());
  // The undo has to bring back the status and the client's response together with the payment.
  expect(said()).toEqual(before);

  // Marking a single visit as paid by setPayment must have the same effect on it as useReceive,
  // and leave the other two alone.
  await act(() => app().data.setPayment('over', 'Pago'));
  expect(said()).toEqual({ ...before, over: after.over });
  await act(async () => show.mock.lastCall![1]!.undo!());
  expect(said()).toEqual(before);
});
