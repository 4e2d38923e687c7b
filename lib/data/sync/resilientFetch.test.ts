/*
 * Checks which failed answers reach the caller unchanged and which become a 503, with a stub in
 * place of the network.
 */
import { resilientFetch } from './resilientFetch';

const REFRESH = 'https://x/auth/v1/token?grant_type=refresh_token';
const PASSWORD = 'https://x/auth/v1/token?grant_type=password';

// The capitals in "Invalid_Grant" show that the reason is matched whatever its case.
test.each([
  ['the service is down', REFRESH, 500, '', 503],
  ['a refusal without a reason', REFRESH, 400, '', 503],
  ['the session has ended', REFRESH, 400, '{"error":"Invalid_Grant"}', 400],
  ['a wrong password', PASSWORD, 400, '', 400],
])('%s', async (_, address, status, body, seen) => {
  const answer = await resilientFetch(address, {}, async () => new Response(body, { status }));
  expect(answer.status).toBe(seen);
});
