/*
 * Walks through the ways into an account, by mailed code, password, link and Google, with the real
 * Supabase client against a local backend. Codes and links are read from the backend's own
 * mailbox, and time passes by moving timestamps in the database. Each test takes a new address or
 * user, so mails and limits don't mix although the backend is shared. The last tests send foreign
 * `host` and `origin` headers to see what other sites could reach.
 */
import { randomUUID } from 'node:crypto';
import { get } from 'node:http';

import type { Session, SupabaseClient } from '@supabase/supabase-js';

import { sendMail, type Mail } from '../src/mail';

import { startBackend, type TestBackend } from './backend';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
}, 60_000);
afterAll(() => backend.stop());

const newAddress = () => `${randomUUID()}@example.com`;

/**
 * The address goes into the query unescaped. That works for the generated addresses and for bare
 * digits, but a leading plus sign would be read as a space.
 */
async function mailsTo(address: string): Promise<Mail[]> {
  const answer = await fetch(`${backend.url}/_local/mail?format=json&to=${address}`);
  return answer.json();
}

/**
 * Relies on the mailbox listing the newest mail first. Call it after the request whose code is
 * wanted has been answered.
 */
async function codeFor(address: string): Promise<string> {
  const [newest] = await mailsTo(address);
  return newest!.code!;
}

/**
 * Gives a code that is sure to be wrong: "482913" yields "000000", and "000000" itself yields
 * "111111".
 */
const otherThan = (code: string) => (code === '000000' ? '111111' : '000000');

/** Where a browser is sent, and with which values in the fragment. */
async function follow(link: string, request?: RequestInit) {
  const answer = await fetch(link, { ...request, redirect: 'manual' });
  const [page, fragment] = answer.headers.get('location')!.split('#');
  return { page, values: Object.fromEntries(new URLSearchParams(fragment)) };
}

async function sessionOf(client: SupabaseClient): Promise<Session> {
  return (await client.auth.getSession()).data.session!;
}

/**
 * Uses a new client, so the session of the client under test stays as it was and an old token can
 * be sent again on purpose.
 */
const refresh = (session: Session) =>
  backend.client().auth.refreshSession({ refresh_token: session.refresh_token });

