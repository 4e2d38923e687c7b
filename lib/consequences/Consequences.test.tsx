/*
 * Mounts the consequences next to the real data and stores, on a memory database, and checks what
 * changes by itself after an edit, a sale or a sync. Tests change records through `data()`, wait
 * with `settle()` for the effects and their saves, then read the records and the toasts. Syncs are
 * only announced through a context, so each test decides when one ends and how.
 */
import { act, renderHook } from '@testing-library/react';
import { createContext, useContext, useState, type PropsWithChildren } from 'react';

import { BY_ITSELF } from '@/lib/agenda/byItself';
import { visit } from '@/lib/agenda/testing/visit';
import { packages } from '@/lib/clientes/pacotes/stores';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { club } from '@/lib/cobrancas/clube/stores';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import type { Appointment } from '@/lib/data/records';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { SyncContext, type SyncRun } from '@/lib/data/sync/syncState';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { today } from '@/lib/format/dates';
import { LojaProvider, useLoja } from '@/lib/loja/LojaProvider';
import { item } from '@/lib/loja/testing/records';
import { useSell } from '@/lib/loja/useSell';
import { bills, txs } from '@/lib/pessoal/stores';
import { bill } from '@/lib/pessoal/testing/records';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';

import { Consequences } from './Consequences';

/**
 * One mock serves as the toast of all tests, so its calls have to be cleared before each, or
 * counts and last calls would come from an earlier test.
 */
const show = jest.fn<void, [string, ToastOptions?]>();
beforeEach(() => show.mockClear());

/** Ends a sync. */
const SyncedContext = createContext<(run: Partial<SyncRun>) => void>(() => undefined);
/**
 * Holds the last sync as state. It starts as null, so nothing that waits for a sync runs until a
 * test ends one.
 */
function Synced({ children }: PropsWithChildren) {
  const [lastSync, setLastSync] = useState<SyncRun | null>(null);
  // Without arguments this is a complete sync. Each call makes a new object, so the effect that
  // depends on `lastSync` runs again even when two syncs look alike.
  const end = (run: Partial<SyncRun>) => setLastSync({ ok: true, pushed: 0, pulled: 0, at: 0, ...run });
  return (
    <SyncContext value={{ lastSync, pendingCount: 0, live: 'off' }}>
      <SyncedContext value={end}>{children}</SyncedContext>
    </SyncContext>
  );
}

async function open() {
  const account = await openAccount('ana', await memoryFile(), new Map([['last_sync_ok', '1']]));
  const { result } = renderHook(
    () => ({
      ...useData(),
      endSync: useContext(SyncedContext),
      packages: packages.use(),
      club: club.use(),
      cards: giftCards.use(),
      bills: bills.use(),
      txs: txs.use(),
      sell: useSell(),
      cancelSale: useLoja().cancelSale,
    }),
    {
      // The component under test sits inside the data, sync and store providers it reads from, and
      // the hook's children share them, so both see the same records.
      wrapper: ({ children }: PropsWithChildren) => (
        <ToastContext value={{ show }}>
          <AccountContext value={account}>
            <DataProvider>
              <Synced>
                <Stores>
                  <Consequences />
                  <LojaProvider>{children}</LojaProvider>
                </Stores>
              </Synced>
            </DataProvider>
          </AccountContext>
        </ToastContext>
      ),
    },
  );
  // The consequences are saved from an effect that nobody awaits. A trivial query gives that work
  // time to get through, and `act` applies the renders it causes.
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  await settle();
  // `data` is a function because every render replaces the result: a value kept from before a
  // change would be stale.
  return { data: () => result.current, settle };
}

// The gift card had paid 100. At a price of 60 it keeps paying 60 and has 40 back. At 0 it pays
// nothing, so the visit has no gift amount and the card lists no use to read one from.
test.each([
  [60, 'R$ 40,00', [60, 60]],
  [0, 'R$ 100,00', [null, undefined]],
])('a gift card has back what a price of %d leaves of it, until "Desfazer"', async (value, back, left) => {
  const { data, settle } = await open();
  const use = { appointmentId: 'visit', date: today(), amount: 100 };
  const paid = { giftCardId: 'card', giftAmount: 100, payment: 'Pago' } as const;
  // Visit and card agree on 100 at first, so nothing is due to the card before the price falls.
  await act(async () => {
    await data().saveAppointment(visit({ value: 100, ...paid }));
    data().cards.save(giftCard({ redemptions: [use] }));
  });
  const { undo } = (await act(() => data().updateAppointment('visit', { value })))!;
  await settle();
  const amounts = () => [data().appointments[0]!.giftAmount, data().cards.items[0]!.redemptions[0]?.amount];
  expect(amounts()).toEqual(left);
  expect(show.mock.lastCall?.[0]).toBe(`O vale VPABCDEFGH recebeu ${back} de volta.`);
  // Undoing the price must also take back what followed from it: card and visit both stand at 100
  // again.
  await act(undo);
  await settle();
  expect(amounts()).toEqual([100, 100]);
});

