/*
 * Runs a real client against a test backend, with lastingLogin between the client and a send
 * function that plays the faults. The first data request is refused, which forces a renewal; the
 * requests after it must manage with that one.
 */
import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import ws from 'ws';

import { startBackend, type TestBackend } from '@/backend/test/backend';

import { lastingLogin } from './lastingLogin';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()), 60_000);
afterAll(() => backend.stop());

test('a login that ran out is renewed once, also where the clock is three hours ahead', async () => {
  const { data } = await (await backend.newUser()).client.auth.getSession();
  let renewals = 0;
  const send: typeof fetch = async (request, options) => {
    // The refusal lasts until a renewal has been counted, so the repeated request gets through.
    if (renewals === 0 && String(request).includes('/rest/')) return new Response('{}', { status: 401 });
    const answer = await fetch(request, options);
    if (!String(request).includes('refresh_token')) return answer;
    renewals += 1;
    const login = (await answer.json()) as { expires_at: number };
    // An end three hours earlier looks to the client as if its own clock were three hours ahead.
    // If it were kept, the client would renew again before later requests.
    return Response.json({ ...login, expires_at: login.expires_at - 3 * 3600 });
  };
  const renew = async () => (await client.auth.refreshSession()).data.session?.access_token;
  const client: SupabaseClient = createClient(backend.url, backend.key, {
    auth: { persistSession: false, autoRefreshToken: false },
    realtime: { transport: ws as never },
    global: { fetch: lastingLogin(renew, send) },
  });
  await client.auth.setSession(data.session!);

  for (const name of ['Ana', 'Bia', 'Caio']) {
    await client.from('clients').insert({ id: name, name, updated_at: 1 }).throwOnError();
  }
  expect(renewals).toBe(1);
});