describe('a code by e-mail', () => {
  test('signs in once, also an address that is new', async () => {
    const email = newAddress();
    const client = backend.client();
    // The address is sent in capitals with a space in front, and the mail still has to arrive
    // under the plain one.
    expect((await client.auth.signInWithOtp({ email: ` ${email.toUpperCase()}` })).error).toBeNull();
    const token = await codeFor(email);
    expect(token).toMatch(/^\d{6}$/);

    const { data } = await client.auth.verifyOtp({ email, token, type: 'email' });
    expect(data.user).toMatchObject({ email, app_metadata: { providers: ['email'] } });
    expect((await client.auth.getUser()).data.user?.id).toBe(data.user!.id);

    // The right code fails the second time, with the same message as an expired one.
    const again = await backend.client().auth.verifyOtp({ email, token, type: 'email' });
    expect(again.error?.message).toBe('Token has expired or is invalid');
  });

  // Each case is something that happens between the mail and the use of its code. The five wrong
  // guesses are sent at once to make sure that parallel guesses are each counted.
  test.each<[string, (email: string, code: string) => Promise<unknown>]>([
    ['an hour', () => backend.db.query(`update auth.codes set expires_at = expires_at - interval '1 hour'`)],
    [
      'five wrong ones, sent side by side',
      (email, code) =>
        Promise.all(
          Array.from({ length: 5 }, () =>
            backend.client().auth.verifyOtp({ email, token: otherThan(code), type: 'email' }),
          ),
        ),
    ],
    ['a newer one', (email) => backend.client().auth.signInWithOtp({ email })],
  ])('is worth nothing after %s', async (_, happens) => {
    const email = newAddress();
    const client = backend.client();
    await client.auth.signInWithOtp({ email });
    // Read before `happens` runs. In the last case a newer code follows, and it is this older one
    // that must fail.
    const token = await codeFor(email);
    await happens(email, token);
    const { error } = await client.auth.verifyOtp({ email, token, type: 'email' });
    expect(error?.message).toBe('Token has expired or is invalid');
  });

  test('leaves the link beside it to its owner when a stranger has used up all guesses and all mails', async () => {
    const email = newAddress();
    const { auth } = backend.client();
    // Thirty mails are accepted for one address, and the request after them is the first to be
    // refused.
    for (let mail = 0; mail < 30; mail += 1) await auth.signInWithOtp({ email });
    expect((await auth.signInWithOtp({ email })).error?.message).toBe('Email rate limit exceeded');
    const [mail] = await mailsTo(email);
    // Five wrong guesses spend the code, but the link in the same mail has its own secret and
    // still signs in.
    for (let guess = 0; guess < 5; guess += 1) {
      await auth.verifyOtp({ email, token: otherThan(mail!.code!), type: 'email' });
    }
    expect((await follow(mail!.link!)).values).toHaveProperty('access_token');
  });

  test('goes to a phone too', async () => {
    // Takes the last eight digits of the clock, so each run has a new number: a time ending in
    // 00012345 gives +5511900012345.
    const phone = `+55119${String(Date.now()).slice(-8)}`;
    const client = backend.client();
    await client.auth.signInWithOtp({ phone });
    // Mailbox and account both hold the number without its plus sign.
    const token = await codeFor(phone.slice(1));
    const { data } = await client.auth.verifyOtp({ phone, token, type: 'sms' });
    expect(data.session?.user.phone).toBe(phone.slice(1));
  });
});

test.each(['joão@gmail.com', 'ana@gmail.com,', 'ana@gmail..com', 'ana@', 'ana'])(
  'no mail goes to the mistyped address "%s"',
  async (email) => {
    const { auth } = backend.client();
    // Tries all three requests that would send a mail. The client reports a refusal in `error`
    // instead of throwing, so `Promise.all` returns every answer.
    const answers = [
      auth.signInWithOtp({ email }),
      auth.signUp({ email, password: 'girassol-42' }),
      auth.resetPasswordForEmail(email),
    ];
    for (const { error } of await Promise.all(answers))
      expect(error?.message).toBe('Unable to validate email address: invalid format');
  },
);

