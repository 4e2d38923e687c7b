import { createHmac, randomInt } from 'node:crypto';

import { codesSent, countCode, sendMail } from '../mail';
import type { Backend } from '../types';

import { letters, mailOf, type Purpose } from './letters';
import { allowedRedirect } from './redirect';
import { Refusal } from './refusal';
import { hashSecret, newSecret } from './secret';
import type { User } from './users';

const TRIES = 5;
/** Keeps a stranger from guessing on with ever new codes. */
const PER_HOUR = 30;
/** That leave through a mail server, for all people together: as hosted, see supabase/config.toml. */
const ALL_PER_HOUR = 200;

/** Sends a six-digit code, good for an hour, and a link that does the same where the purpose has one. */
export async function sendCode(
  backend: Backend,
  user: User,
  purpose: Purpose,
  redirectTo?: string,
): Promise<void> {
  const { db, keys, origin, mailServer } = backend;
  if (mailServer && !user.email) throw new Refusal('phone_provider_disabled');
  const to = user.email ?? user.phone ?? '';
  const sent = await codesSent(db, to);
  if (sent.toOne >= PER_HOUR || (mailServer && sent.toAll >= ALL_PER_HOUR))
    throw new Refusal('over_email_send_rate_limit');

  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const token = newSecret();
  await db.query(
    `insert into auth.codes (user_id, purpose, code_hash, link_hash, expires_at)
     values ($1::uuid, $2, $3, $4, now() + interval '1 hour')
     on conflict (user_id, purpose) do update set
       code_hash = excluded.code_hash, link_hash = excluded.link_hash, expires_at = excluded.expires_at, tries = 0`,
    [user.id, purpose, hashCode(keys.secret, user.id, purpose, code), hashSecret(token)],
  );

  const { hasLink, ...letter } = letters[purpose];
  const query = new URLSearchParams({
    token,
    type: purpose,
    redirect_to: allowedRedirect(redirectTo, origin),
  });
  const link = hasLink ? `${origin}/auth/v1/verify?${query}` : null;
  if (!mailServer) return sendMail(db, { to, ...letter, code, link });

  await countCode(db, to);
  const isTaken = await mailServer(mailOf({ to, ...letter, code, link }, origin)).catch((error) => {
    console.error(error);
    throw new Refusal('email_not_sent');
  });
  if (!isTaken) throw new Refusal('validation_failed');
}

/** True once, for the newest code of the purpose, within five tries. */
export async function redeemCode(
  { db, keys }: Backend,
  user: User,
  purpose: Purpose,
  code: string,
): Promise<boolean> {
  const params = [user.id, purpose, hashCode(keys.secret, user.id, purpose, code)];
  // Counted before it is compared, so that guesses sent side by side count too.
  const [tried] = await db.query<{ matches: boolean }>(
    `update auth.codes set tries = tries + 1
     where user_id = $1::uuid and purpose = $2 and tries < ${TRIES} and expires_at > now()
     returning code_hash = $3 as matches`,
    params,
  );
  if (!tried?.matches) return false;
  const redeemed = await db.query(
    'delete from auth.codes where user_id = $1::uuid and purpose = $2 and code_hash = $3 returning purpose',
    params,
  );
  return redeemed.length > 0;
}

/** Whom a mailed link belongs to and what it is for; nothing when it is used up or too old. */
export async function redeemLink(
  { db }: Backend,
  token: string,
): Promise<{ user_id: string; purpose: Purpose } | undefined> {
  const [redeemed] = await db.query<{ user_id: string; purpose: Purpose }>(
    'delete from auth.codes where link_hash = $1 and expires_at > now() returning user_id, purpose',
    [hashSecret(token)],
  );
  return redeemed;
}

/** A bare hash of six digits is undone by trying them all; this one needs the secret too. */
const hashCode = (secret: string, ...parts: string[]) =>
  createHmac('sha256', secret).update(parts.join(':')).digest('base64url');
