import type { Backend } from '../types';

/** Makes the account that the settings name an administrator, as soon as its address is confirmed. */
export async function appoint({ db, admin }: Pick<Backend, 'db' | 'admin'>): Promise<void> {
  if (!admin) return;
  await db.query(
    `insert into private.admins select id from auth.users where email = $1 and email_confirmed_at is not null
     on conflict do nothing`,
    [admin.trim().toLowerCase()],
  );
}