describe('a password', () => {
  const password = 'girassol-42';

  test('opens the account once the address is confirmed', async () => {
    const email = newAddress();
    const client = backend.client();
    const signedUp = await client.auth.signUp({ email, password, options: { data: { has_password: true } } });
    expect(signedUp.data).toMatchObject({ session: null, user: { identities: [{ provider: 'email' }] } });

    // The password is right, so the message may say what is missing; a wrong one gets only the
    // general refusal below.
    const early = await client.auth.signInWithPassword({ email, password });
    expect(early.error?.message).toBe('Email not confirmed');
    expect((await client.auth.resend({ type: 'signup', email })).error).toBeNull();
    await client.auth.verifyOtp({ email, token: await codeFor(email), type: 'signup' });
    // The password is set again from the confirmed session, because one chosen before the
    // confirmation opens nothing, as the test with the stranger's sign-up shows.
    const confirmed = await client.auth.updateUser({ password, data: { has_password: true } });
    expect(confirmed.data.user?.user_metadata).toEqual({ has_password: true });

    const wrong = await client.auth.signInWithPassword({ email, password: `${password}!` });
    expect(wrong.error?.message).toBe('Invalid login credentials');
    expect((await client.auth.signInWithPassword({ email, password })).data.session).not.toBeNull();
  });

  test('of a second sign-up changes nothing, and no mail goes out', async () => {
    const { email, id } = await backend.newUser();
    const before = await mailsTo(email);
    const { data, error } = await backend.client().auth.signUp({ email, password });
    expect(error).toBeNull();
    // The answer looks like a successful sign-up, but it has no identities and an id that isn't
    // the real one, so the account's id isn't given away.
    expect(data.user?.identities).toEqual([]);
    expect(data.user?.id).not.toBe(id);
    expect(await mailsTo(email)).toEqual(before);
    expect((await backend.client().auth.signInWithPassword({ email, password })).error).not.toBeNull();
  });

  test('that a stranger chose opens nothing once the owner of the address touched the mailed link', async () => {
    const email = newAddress();
    await backend.client().auth.signUp({ email, password, options: { data: { has_password: true } } });
    const [mail] = await mailsTo(email);
    const { values } = await follow(mail!.link!);
    // The hosted service writes what it had read before the confirmation.
    await backend.db.query(
      `update auth.users set raw_user_meta_data = '{"has_password": true}' where email = $1`,
      [email],
    );
    // The stored column says true by now, and the answer still has to be false: the flag from
    // before the confirmation must not count, even when it is written afterwards.
    const { data } = await backend.client().auth.getUser(values.access_token);
    expect(data.user?.user_metadata).toEqual({ has_password: false });
    const { error } = await backend.client().auth.signInWithPassword({ email, password });
    expect(error?.message).toBe('Invalid login credentials');
  });

  test('changes in an old session only with the mailed code, and ends the other sessions', async () => {
    const { id, email, client } = await backend.newUser();
    // In a fresh session a password can be set without a code. The sessions are then made 25 hours
    // old, after which the same call is refused.
    await client.auth.updateUser({ password });
    const other = backend.client();
    await other.auth.signInWithPassword({ email, password });
    await backend.db.query(
      `update auth.sessions set created_at = now() - interval '25 hours' where user_id = $1::uuid`,
      [id],
    );

    const change = (nonce?: string) => client.auth.updateUser({ password: 'margarida-7', nonce });
    expect((await change()).error?.message).toBe('Password update requires reauthentication');
    await client.auth.reauthenticate();
    const nonce = await codeFor(email);
    expect((await change(otherThan(nonce))).error?.message).toBe('Nonce has expired or is invalid');
    // Neither the wrong code before nor the weak password here uses up the mailed code, since the
    // next line succeeds with it.
    expect((await client.auth.updateUser({ password: 'curta', nonce })).error?.code).toBe('weak_password');
    expect((await change(nonce)).error).toBeNull();

    // The other device signed in with the old password, and its session can't be renewed after the
    // change. The session that made the change isn't checked.
    expect((await refresh(await sessionOf(other))).error).not.toBeNull();
    const signedIn = await backend.client().auth.signInWithPassword({ email, password: 'margarida-7' });
    expect(signedIn.error).toBeNull();
  });
});

