/*
 * Publishes, refreshes and revokes an accountant's link through the app's own store functions, and
 * reads it back as the accountant would, through a new client that is given nothing but the token.
 * The last test closes one month twice and reads what was stored. One backend serves the whole
 * run, so each test opens businesses of its own, and a second business shows that nothing crosses
 * over.
 */
import { closingTimes, loadClosings, saveClosing } from '../../lib/negocio/contador/closings';
import { buildShare } from '../../lib/negocio/contador/share';
import { loadShare, publishShare, refreshShare, revokeShare } from '../../lib/negocio/contador/shareStore';
import { report } from '../../lib/negocio/contador/testing/month';
import { noRecords } from '../../lib/negocio/dinheiro/records';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

const open = (p_token: string) => call(backend.client(), 'get_accountant_share', { p_token });
const data = (day: string) => buildShare(noRecords(day), day);

test('the accountant reads what was published last, until the link is revoked', async () => {
  const [{ client, id }, other] = [await openBusiness(backend), await openBusiness(backend)];
  expect(await loadShare(client)).toBeNull();
  // Before anything is published, a refresh answers null instead of creating a link, whereas a
  // revocation throws.
  expect(await refreshShare(client, data('2026-03-05'))).toBeNull();
  await expect(revokeShare(client)).rejects.toThrow();

  const { token } = await publishShare(client, id, data('2026-03-05'));
  expect(await open(token)).toMatchObject({
    professional: 'Studio Ana',
    data: { months: [{ summary: { month: '2026-03' } }] },
  });
  // A refresh swaps the figures behind the same token: March becomes April for whoever holds the
  // link. The other business has no link, so its May figures must turn up nowhere.
  await refreshShare(client, data('2026-04-05'));
  await refreshShare(other.client, data('2026-05-05'));
  expect(await open(token)).toMatchObject({ data: { months: [{ summary: { month: '2026-04' } }] } });
  // The two openings above make the two views; the owner's own loads and refreshes add none.
  expect(await loadShare(client)).toMatchObject({ token, views: 2, last_viewed_at: expect.any(String) });
  expect(await loadShare(other.client)).toBeNull();

  const revoked = await revokeShare(client);
  expect(revoked).toMatchObject({ revoked: true, views: 2 });
  for (const address of [token, revoked.token, '']) expect(await open(address)).toBeNull();
  expect(await refreshShare(client, data('2026-04-05'))).toBeNull();

  // Publishing again with `newToken` opens a new address, and the revoked one stays closed.
  const made = await publishShare(client, id, data('2026-04-05'), { newToken: true });
  expect(await open(made.token)).not.toBeNull();
  expect(await open(token)).toBeNull();
});

test('a link is the business’s own, and only openings count as such', async () => {
  const [ana, bia] = [await openBusiness(backend), await openBusiness(backend)];
  await expect(publishShare(bia.client, ana.id, data('2026-03-05'))).rejects.toThrow();
  await publishShare(ana.client, ana.id, data('2026-03-05'));
  // Even the owner's own client may not reset the counter in the table.
  const { error } = await ana.client.from('accountant_shares').update({ views: 0 }).eq('user_id', ana.id);
  expect(error).not.toBeNull();
});

test('a month that is closed again keeps its last figures', async () => {
  const { client, id } = await openBusiness(backend);
  await saveClosing(client, id, report({ revenue: 100 }).summary, 2);
  // The second closing replaces the first, so 120 stands instead of 100, and the time kept is the
  // one this call returned.
  const { closed_at } = await saveClosing(client, id, report({ revenue: 120 }).summary, 0);
  const closings = await loadClosings(client);
  expect(closings.get('2026-03')?.summary.revenue).toBe(120);
  expect([...closingTimes(closings)]).toEqual([['2026-03', closed_at]]);
  expect((await loadClosings((await openBusiness(backend)).client)).size).toBe(0);
});
