/*
 * Follows one load of the live lists over a real store, with a visit changed while the load is
 * still running. The listener keeps what each notification showed, so the early view of nearby
 * days can be compared with the complete one.
 */
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';

import { createLiveLists } from './liveLists';
import { createOperations } from './operations';
import { createStore } from './store';

test('the days around today come first, and what changes meanwhile is in both', async () => {
  const store = createStore(await openAccount('ana', await memoryFile()));
  const { saveClient, saveAppointment, updateAppointment } = createOperations(store);
  const visitOf = async (name: string, date: string) => {
    const { id: clientId } = await saveClient({ name, phone: '' });
    const visit = { clientId, date, time: '10:00', service: 'Corte', value: 50 };
    return saveAppointment({ ...visit, status: 'Agendado', payment: 'Pendente' });
  };
  // Loading for 2027-03-03 first reads 2027-02-22 to 2027-03-14, which leaves this visit out and
  // takes Bia's in.
  await visitOf('Zeca', '2020-01-01');
  const { id } = await visitOf('Bia', '2027-03-03');

  const lists = createLiveLists(store);
  const seen: unknown[] = [];
  const names = () => {
    const { all, agenda } = lists.state();
    const inAgenda = agenda.appointments.map((visit) => [
      agenda.clientById(visit.clientId)?.name,
      visit.status,
    ]);
    return { ready: all.ready, clients: all.clients.map(({ name }) => name), inAgenda };
  };
  let changed: Promise<unknown> | undefined;
  lists.subscribe(() => {
    // `??=` starts the update at the first notification only; its own notification would otherwise
    // start another.
    changed ??= updateAppointment(id, { status: 'Confirmado' });
    seen.push(names());
  });
  await lists.load('2027-03-03');
  // The update isn't awaited by the load, so it's awaited here before the final state is compared.
  await changed;

  expect(seen[0]).toEqual({ ready: false, clients: [], inAgenda: [['Bia', 'Agendado']] });
  expect(names()).toEqual({
    ready: true,
    clients: ['Bia', 'Zeca'],
    inAgenda: [
      ['Zeca', 'Agendado'],
      ['Bia', 'Confirmado'],
    ],
  });
  expect(lists.state().agenda.covers('2020-01-01')).toBe(true);
});
