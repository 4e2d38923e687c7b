/*
 * Tests the provider of clients and appointments through a small list on the screen, with an
 * in-memory database and a mocked toast. Buttons start the operations, the list shows what the
 * provider holds, and the toast mock keeps the messages along with their undo functions.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react';

import { AccountContext } from '@/lib/data/account';
import { onFault } from '@/lib/data/faults';
import { useSyncState } from '@/lib/data/sync/syncState';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';

import { DataProvider, useData } from './DataProvider';

/**
 * Shared by the tests and cleared before each, so that `lastCall` belongs to the test at hand.
 */
const show = jest.fn<void, [string, ToastOptions?]>();
beforeEach(() => show.mockClear());

function Agenda() {
  const data = useData();
  if (!data.ready) return <p>Carregando</p>;
  return (
    <ul>
      {data.appointments.map(({ id, clientId, status }) => (
        <li key={id}>
          {data.clientById(clientId)?.name}: {status}
          <button onClick={() => void data.setStatus(id, 'Cancelado')}>Cancelar</button>
          <button onClick={() => void data.setStatus(id, 'Realizado')}>Concluir</button>
          <button onClick={() => void data.deleteClient(clientId)}>Excluir cliente</button>
        </li>
      ))}
    </ul>
  );
}

/**
 * Starts with one client, Bia, and one scheduled visit. The hook is drawn beside `Agenda` under
 * the same provider, so a test can call operations directly and see their effect in the list.
 */
async function open() {
  const file = await memoryFile();
  const account = await openAccount('ana', file);
  // Waits for a query of its own inside `act`, so that database work begun earlier can finish and
  // be drawn.
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  const { result } = renderHook(() => ({ ...useData(), ...useSyncState() }), {
    wrapper: ({ children }) => (
      <ToastContext value={{ show }}>
        <AccountContext value={account}>
          <DataProvider>
            <Agenda />
            {children}
          </DataProvider>
        </AccountContext>
      </ToastContext>
    ),
  });
  const data = () => result.current;
  expect(screen.getByText('Carregando')).toBeTruthy();
  await settle();
  await act(async () => {
    const { id } = await data().saveClient({ name: 'Bia', phone: '' });
    const visit = { clientId: id, date: '2027-03-01', time: '10:00', service: 'Corte', value: 50 };
    await data().saveAppointment({ ...visit, status: 'Agendado', payment: 'Pendente' });
  });
  const press = async (name: string) => {
    fireEvent.click(screen.getByText(name));
    await settle();
  };
  // Does what tapping the undo button of the latest message would do.
  const undo = () => act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  return { account, file, press, undo, settle, data };
}

const list = () => screen.getByRole('list').textContent ?? '';

test('a change shows at once, and "Desfazer" takes it back', async () => {
  const { press, undo, data } = await open();
  await press('Cancelar');
  expect(list()).toMatch(/^Bia: Cancelado/);
  expect(show.mock.lastCall?.[0]).toBe('Marcado como Cancelado.');
  await undo();
  expect(list()).toMatch(/^Bia: Agendado/);

  await press('Excluir cliente');
  // The visits of a deleted client leave the list with the client, and undoing brings back both.
  expect([list(), data().clients]).toEqual(['', []]);
  expect(show.mock.lastCall?.[0]).toBe('Cliente excluído.');
  await undo();
  expect(list()).toMatch(/^Bia: Agendado/);
});

test('a finished visit needs no message; the same status again writes nothing', async () => {
  const { press, data, settle } = await open();
  await press('Concluir');
  await settle();
  const waiting = data().pendingCount;
  // Two records wait to be synced: the client and the visit.
  expect([list().startsWith('Bia: Realizado'), waiting]).toEqual([true, 2]);
  await press('Concluir');
  await settle();
  expect(data().pendingCount).toBe(waiting);
  expect(show).not.toHaveBeenCalled();
});

test('a change that the device does not keep is told, also to who runs the service, and the list stays true', async () => {
  const { file, data } = await open();
  const noted = jest.fn();
  onFault(noted);
  // The database file fails after two more steps, in the midst of the test rather than while
  // opening.
  file.killAfter(2);
  await act(() => expect(data().setStatus(data().appointments[0]!.id, 'Cancelado')).rejects.toThrow());
  expect(noted).toHaveBeenCalledTimes(1);
  expect(show.mock.lastCall?.[0]).toMatch(/não guardou/);
  // The failed change must not linger on the screen: the visit is still scheduled.
  expect(list()).toMatch(/^Bia: Agendado/);
});
