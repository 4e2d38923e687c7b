/*
 * Serves sign-up, sign-in, codes, tokens and account changes under one Hono app. A request passes
 * the key check, on shared servers also the limit on tries, and then a handler that reads its
 * input, finds the user and either sends a code or opens a session. Handlers refuse by throwing a
 * `Refusal`, which the error handler turns into the answer. Signed-in routes find their user
 * through `signedIn`, so they stop working when the session is deleted.
 */
import { Hono } from 'hono';

import { browserRoutes } from './auth/browser';
import { redeemCode, sendCode } from './auth/codes';
import { checkEmail, readInput } from './auth/input';
import type { Purpose } from './auth/letters';
import { hashPassword, isPassword } from './auth/password';
import { Refusal } from './auth/refusal';
import { endSessions, openSession, refreshSession, signedIn, type SignedIn } from './auth/sessions';
import { limitTries } from './auth/tries';
import { confirmUser, findOrAddUser, findUser, publicUser, signUp, takenUser } from './auth/users';
import { callerOf, NotAllowed } from './caller';
import { isForOthers } from './ownHost';
import type { Backend } from './types';

/** Sign-in as the hosted service does it, as far as the app asks for it. */
export function authRoutes(backend: Backend): Hono {
  const { db, keys, origin, mailServer } = backend;
  const app = new Hono();

  app.onError((error, c) => {
    // A failed key or token check ends up in the same form as the other refusals, as a 401
    // `bad_jwt`.
    const refusal = error instanceof NotAllowed ? new Refusal('bad_jwt') : error;
    if (!(refusal instanceof Refusal)) throw error;
    return c.json(refusal, refusal.status);
  });

  // Stands before the key check on purpose: a browser that follows a link sends no key, and Hono
  // runs handlers in the order they were added.
  app.route('/', browserRoutes(backend));
  app.use(async (c, next) => {
    callerOf(c.req.raw.headers, keys);
    await next();
  });

  app.get('/health', (c) => c.json({ name: 'velmora-auth' }));
  // `phone` agrees with `sendCode`, which refuses users without an e-mail address once there is a
  // mail server.
  app.get('/settings', (c) =>
    c.json({
      external: { email: true, phone: !mailServer, google: !isForOthers(origin) },
      disable_signup: false,
      mailer_autoconfirm: false,
    }),
  );

  // Whoever is alone with the server has but one address.
  if (isForOthers(origin)) app.on('POST', TRIED, limitTries());

  app.post('/signup', async (c) => {
    const { address, password, data } = await readInput(c);
    checkEmail(address);
    const user = await signUp(db, address, await hashPassword(password), data);
    // An address that is taken is answered without a code being sent.
    if (!user) return c.json(takenUser(address));
    await sendCode(backend, user, 'signup', c.req.query('redirect_to'));
    return c.json(publicUser(user));
  });

  app.post('/otp', async (c) => {
    const { address, data } = await readInput(c);
    // `71987654321` has eleven digits and counts as a phone number. Anything else, an empty
    // address included, has to pass `checkEmail`.
    const byMail = !/^\d{8,15}$/.test(address);
    if (byMail) checkEmail(address);
    const user = await findOrAddUser(db, address, byMail ? 'email' : 'phone', data);
    await sendCode(backend, user, byMail ? 'magiclink' : 'sms', c.req.query('redirect_to'));
    return c.json({});
  });

  // Both answer the same whether there is an account or not.
  app.post('/recover', async (c) => {
    const { address } = await readInput(c);
    checkEmail(address);
    const user = await findUser(db, address);
    if (user) await sendCode(backend, user, 'recovery', c.req.query('redirect_to'));
    return c.json({});
  });
  app.post('/resend', async (c) => {
    const user = await findUser(db, (await readInput(c)).address);
    // Gives the same empty answer for an unknown or already confirmed account, but sends nothing.
    if (user && !user.confirmed_at) await sendCode(backend, user, 'signup', c.req.query('redirect_to'));
    return c.json({});
  });

  app.post('/verify', async (c) => {
    const { address, token, type } = await readInput(c);
    const purpose = purposes[type];
    const user = await findUser(db, address);
    // `redeemCode` comes last because it uses up a try. All three failures look alike to the
    // client.
    if (!user || !purpose || !(await redeemCode(backend, user, purpose, token)))
      throw new Refusal('otp_expired');
    await confirmUser(db, user.id);
    return c.json(await openSession(backend, user.id, purpose === 'recovery' ? 'recovery' : 'otp'));
  });

  app.post('/token', async (c) => {
    const { address, password, refreshToken } = await readInput(c);
    const grant = c.req.query('grant_type');
    if (grant === 'refresh_token') return c.json(await refreshSession(backend, refreshToken));
    if (grant !== 'password') throw new Refusal('unsupported_grant_type');
    const user = await findUser(db, address);
    if (!user || !(await isPassword(password, user.encrypted_password)))
      throw new Refusal('invalid_credentials');
    // Checked after the password, so only someone who knows it learns that the address is
    // unconfirmed.
    if (!user.confirmed_at) throw new Refusal('email_not_confirmed');
    return c.json(await openSession(backend, user.id, 'password'));
  });

  app.post('/logout', async (c) => {
    // Without a scope, `endSessions` falls back to `global` and ends all sessions of the user.
    await endSessions(db, await signedIn(backend, c.req.raw.headers), c.req.query('scope'));
    return c.body(null, 204);
  });

  app.get('/reauthenticate', async (c) => {
    await sendCode(backend, await signedIn(backend, c.req.raw.headers), 'reauthentication');
    return c.json({});
  });

  app.get('/user', async (c) => c.json(publicUser(await signedIn(backend, c.req.raw.headers))));
  app.put('/user', async (c) => {
    const user = await signedIn(backend, c.req.raw.headers);
    const { password, nonce, data } = await readInput(c);
    // Comes before the update, so that a refused password leaves the user's data as it was.
    if (password) await changePassword(backend, user, password, nonce);
    // `||` merges only the top level: `{a: 1, b: 2}` with `{b: 3}` becomes `{a: 1, b: 3}`. Without
    // data the merge is with `{}` and changes no key.
    await db.query(
      `update auth.users set raw_user_meta_data = raw_user_meta_data || $2::jsonb, updated_at = now()
       where id = $1::uuid`,
      [user.id, JSON.stringify(data)],
    );
    // Read again, since `user` still holds the data from before the update.
    return c.json(publicUser(await signedIn(backend, c.req.raw.headers)));
  });

  return app;
}

