/*
 * Checks whom a link would sign in, with two users of a test backend. Ana's client serves as the
 * app's backend and as the source of the stored session, so she is the one signed in here. The
 * links carry tokens of live sessions.
 */
import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';

import { parseAuthUrl } from './authLink';
import { otherAccountOf } from './followAuthLink';

/**
 * Jest lifts the mock factories above the imports and lets them use outside variables only with
 * names such as `mock…`. They read this one when called, after beforeAll has set it.
 */
let mockHere: TestUser | null = null;
jest.mock('@/lib/data/sync/backend', () => ({
  get backend() {
    return mockHere!.client;
  },
}));
jest.mock('./readStoredSession', () => ({
  readStoredSession: async () => (await mockHere!.client.auth.getSession()).data.session,
}));

let backend: TestBackend;
let [ana, stranger]: TestUser[] = [];
beforeAll(async () => {
  backend = await startBackend();
  [ana, stranger] = [await backend.newUser(), await backend.newUser()];
  mockHere = ana!;
});
afterAll(() => backend.stop());

async function linkOf(user: TestUser) {
  const { data } = await user.client.auth.getSession();
  const { access_token, refresh_token } = data.session!;
  return `${backend.url}/#access_token=${access_token}&refresh_token=${refresh_token}&type=magiclink`;
}

test('a link that a stranger made of their own login names both accounts before it signs anybody in', async () => {
  const link = parseAuthUrl(await linkOf(stranger!))!;
  expect(await otherAccountOf(link)).toEqual({ mine: ana!.email, theirs: stranger!.email });
  expect(await otherAccountOf(parseAuthUrl(await linkOf(ana!))!)).toBeNull();
});

test('a login that says it is Ana’s own and isn’t leads nowhere', async () => {
  const { access_token = '' } = parseAuthUrl(await linkOf(stranger!))!;
  const [head, , signature] = access_token.split('.');
  // The claims name Ana, but the signature was made for the stranger's, so the service has to
  // refuse the token.
  const claims = Buffer.from(JSON.stringify({ sub: ana!.id, role: 'authenticated' })).toString('base64url');
  await expect(otherAccountOf({ access_token: `${head}.${claims}.${signature}` })).rejects.toThrow();
});