describe('a mailed link', () => {
  test('for a new password leads into the app, once', async () => {
    const { email } = await backend.newUser();
    const client = backend.client();
    await client.auth.resetPasswordForEmail(email, { redirectTo: 'velmora://redefinir-senha' });
    const [mail] = await mailsTo(email);

    const { page, values } = await follow(mail!.link!);
    expect(page).toBe('velmora://redefinir-senha');
    expect(values.type).toBe('recovery');
    const { access_token, refresh_token } = values as Record<string, string>;
    // Does what the app does with the fragment: it hands both tokens to the client, which
    // `updateUser` needs in order to act for the account.
    await client.auth.setSession({ access_token: access_token!, refresh_token: refresh_token! });
    expect((await client.auth.updateUser({ password: 'nova-senha-1' })).error).toBeNull();

    const again = await follow(mail!.link!);
    // The second visit is also redirected, but with an error in the fragment in place of the
    // tokens.
    expect(again.values).toMatchObject({ error_description: 'Email link is invalid or has expired' });
    expect(again.values).not.toHaveProperty('access_token');
  });

  test.each(['http://127.0.0.1:4610/redefinir-senha', 'http://localhost:8081/'])(
    'leads back to the page %s of this machine',
    async (emailRedirectTo) => {
      const email = newAddress();
      await backend.client().auth.signInWithOtp({ email, options: { emailRedirectTo } });
      expect((await follow((await mailsTo(email))[0]!.link!)).page).toBe(emailRedirectTo);
    },
  );

  test('takes its tokens nowhere else', async () => {
    const email = newAddress();
    const strange = [
      'https://evil.example/',
      `${backend.url}.evil.example/`,
      'http://localhost.evil.example/',
      'javascript:alert(1)',
      '//evil.example',
    ];
    for (const emailRedirectTo of strange) {
      await backend.client().auth.signInWithOtp({ email, options: { emailRedirectTo } });
      const link = new URL((await mailsTo(email))[0]!.link!);
      // Whoever passes the link on may also have changed it.
      link.searchParams.set('redirect_to', emailRedirectTo);
      // A target that isn't allowed is replaced by the backend's own start page; the sign-in
      // itself isn't refused.
      expect((await follow(link.href)).page).toBe(`${backend.url}/`);
    }
  });
});

test('Google brings an address that has an account into that account', async () => {
  const { id, email } = await backend.newUser();
  const client = backend.client();
  const { data } = await client.auth.signInWithOAuth({
    provider: 'google',
    options: { redirectTo: 'velmora://auth-callback', skipBrowserRedirect: true },
  });
  // The address first shows a sign-in page of the local backend. Posting an e-mail address to the
  // same place below stands for choosing a Google account.
  expect(await (await fetch(data.url!)).text()).toContain('Entrar com Google');

  const { page, values } = await follow(data.url!, { method: 'POST', body: new URLSearchParams({ email }) });
  expect(page).toBe('velmora://auth-callback');
  const { access_token, refresh_token } = values as Record<string, string>;
  await client.auth.setSession({ access_token: access_token!, refresh_token: refresh_token! });
  const { user } = (await client.auth.getUser()).data;
  // The id is the one from before, so Google was added to the account as a second provider and no
  // new account was made.
  expect(user).toMatchObject({ id, app_metadata: { providers: ['email', 'google'] } });
});

describe('a session', () => {
  // Makes the used tokens look as if they had been used 11 seconds earlier, so a repeat no longer
  // passes as one sent almost at the same moment.
  const later = () =>
    backend.db.query(`update auth.refresh_tokens set used_at = used_at - interval '11 seconds'`);
  const renewed = async (session: Session) => {
    const { data, error } = await refresh(session);
    expect(error).toBeNull();
    expect(data.session!.refresh_token).not.toBe(session.refresh_token);
    return data.session!;
  };

  test('forgives any number of lost answers, and ends when a token comes back after a later one was used', async () => {
    const first = await sessionOf((await backend.newUser()).client);
    // Each round throws the new token away, as if the answer had been lost, and comes back with
    // the first one. That works as long as none of the newer tokens has been used.
    for (let lost = 0; lost < 3; lost += 1) {
      await renewed(first);
      await later();
    }
    // The inner call renews the first token and the outer one uses its successor. From then on the
    // first token counts as a copy, and sending it ends the session, the newest token included.
    const last = await renewed(await renewed(first));
    await later();
    expect((await refresh(first)).error?.message).toBe('Invalid Refresh Token: Already Used');
    expect((await refresh(last)).error?.code).toBe('refresh_token_not_found');
  });

  test('ends for whoever took a copy of a token that the owner has renewed', async () => {
    const first = await sessionOf((await backend.newUser()).client);
    const owner = await renewed(first);
    await later();
    // The copy still works at this point because the owner hasn't used the new token yet; the
    // backend can't tell this from a lost answer.
    const thief = await renewed(first);
    // The owner's token is now the outdated one. Its return ends the whole session, so the token
    // from the copy is gone as well.
    expect((await refresh(owner)).error?.message).toBe('Invalid Refresh Token: Already Used');
    expect((await refresh(thief)).error?.code).toBe('refresh_token_not_found');
  });

  test('ends with the sign-out, on this device or on all', async () => {
    const { email, client: phone } = await backend.newUser();
    const [tablet, laptop] = [backend.client(), backend.client()];
    for (const device of [tablet, laptop]) {
      await device.auth.signInWithOtp({ email });
      await device.auth.verifyOtp({ email, token: await codeFor(email), type: 'email' });
    }
    // Saved before signing out, because a client drops its session then and the old tokens
    // couldn't be tried any more.
    const tokens = { phone: await sessionOf(phone), tablet: await sessionOf(tablet) };

    await phone.auth.signOut({ scope: 'local' });
    expect((await refresh(tokens.phone)).error).not.toBeNull();
    const tablets = await refresh(tokens.tablet);
    expect(tablets.error).toBeNull();

    // Without a scope, `signOut` ends the sessions on all devices. The tablet is tested with its
    // renewed session, since the one before has already been used.
    await laptop.auth.signOut();
    expect((await refresh(tablets.data.session!)).error).not.toBeNull();
  });
});