/** What a stranger may try, or have mailed, again and again. */
const TRIED = ['/signup', '/otp', '/recover', '/resend', '/verify', '/token'];

/** The codes that sign in, by the type that the client names. */
const purposes: Record<string, Purpose | undefined> = {
  email: 'magiclink',
  signup: 'signup',
  recovery: 'recovery',
  sms: 'sms',
};

/**
 * Refuses step by step, with the cheap check first: a missing code, the same password, one that is
 * too short, and last a wrong code. Only sessions older than 24 hours need the code at all.
 */
async function changePassword(
  backend: Backend,
  user: SignedIn,
  password: string,
  nonce: string,
): Promise<void> {
  if (user.session_aged && !nonce) throw new Refusal('reauthentication_needed');
  if (await isPassword(password, user.encrypted_password)) throw new Refusal('same_password');
  const hash = await hashPassword(password);
  // Last, so that a refused password doesn't cost the code.
  if (user.session_aged && !(await redeemCode(backend, user, 'reauthentication', nonce))) {
    throw new Refusal('reauthentication_not_valid');
  }
  await backend.db.query('update auth.users set encrypted_password = $2 where id = $1::uuid', [
    user.id,
    hash,
  ]);
  // Signs out the other devices, while the session that made the change goes on.
  await endSessions(backend.db, user, 'others');
}
