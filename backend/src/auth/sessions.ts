import { randomUUID } from 'node:crypto';

import { callerOf } from '../caller';
import { signToken } from '../token';
import type { Backend, Keys, Queryable } from '../types';

import { appoint } from './appoint';
import { Refusal } from './refusal';
import { hashSecret, newSecret } from './secret';
import { publicUser, type User } from './users';

const LIFETIME = 3600;

export type Method = 'password' | 'otp' | 'recovery' | 'oauth';
export type Session = Awaited<ReturnType<typeof issueTokens>>;

export async function openSession(backend: Backend, userId: string, method: Method): Promise<Session> {
  const { db, keys } = backend;
  await appoint(backend);
  return db.transaction(async (tx) => {
    const id = randomUUID();
    await tx.query('insert into auth.sessions (id, user_id, method) values ($1::uuid, $2::uuid, $3)', [
      id,
      userId,
      method,
    ]);
    await tx.query('update auth.users set last_sign_in_at = now() where id = $1::uuid', [userId]);
    return issueTokens(tx, keys, id);
  });
}

/**
 * New tokens for a refresh token, which is good for one use. Whoever lost the answer asks again, perhaps much later, and
 * the tokens of that answer end. Somebody has a copy, and the session ends for both, once a token comes back after a
 * later one was used, or one comes that had ended.
 */
export async function refreshSession({ db, keys }: Backend, refreshToken: string): Promise<Session> {
  const result = await db.transaction(async (tx) => {
    const [token] = await tx.query<{ id: number; session_id: string; replaced: boolean; again: boolean }>(
      `update auth.refresh_tokens set used_at = coalesce(used_at, now()) where token_hash = $1
       returning id, session_id, replaced, used_at < now() - interval '10 seconds' as again`,
      [hashSecret(refreshToken)],
    );
    if (!token) return 'refresh_token_not_found';
    const { id, session_id, replaced, again } = token;
    if (again || replaced) {
      const [later] = await tx.query(
        'select from auth.refresh_tokens where session_id = $1::uuid and id > $2 and used_at is not null limit 1',
        [session_id, id],
      );
      if (later || replaced) {
        await tx.query('delete from auth.sessions where id = $1::uuid', [session_id]);
        return 'refresh_token_already_used';
      }
      await tx.query(
        'update auth.refresh_tokens set replaced = true where session_id = $1::uuid and used_at is null',
        [session_id],
      );
    }
    // Within ten seconds two tabs may have asked at once: what either got stays good.
    return issueTokens(tx, keys, session_id);
  });
  // Thrown inside the transaction, it would bring the session back.
  if (typeof result === 'string') throw new Refusal(result);
  return result;
}

export interface SignedIn extends User {
  session_id: string;
  /** The sign-in lies so far back that a new password needs a code. */
  session_aged: boolean;
}

/** The user of a request's access token, as long as the session lasts. */
export async function signedIn({ db, keys }: Backend, headers: Headers): Promise<SignedIn> {
  const { claims } = callerOf(headers, keys);
  const [user] = await db.query<SignedIn>(
    `select users.*, sessions.id as session_id,
            sessions.created_at < now() - interval '24 hours' as session_aged
     from auth.sessions join auth.users on users.id = user_id where sessions.id = $1::uuid`,
    [claims.session_id ?? null],
  );
  if (!user) throw new Refusal('session_not_found');
  return user;
}

/** Ends this session (`local`), all but this one (`others`) or all. */
export async function endSessions(db: Queryable, user: SignedIn, scope = 'global'): Promise<void> {
  await db.query(
    `delete from auth.sessions where user_id = $1::uuid
       and case $3::text when 'local' then id = $2::uuid when 'others' then id <> $2::uuid else true end`,
    [user.id, user.session_id, scope],
  );
}

async function issueTokens(tx: Queryable, keys: Keys, sessionId: string) {
  const refreshToken = newSecret();
  await tx.query('insert into auth.refresh_tokens (token_hash, session_id) values ($1, $2::uuid)', [
    hashSecret(refreshToken),
    sessionId,
  ]);
  const [row] = await tx.query<User & { method: Method; since: number }>(
    `select users.*, method, extract(epoch from sessions.created_at)::int as since
     from auth.sessions join auth.users on users.id = user_id where sessions.id = $1::uuid`,
    [sessionId],
  );
  const { method, since, ...user } = row!;
  const now = Math.floor(Date.now() / 1000);
  const claims = {
    sub: user.id,
    aud: 'authenticated',
    role: 'authenticated' as const,
    email: user.email ?? '',
    phone: user.phone ?? '',
    app_metadata: user.raw_app_meta_data,
    user_metadata: user.raw_user_meta_data,
    session_id: sessionId,
    amr: [{ method, timestamp: since }],
    iat: now,
    exp: now + LIFETIME,
  };
  return {
    access_token: signToken(claims, keys.secret),
    refresh_token: refreshToken,
    token_type: 'bearer',
    expires_in: LIFETIME,
    expires_at: claims.exp,
    user: publicUser(user),
  };
}
