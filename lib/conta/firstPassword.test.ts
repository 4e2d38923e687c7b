/*
 * Plays sign-ups against a test backend to see which password an account ends up with. Most tests
 * note the typed password with enterWith, confirm the address by a mailed code and hand the user
 * to setFirstPassword; a sign-in then shows what opens the account. The noted password is state of
 * the module and outlives a test, and the backend is shared too, so the tests name different
 * addresses.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';

import { enterWith, isPasswordLost, setFirstPassword } from './firstPassword';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

const STRANGER = 'senha-do-estranho-1';
const OWN = 'girassol-42';

/**
 * Takes the first mail listed for the address. An empty list leaves `mail` undefined, and reading
 * its code throws.
 */
async function codeFor(email: string): Promise<string> {
  const [mail] = await (await fetch(`${backend.url}/_local/mail?format=json&to=${email}`)).json();
  return mail.code;
}

const opensWith = async (email: string, password: string) =>
  !(await backend.client().auth.signInWithPassword({ email, password })).error;

/** As the app does it. */
const signUp = (email: string, password: string) =>
  backend.client().auth.signUp({ email, password, options: { data: { has_password: true } } });

/** Somebody else signed up with the address; now its owner enters, as the app does. */
async function enter(email: string, password: string | null) {
  // This sign-up is never confirmed by the stranger, so the account exists with a password that
  // its owner did not choose.
  await signUp(email, STRANGER);
  const { auth } = backend.client();
  // The upper case checks that the address is noted in lower case: otherwise it would not match
  // the one in the user, and the password would never be set.
  enterWith(email.toUpperCase(), password);
  await (password ? auth.signUp({ email, password }) : auth.signInWithOtp({ email }));
  const token = await codeFor(email);
  const { data } = await auth.verifyOtp({ email, token, type: password ? 'signup' : 'email' });
  await setFirstPassword(auth, data.user!);
  // Fetched anew, because setFirstPassword may have changed the metadata after `data.user` was
  // returned.
  return (await auth.getUser()).data.user!;
}

test('the password typed with the code counts, not the one that a stranger had chosen', async () => {
  await enter('ana@example.com', OWN);
  expect(await opensWith('ana@example.com', STRANGER)).toBe(false);
  expect(await opensWith('ana@example.com', OWN)).toBe(true);
});

test('the password stays when its owner enters by a code right after', async () => {
  const email = 'dora@example.com';
  await enter(email, OWN);
  const { auth } = backend.client();
  // Null clears whatever was noted, so setFirstPassword below returns before any update, though
  // this sign-in may still be within a minute of the confirmation.
  enterWith(email, null);
  await auth.signInWithOtp({ email });
  const { data } = await auth.verifyOtp({ email, token: await codeFor(email), type: 'email' });
  await setFirstPassword(auth, data.user!);
  expect(await opensWith(email, OWN)).toBe(true);
});

test('it is lost where the mail was opened elsewhere, and who signed up by a code misses none', async () => {
  const openElsewhere = async (email: string, type: 'signup' | 'email') => {
    const { auth } = backend.client();
    await auth.verifyOtp({ email, token: await codeFor(email), type });
    return auth;
  };
  await signUp('enzo@example.com', OWN);
  const auth = await openElsewhere('enzo@example.com', 'signup');
  // Nobody sets the password here, so all four looks have to find has_password false, which takes
  // at least 1.6 seconds.
  expect(await isPasswordLost(auth)).toBe(true);
  // In the next tab, where it was typed, it is about to be set.
  const looked = isPasswordLost(auth);
  // The looks already run without being awaited, and the first comes after 400 ms. Awaiting them
  // before this update would let them all run out and answer true.
  await auth.updateUser({ password: OWN, data: { has_password: true } });
  expect(await looked).toBe(false);

  await backend.client().auth.signInWithOtp({ email: 'fabi@example.com' });
  expect(await isPasswordLost(await openElsewhere('fabi@example.com', 'email'))).toBe(false);
});

test('who first enters by a code has no password', async () => {
  const user = await enter('bia@example.com', null);
  // Nothing was typed, so setFirstPassword did nothing: the false comes from the backend, although
  // the stranger's sign-up had said true.
  expect(user.user_metadata.has_password).toBe(false);
  expect(await opensWith('bia@example.com', STRANGER)).toBe(false);
});

test('an account in use keeps its password when its owner enters by a code', async () => {
  const { email, client } = await backend.newUser();
  await client.auth.updateUser({ password: OWN });
  // Puts the confirmation far outside the minute that isFirstEntry allows. There is no condition,
  // so the users of earlier tests are moved as well.
  await backend.db.query(`update auth.users set email_confirmed_at = now() - interval '1 day'`);
  enterWith(email, null);
  const { data } = await client.auth.signInWithPassword({ email, password: OWN });
  await setFirstPassword(client.auth, data.user!);
  expect(await opensWith(email, OWN)).toBe(true);
});

test('without a network the password waits for the next try', async () => {
  const email = 'caio@example.com';
  const { auth } = backend.client();
  enterWith(email, OWN);
  await auth.signUp({ email, password: STRANGER });
  const { data } = await auth.verifyOtp({ email, token: await codeFor(email), type: 'signup' });
  // This error has no `code`, so it differs from 'same_password' and the entry is put back for the
  // second call to use.
  const offline = { updateUser: async () => ({ data: { user: null }, error: new Error('offline') }) };
  await setFirstPassword(offline as never, data.user!);
  await setFirstPassword(auth, data.user!);
  expect(await opensWith(email, OWN)).toBe(true);
});
