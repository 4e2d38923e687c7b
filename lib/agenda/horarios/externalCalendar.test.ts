/*
 * Runs the import of an outside calendar against a test backend, with one signed-in user whom both
 * tests share. Calendar text is either passed in directly or handed out by a stubbed server
 * function, and the stored busy times and the link's row are then read back.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';
import { addDays, today } from '@/lib/format/dates';

import { autoSyncIcs, clearIcs, loadExtCal, syncIcs } from './externalCalendar';

let mockUser: TestUser;
// A getter, because mockUser is only set in beforeAll: the client is looked up at each use, not
// when the module is mocked.
jest.mock('@/lib/data/sync/backend', () => ({
  get backend() {
    return mockUser.client;
  },
}));

let server: TestBackend;
beforeAll(async () => {
  server = await startBackend();
  mockUser = await server.newUser();
});
afterAll(() => server.stop());

const LINK = 'https://agenda.example/basic.ics';
/**
 * Has to lie between a day ago and 180 days ahead, the window that syncIcs asks for.
 */
const tomorrow = addDays(today(), 1);
const calendar = (...times: string[]) =>
  `BEGIN:VCALENDAR\n${times
    .map(
      (time) => `BEGIN:VEVENT\nDTSTART:${tomorrow.replaceAll('-', '')}T${time}\nDURATION:PT1H\nEND:VEVENT\n`,
    )
    .join('')}END:VCALENDAR`;

const busy = async () => {
  const { data } = await mockUser.client.from('external_busy').select('starts_at').order('starts_at');
  return data!.map(({ starts_at }: { starts_at: string }) => starts_at.slice(0, 16));
};

/** The calendar that the server reads in the next moments. */
const serve = (text: string) => {
  const invoke = jest.fn(async () => ({ data: { text }, error: null }));
  // Configurable, so that a later call can define the property anew with another text.
  Object.defineProperty(mockUser.client, 'functions', { configurable: true, value: { invoke } });
  return invoke;
};

test('a failed import keeps the busy times and says why', async () => {
  await expect(syncIcs({ url: 'https://127.0.0.1/basic.ics' })).rejects.toThrow(
    'esse endereço não é público',
  );
  expect(await loadExtCal()).toMatchObject({
    url: 'https://127.0.0.1/basic.ics',
    synced_at: null,
    events: 0,
  });

  expect(await syncIcs({ text: calendar('1000', '1500') })).toBe(2);
  // The text is refused before replace_external_busy is called, so the two spans of the import
  // before stay, and only the error is written beside them.
  await expect(syncIcs({ text: '<html>' })).rejects.toThrow('o arquivo não é um calendário .ics');
  expect(await busy()).toEqual([`${tomorrow}T10:00`, `${tomorrow}T15:00`]);
  expect(await loadExtCal()).toMatchObject({ events: 2, error: 'o arquivo não é um calendário .ics' });
});

test('a link is read again after three hours, until it is removed', async () => {
  const fetched = serve(calendar('0900'));
  expect(await syncIcs({ url: LINK })).toBe(1);
  // The link was read a moment ago, so this returns without fetching and the count stays at one.
  await autoSyncIcs();
  expect(fetched).toHaveBeenCalledTimes(1);

  serve(calendar('1100'));
  // One minute more than the 180 of STALE_AFTER.
  await server.db.query(`update public.external_calendars set synced_at = now() - interval '181 minutes'`);
  await autoSyncIcs();
  expect(await busy()).toEqual([`${tomorrow}T11:00`]);
  expect(await loadExtCal()).toMatchObject({ url: LINK, events: 1, error: null });

  await clearIcs();
  expect([await loadExtCal(), await busy()]).toEqual([null, []]);
  await mockUser.client.auth.signOut();
  // Without a session syncIcs fails before its try block, so no error is stored for anybody.
  await expect(syncIcs({ text: calendar() })).rejects.toThrow('entre na sua conta');
});
