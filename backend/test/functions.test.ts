/*
 * Serves a temporary folder of functions through the real routes and checks who may call them and
 * what they are told. The same handler stands behind every name, so differences in the answers
 * come from the settings, the name or the caller. Requests go to a Hono app inside the test, while
 * logins and storage are those of the test backend.
 */
import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import { Hono } from 'hono';
import ws from 'ws';

import { functionRoutes } from '../src/functions';

import { startBackend, type TestBackend } from './backend';

/**
 * One function that wants a login and one that does not; _shared has no entry.
 */
const settings = `
[functions.closed]
verify_jwt = true

[functions.open]
verify_jwt = false
`;
/** Tells who called, and reads above the row policies. */
const handler = `
  exports.handler = async (request, { userId, admin, env }) => {
    if (request.method === 'POST' && (await request.text()) === 'fail') throw new Error('broken');
    const { data } = await admin().storage.from('photos').list(userId ?? 'nobody');
    return Response.json({ userId, files: data.length, url: env('SUPABASE_URL') });
  };
`;

let backend: TestBackend;
let folder: string;
let call: typeof fetch;
beforeAll(async () => {
  backend = await startBackend();
  folder = await mkdtemp(path.join(tmpdir(), 'functions-'));
  await writeFile(path.join(folder, 'config.toml'), settings);
  // _shared gets a handler too, so when it is not found, that is for its name and not for an
  // absent file.
  for (const name of ['open', 'closed', '_shared']) {
    await mkdir(path.join(folder, 'functions', name), { recursive: true });
    await writeFile(path.join(folder, 'functions', name, 'handler.ts'), handler);
  }
  const app = new Hono().route('/functions/v1', functionRoutes(backend.backend, folder));
  // Hands the request to the app directly, without a port. It has the shape of fetch, so a
  // Supabase client can use it as its own.
  call = async (input, init) => app.fetch(new Request(input, init));
}, 30_000);
afterAll(async () => {
  await backend.stop();
  await rm(folder, { recursive: true });
});

/** The functions of the test's own folder, called as the given device calls them. */
function functionsOf(device: SupabaseClient) {
  // The device's login is passed on, or null if it has none.
  const accessToken = async () => (await device.auth.getSession()).data.session?.access_token ?? null;
  const options = { accessToken, global: { fetch: call }, realtime: { transport: ws as never } };
  return createClient(backend.url, backend.key, options).functions;
}

test('a function knows its caller and may act for them', async () => {
  const { id, client } = await backend.newUser();
  await client.storage.from('photos').upload(`${id}/a.txt`, 'a');
  const { data } = await functionsOf(client).invoke('closed', { body: {} });
  // The one file is what was uploaded above: the handler listed the caller's own folder with admin
  // rights.
  expect(data).toEqual({ userId: id, files: 1, url: backend.url });
});

test('without login only open functions answer, even to a plain request', async () => {
  const functions = functionsOf(backend.client());
  expect((await functions.invoke('closed')).error.context.status).toBe(401);
  expect((await functions.invoke('open')).data).toMatchObject({ userId: null });
  // A bare request without the headers that the Supabase client adds.
  expect((await call(`${backend.url}/functions/v1/open?q=1`)).status).toBe(200);
  expect((await call(`${backend.url}/functions/v1/closed`)).status).toBe(401);
});

test('what is no function is not found, and a failure says so', async () => {
  const { client } = await backend.newUser();
  const functions = functionsOf(client);
  // The last name decodes to '../functions/open', which leads back to a handler that exists: it
  // must be refused as a name, not looked up as a path.
  for (const name of ['missing', '_shared', '..%2Ffunctions%2Fopen']) {
    expect((await functions.invoke(name)).error.context.status).toBe(404);
  }
  // Keeps the expected error out of the test output and records it for the check below.
  const log = jest.spyOn(console, 'error').mockImplementation();
  // The body 'fail' makes the handler throw. The caller gets a 500, and the error itself goes to
  // the log.
  expect((await functions.invoke('open', { body: 'fail' })).error.context.status).toBe(500);
  expect(log).toHaveBeenCalledWith(expect.objectContaining({ message: 'broken' }));
});