test('a visit that is done takes a session of the package, and gives it back when it is reopened', async () => {
  const { data, settle } = await open();
  await act(async () => {
    await data().saveClient({ id: 'ana', name: 'Ana', phone: '' });
    await data().saveAppointment(visit({ date: today() }));
    data().packages.save(soldPackage({ id: 'p1', sessionsTotal: 2 }));
  });
  // Waits after the update, since the session is taken or given back in a later save, and returns
  // the visit as it is then.
  const set = async (fields: Parameters<ReturnType<typeof data>['updateAppointment']>[1]) => {
    await act(() => data().updateAppointment('visit', fields));
    await settle();
    return data().appointments[0];
  };

  expect(await set({ status: 'Realizado' })).toMatchObject({ packageId: 'p1', payment: 'Pago' });
  expect(show.mock.calls).toEqual([['Sessão descontada do pacote. Resta 1 de 2.', { about: 'visit' }]]);
  expect(await set({ status: 'Agendado' })).toMatchObject({ packageId: null, payment: 'Pendente' });
  // Giving the session back is silent: the only toast is still the one for taking it.
  expect(show).toHaveBeenCalledTimes(1);

  // One visit uses up one thing.
  await act(async () => void data().club.save(clubMember({ clientId: 'ana', startDate: today() })));
  // The package has sessions again, yet the club membership covers the visit and the package is
  // left alone.
  const covered = await set({ status: 'Realizado' });
  expect(covered).toMatchObject({ clubMemberId: 'member', packageId: null, payment: 'Pago' });
  expect(await set({ status: 'Agendado' })).toMatchObject({ clubMemberId: null, payment: 'Pendente' });
});

test('a visit is paid with its sale at the till, and open again once that is cancelled', async () => {
  const { data, settle } = await open();
  await act(() => data().saveAppointment(visit({ date: today(), status: 'Realizado' })));
  const cut = item({ productId: 'servico:cut', name: 'Corte', price: 50 });
  const sale = await act(async () =>
    data().sell({ items: [cut], discount: 0, method: 'fiado', clientId: 'ana' }),
  );
  expect(data().appointments).toMatchObject([{ payment: 'Pago' }]);
  await act(async () => data().cancelSale(sale));
  await settle();
  // Cancelling leaves no partial payment behind either, hence the empty `parts`.
  expect(data().appointments).toMatchObject([{ payment: 'Pendente', parts: [] }]);
});

test('a sale at the till pays one visit that is entered after it, and no second one', async () => {
  const { data, settle } = await open();
  const cut = item({ productId: 'servico:cut', name: 'Corte', price: 50 });
  await act(async () => data().sell({ items: [cut], discount: 0, method: 'pix', clientId: 'ana' }));
  // The visits are saved one by one, with a wait between them, so the first has used up the sale
  // before the second exists.
  for (const id of ['mother', 'daughter']) {
    await act(() => data().saveAppointment(visit({ id, date: today(), status: 'Realizado' })));
    await settle();
  }
  const payments = data().appointments.map(({ id, payment }) => [id, payment]);
  // Looked up by id, so the order of the list doesn't matter.
  expect(Object.fromEntries(payments)).toEqual({ mother: 'Pago', daughter: 'Pendente' });
  expect(show.mock.calls.map(([text]) => text)).toEqual(['Já cobrado na venda nº 1.']);
});

test('a session that is said to be unpaid is charged by itself, until that is undone or it is done anew', async () => {
  const { data, settle } = await open();
  await act(async () => {
    await data().saveClient({ id: 'ana', name: 'Ana', phone: '' });
    await data().saveAppointment(visit({ date: today(), status: 'Realizado' }));
    data().packages.save(soldPackage({ id: 'p1', sessionsTotal: 2 }));
  });
  // Two waits, because a saved consequence changes the appointments, and that sets off another
  // pass over them.
  const set = async (change: () => Promise<unknown>) => {
    await act(change);
    await settle();
    await settle();
    return data().appointments[0];
  };
  const update = (fields: Partial<Appointment>) => () => data().updateAppointment('visit', fields);
  expect(await set(update({ value: 80 }))).toMatchObject({ packageId: 'p1', payment: 'Pago' });

  let undo: (() => Promise<void>) | undefined;
  // The marker stands where a package id would. With null, the next pass would take a session for
  // this finished visit again.
  const byItself = { packageId: BY_ITSELF, payment: 'Pendente' };
  const charge = async () => void (undo = (await update({ payment: 'Pendente' })())?.undo);
  expect(await set(charge)).toMatchObject(byItself);
  expect(await set(() => undo!())).toMatchObject({ packageId: 'p1', payment: 'Pago' });

  expect(await set(charge)).toMatchObject(byItself);
  // Reopening clears the marker, so finishing the visit once more takes a session as usual.
  expect(await set(update({ status: 'Agendado' }))).toMatchObject({ packageId: null });
  expect(await set(update({ status: 'Realizado' }))).toMatchObject({ packageId: 'p1', payment: 'Pago' });
});

