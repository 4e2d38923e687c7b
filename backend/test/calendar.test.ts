/*
 * Reads the agenda as another calendar program would, over plain HTTP with only a token in the
 * address. The visits are written through the signed-in owner, then the iCalendar text is checked
 * for which visits it lists and how it writes them. The tests share one backend.
 */
import { addDays, today } from '../../lib/format/dates';

import { startBackend, type TestBackend } from './backend';
import { openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

test('other calendars read the agenda by a token, until there is a new one', async () => {
  const { client } = await openBusiness(backend, { timezone: 'America/Sao_Paulo' });
  const tomorrow = addDays(today(), 1);
  const visit = { client_id: 'ana', date: tomorrow, time: '09:00', service: 'Corte, barba', updated_at: 1 };
  await client.from('clients').insert({ id: 'ana', name: 'Ana', updated_at: 1 }).throwOnError();
  // Each row changes one thing of the same visit, so only that can be the reason why it is left
  // out.
  for (const row of [
    { id: 'next' },
    { id: 'past', date: addDays(today(), -2) },
    { id: 'removed', deleted: true },
    { id: 'cancelled', status: 'Cancelado' },
  ]) {
    await client
      .from('appointments')
      .insert({ ...visit, ...row })
      .throwOnError();
  }
  const other = await openBusiness(backend);
  await other.client
    .from('appointments')
    .insert({ ...visit, id: 'foreign' })
    .throwOnError();

  const token = async (p_rotate: boolean): Promise<string> =>
    (await client.rpc('ensure_calendar_token', { p_rotate }).throwOnError()).data;
  const read = (t: string) => fetch(`${backend.url}/agenda.ics?t=${t}`);
  const first = await token(false);
  expect(await token(false)).toBe(first);
  const answer = await read(first);
  expect(answer.headers.get('content-type')).toContain('text/calendar');
  const text = await answer.text();
  // The whole list is compared, so another business's visit would fail here as well as a missing
  // one.
  expect(text.match(/^UID:.*/gm)).toEqual(['UID:next@velmora']);
  // The date loses its dashes: 2030-05-04 at 09:00 reads 20300504T090000.
  expect(text).toContain(`DTSTART;TZID=America/Sao_Paulo:${tomorrow.replaceAll('-', '')}T090000\r\n`);
  expect(text).toContain('SUMMARY:Ana · Corte\\, barba\r\n');

  const second = await token(true);
  // PostgreSQL text cannot hold the NUL character that %00 stands for, so this token must end as
  // not found and not as a server error.
  const statuses = [first, second, '', '%00'].map(async (t) => (await read(t)).status);
  expect(await Promise.all(statuses)).toEqual([404, 200, 404, 404]);
});

test('a token is made for nobody else, and the visits behind it are given by the address alone', async () => {
  const stranger = backend.client();
  expect((await stranger.rpc('ensure_calendar_token')).error).not.toBeNull();
  const { client } = await backend.newUser();
  const { data } = await client.rpc('ensure_calendar_token').throwOnError();
  expect((await stranger.rpc('get_calendar', { p_token: data })).error).not.toBeNull();
});
