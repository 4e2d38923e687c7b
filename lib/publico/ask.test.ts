/*
 * Tells a lost answer from a refusal: a stubbed fetch replies, and `isNetErr` judges whatever
 * `ask` throws.
 */
import { isNetErr } from '@/lib/data/sync/netError';

import { ask } from './ask';

test.each([
  ['a server in trouble', 500, '{"message":"out of memory","code":"53200"}', true],
  ['a proxy whose server is away', 502, '<html>Bad Gateway</html>', true],
  ['the page of a café to sign in to its Wi-Fi', 200, '<html>Bem-vindo</html>', true],
  ['a refusal', 400, '{"message":"link expirado","code":"P0001"}', false],
])('%s is an answer or none', async (_, status, body, isLost) => {
  global.fetch = jest.fn(async () => ({
    ok: status < 300,
    status,
    // Parses only when called, so HTML rejects here even with status 200, and that has to count as
    // lost.
    json: async () => JSON.parse(body) as unknown,
  })) as unknown as typeof fetch;
  const refusal: unknown = await ask('get_booking', { p_token: 'a' }).catch((error: unknown) => error);
  expect(isNetErr(refusal)).toBe(isLost);
});
