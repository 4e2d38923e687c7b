/*
 * Handles the two ways into a session that run through browser pages instead of the app's own
 * requests. A mailed link is redeemed, and a form that stands in for Google takes an address; both
 * confirm the user, open a session and redirect with the tokens in the fragment. The target always
 * goes through `allowedRedirect` first, as the tokens travel with it.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import { ownHostOnly } from '../ownHost';
import { page } from '../page';
import type { Backend, Queryable } from '../types';

import { redeemLink } from './codes';
import { checkEmail } from './input';
import { allowedRedirect, withFragment } from './redirect';
import { Refusal } from './refusal';
import { openSession, type Session } from './sessions';
import { confirmUser, findOrAddUser, linkGoogle } from './users';

/** Addresses that a browser opens by itself, without a key: mailed links and the way in with Google. */
export function browserRoutes(backend: Backend): Hono {
  const { db, origin } = backend;
  const app = new Hono();

  app.get('/verify', async (c) => {
    const back = allowedRedirect(c.req.query('redirect_to'), origin);
    // Redeeming deletes the row, so opening the same link twice leads to the error below.
    const link = await redeemLink(backend, c.req.query('token') ?? '');
    if (!link) {
      const error_description = 'Email link is invalid or has expired';
      return c.redirect(
        withFragment(back, { error: 'access_denied', error_code: 'otp_expired', error_description }),
        303,
      );
    }
    await confirmUser(db, link.user_id);
    const session = await openSession(
      backend,
      link.user_id,
      link.purpose === 'recovery' ? 'recovery' : 'otp',
    );
    // `type` tells the app what the link was for, such as `recovery`, where a new password is due.
    return c.redirect(withFragment(back, { ...tokens(session), type: link.purpose }), 303);
  });

  // Covers both the page and its form, and must stay above them to run first.
  app.use('/authorize', ownHostOnly(origin));
  app.get('/authorize', async (c) => {
    if (c.req.query('provider') !== 'google') throw new Refusal('provider_disabled');
    return c.html(googlePage(await googleAddresses(db)));
  });

  app.post('/authorize', async (c) => {
    // A missing field becomes an empty text, which `checkEmail` refuses.
    const { email } = await c.req.parseBody();
    const address = String(email ?? '')
      .trim()
      .toLowerCase();
    checkEmail(address);
    const { id } = await findOrAddUser(db, address, 'google');
    await confirmUser(db, id);
    await linkGoogle(db, id);
    const back = allowedRedirect(c.req.query('redirect_to'), origin);
    // 303 makes the browser fetch the target with GET after the form's POST.
    return c.redirect(withFragment(back, tokens(await openSession(backend, id, 'oauth'))), 303);
  });

  return app;
}

/**
 * Leaves out the user, an object that would not fit into the fragment's plain values.
 */
const tokens = ({ user, ...rest }: Session) => rest;

/**
 * The five latest Google accounts, offered as buttons. Descending order would put nulls first in
 * Postgres, hence `nulls last` for those who never signed in.
 */
async function googleAddresses(db: Queryable): Promise<string[]> {
  const rows = await db.query<{ email: string }>(
    `select email from auth.users where raw_app_meta_data -> 'providers' ? 'google'
     order by last_sign_in_at desc nulls last limit 5`,
  );
  return rows.map((row) => row.email);
}

/** Both forms go back to the address of the page, which holds the way back into the app. */
const googlePage = (addresses: string[]) =>
  page(
    'Entrar com Google',
    html`<p>
        Nesta máquina, esta página faz as vezes do Google. Escolha ou digite o e-mail com que quer entrar.
      </p>
      <form method="post">
        ${addresses.map((address) => html`<button name="email" value="${address}">${address}</button>`)}
      </form>
      <form method="post" class="card">
        <label for="email">E-mail</label>
        <input
          id="email"
          name="email"
          type="email"
          required
          autocomplete="email"
          placeholder="voce@gmail.com"
        />
        <button class="main">Continuar</button>
      </form>`,
  );