test('no site that points a name of its own at this machine gets in', async () => {
  // Uses `get` from node:http because it sends the given `host` header as it is. The connection
  // goes to the same backend both times, so only the name in the header decides.
  const statusAt = (path: string, host: string) =>
    new Promise((resolve) =>
      get(`${backend.url}${path}`, { headers: { host } }, (answer) => resolve(answer.statusCode)),
    );
  for (const path of ['/_local/mail', '/auth/v1/authorize?provider=google']) {
    expect(await statusAt(path, 'evil.example:4610')).toBe(403);
    expect(await statusAt(path, 'localhost:4610')).toBe(200);
  }
});

test('no other site can read who entered with Google', async () => {
  const answer = await fetch(`${backend.url}/auth/v1/authorize?provider=google`, {
    headers: { origin: 'http://evil.example' },
  });
  // The page is still answered, but without the header that allows other origins a browser
  // withholds the content from a foreign site's scripts.
  expect([answer.status, answer.headers.get('access-control-allow-origin')]).toEqual([200, null]);
});

test('what a stranger sends along with a code for her address leaves its owner able to work', async () => {
  const email = newAddress();
  const data = { x: 'x'.repeat(20_000) };
  await backend.client().auth.signInWithOtp({ email, options: { data } });
  const client = backend.client();
  await client.auth.signInWithOtp({ email });
  await client.auth.verifyOtp({ email, token: await codeFor(email), type: 'email' });
  await client.auth.updateUser({ data });
  // Renews the access token after the 20,000 letters were saved. The token travels in a header of
  // each request, so user data copied into it could make the header too large for the query below
  // to get through.
  await client.auth.refreshSession();
  expect((await client.from('clients').select('id')).error).toBeNull();
});

test('the mailbox shows what a mail says, never runs it, and no other site can read it', async () => {
  const to = newAddress();
  // Puts the mail straight into the mailbox, which allows a subject with markup that no sign-in
  // would write.
  await sendMail(backend.db, {
    to,
    subject: '<script>alert(1)</script>',
    text: 'Olá & até já',
    code: '012345',
  });
  const answer = await fetch(`${backend.url}/_local/mail?to=${to}`, {
    headers: { origin: 'http://evil.example' },
  });
  expect(answer.headers.get('access-control-allow-origin')).toBeNull();
  const page = await answer.text();
  expect(page).toContain('012345');
  // The text has to come out escaped, with "&" as "&amp;", and the subject's tag must not appear
  // as markup.
  expect(page).toContain('Olá &amp; até já');
  expect(page).not.toContain('<script>alert');
});
