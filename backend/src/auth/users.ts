import { randomUUID } from 'node:crypto';

import type { Queryable } from '../types';

export interface User {
  id: string;
  email: string | null;
  phone: string | null;
  encrypted_password: string | null;
  confirmed_at: Date | null;
  last_sign_in_at: Date | null;
  raw_app_meta_data: { provider: string; providers: string[] };
  raw_user_meta_data: Record<string, unknown>;
  created_at: Date;
}

type Data = User['raw_user_meta_data'];

/** By e-mail address or digits of the phone number. */
export async function findUser(db: Queryable, address: string): Promise<User | undefined> {
  return (await db.query<User>('select * from auth.users where email = $1 or phone = $1', [address]))[0];
}

/**
 * A new account that waits for its confirmation; nothing when the address has an account already. Whoever signs up
 * again before confirming finds the first account as it was, with its password: nobody knows yet whose address it is.
 */
export async function signUp(
  db: Queryable,
  email: string,
  hash: string,
  data: Data,
): Promise<User | undefined> {
  const [user] = await db.query<User>(
    `insert into auth.users (email, encrypted_password, raw_app_meta_data, raw_user_meta_data)
     values ($1, $2, $3::jsonb, $4::jsonb)
     on conflict (email) do update set email = excluded.email where users.confirmed_at is null
     returning *`,
    [email, hash, appData('email'), JSON.stringify(data)],
  );
  return user;
}

/** The account of the address, made now if there is none: for those who enter without a password. */
export async function findOrAddUser(
  db: Queryable,
  address: string,
  provider: 'email' | 'phone' | 'google',
  data: Data = {},
): Promise<User> {
  const [user] = await db.query<User>(
    `insert into auth.users (${provider === 'phone' ? 'phone' : 'email'}, raw_app_meta_data, raw_user_meta_data)
     values ($1, $2::jsonb, $3::jsonb) on conflict do nothing returning *`,
    [address, appData(provider), JSON.stringify(data)],
  );
  return user ?? (await findUser(db, address))!;
}

/** The person has shown that the address is theirs. A password from before goes: see the trigger on the table. */
export async function confirmUser(db: Queryable, id: string): Promise<void> {
  await db.query(
    `update auth.users set
       email_confirmed_at = case when email is not null then now() end,
       phone_confirmed_at = case when phone is not null then now() end
     where id = $1::uuid and confirmed_at is null`,
    [id],
  );
}

export async function linkGoogle(db: Queryable, id: string): Promise<void> {
  await db.query(
    `update auth.users set raw_app_meta_data =
       jsonb_set(raw_app_meta_data, '{providers}', raw_app_meta_data -> 'providers' || '["google"]')
     where id = $1::uuid and not raw_app_meta_data -> 'providers' ? 'google'`,
    [id],
  );
}

/** The user as the client knows it. */
export function publicUser(user: User) {
  const { id, email, phone, raw_app_meta_data, raw_user_meta_data } = user;
  return {
    id,
    email,
    phone,
    aud: 'authenticated',
    role: 'authenticated',
    confirmed_at: user.confirmed_at,
    last_sign_in_at: user.last_sign_in_at,
    created_at: user.created_at,
    app_metadata: raw_app_meta_data,
    user_metadata: raw_user_meta_data,
    identities: raw_app_meta_data.providers.map((provider) => ({
      id,
      identity_id: id,
      user_id: id,
      provider,
    })),
  };
}

/** Answers a sign-up for an address that has an account: nothing of the account shows. */
export const takenUser = (email: string) => ({
  id: randomUUID(),
  aud: 'authenticated',
  email,
  identities: [],
});

const appData = (provider: string) => JSON.stringify({ provider, providers: [provider] });