test('a change that a person makes at the same time stays', async () => {
  const { data, settle } = await open();
  await act(async () => void (await data().saveAppointment(visit())));
  // The visit as it was before the edit, which the derived save below is based on.
  const [read] = data().appointments;
  await act(async () => {
    const edit = data().updateAppointment('visit', { value: 80 });
    // Neither save is awaited before the other starts. The derived one comes from an outdated
    // visit, so it is dropped and the empty result says that nothing was saved.
    const derived = data().saveDerivedAppointments([{ ...read!, payment: 'Pago' }]);
    expect(await derived).toEqual([]);
    await edit;
  });
  await settle();
  expect(data().appointments[0]).toMatchObject({ value: 80, payment: 'Pendente' });
});

test('a bill pays itself only after a sync, also one without a network', async () => {
  const { data, settle } = await open();
  // The bill has been due since 2020, so only the lack of a sync holds the payment back.
  act(() => void data().bills.save(bill({ recurrence: 'unica', nextDue: '2020-03-10', autoPay: true })));
  await settle();
  expect(data().txs.items).toEqual([]);
  // A failed sync is followed up at once, without the quiet time, so no timer has to be advanced.
  act(() => data().endSync({ ok: false, offline: true }));
  // The entry has the due date, not today's, and a bill that occurs once is inactive afterwards.
  expect(data().txs.items).toMatchObject([{ date: '2020-03-10', note: 'Débito automático' }]);
  expect(data().bills.items).toMatchObject([{ active: false }]);
});

test('what followed from a sync is told once all of it is there', async () => {
  const { data, settle } = await open();
  // A confirmed visit that still has a fee of 20: the fee has to go and the price of 50 to return.
  const moved = { status: 'Confirmado', value: 20, noShowFee: 20, priceBeforeFee: 50 } as const;
  await act(async () => void (await data().saveAppointment(visit(moved))));
  jest.useFakeTimers();
  act(() => data().endSync({}));
  act(() => void jest.advanceTimersByTime(1000));
  // The second sync comes after 1000 ms and starts the 2000 ms anew. Nothing has happened 1999 ms
  // later, and the work runs with the next one, 3000 ms after the first sync.
  act(() => data().endSync({}));
  act(() => void jest.advanceTimersByTime(1999));
  expect(data().appointments).toMatchObject([{ value: 20 }]);
  act(() => void jest.advanceTimersByTime(1));
  jest.useRealTimers();
  await settle();
  expect(data().appointments).toMatchObject([{ value: 50, noShowFee: null }]);
  expect(show.mock.calls).toMatchObject([
    [expect.stringContaining('não é mais falta'), { action: { label: 'Entendi' } }],
  ]);
});

// Two visits claim the only session of a package. The first round makes one of them known, so the
// other is news in the second.
test('one session, one visit paid, in a hurry: the app is left before two seconds have passed', async () => {
  const { data, settle } = await open();
  const done = (id: string, time: string) =>
    visit({ ...{ id, time, date: today() }, status: 'Realizado', payment: 'Pago', packageId: 'p1' });
  await act(async () => {
    await data().saveAppointment(done('here', '15:00'));
    data().packages.save(soldPackage({ id: 'p1', sessionsTotal: 1 }));
  });
  /** Nobody waits for what follows from it. */
  const syncAndLeave = async () => {
    await settle();
    act(() => data().endSync({}));
    // Leaving the app runs the waiting work immediately instead of after two seconds.
    look('hidden');
    await settle();
  };
  const look = (state: DocumentVisibilityState) => {
    jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    act(() => void document.dispatchEvent(new Event('visibilitychange')));
  };
  await syncAndLeave();
  look('visible');
  await settle();
  // Saved locally, but it plays the part of a visit that arrives with the next sync.
  await act(async () => void (await data().saveAppointment(done('elsewhere', '09:00'))));
  await syncAndLeave();
  expect(data().appointments.map(({ payment }) => payment)).toEqual(['Pago', 'Pendente']);

  // It is told to somebody who looks.
  expect(show).not.toHaveBeenCalled();
  // The payment was corrected while the app was hidden; the message waited until it is visible
  // again.
  look('visible');
  await settle();
  expect(show).toHaveBeenCalledWith(expect.stringContaining('ficou a receber'), expect.anything());
});
