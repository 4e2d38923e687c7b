/*
 * Times the queries behind the public pages and the console while a few of the businesses hold far
 * more data than the rest. One script fills the database, then each call runs five times as the
 * one business that is also an admin. The median of each is reported in seconds against the same
 * aim.
 */
import { asCaller } from '@/backend/src/caller';
import { startServer } from '@/backend/src/server';
import { today } from '@/lib/format/dates';

import { median, report } from './report';

const BUSINESSES = 1000;
/** Of these, so many send whatever the backend takes, to be slow for everybody. */
const HOSTILE = 5;
/**
 * In seconds, which is why the times below are divided by 1000.
 */
const AIM = 0.3;

/**
 * Must give the same ids as the SQL in ID: place 5 ends in 000000000005 in both. The filled tables
 * and the caller's claims are matched through them.
 */
const idOf = (place: number) => `00000000-0000-4000-8000-${String(place).padStart(12, '0')}`;
/**
 * Works only in a select that has a column n, as each generate_series below names it.
 */
const ID = `('00000000-0000-4000-8000-' || lpad(n::text, 12, '0'))::uuid`;
/**
 * Taken once, so that the crowded day of the hostile businesses and the day asked for in the calls
 * are the same.
 */
const day = today();

/**
 * The order matters: every business first gets ordinary rows, then the first five are enlarged by
 * an update that needs their profiles to exist. The ids differ only in their last digits, so the
 * comparison with the fifth id picks exactly those five. The added services and appointments have
 * ids starting with x, which can't clash with the plain numbers used before. Events go back six
 * hours at a time, so 120 of them cover 30 days, and one in four is an error (e = 3 picks the
 * fourth array element). The closing analyze gives the planner statistics of the final tables.
 */
const FILL = `
  insert into auth.users (id, email, raw_app_meta_data) select ${ID}, n || '@example.com', '{"providers": ["email"]}'
    from generate_series(1, ${BUSINESSES}) n;
  insert into private.admins values ('${idOf(BUSINESSES)}');
  insert into public.profiles (user_id, updated_at, name, profession, city, booking_slug, booking_enabled, vitrine)
    select ${ID}, 1, 'Estúdio ' || n, 'Profissão ' || n % 40, 'Salvador', 'estudio-' || n, true, '{"listed": true}'
      from generate_series(1, ${BUSINESSES}) n;
  insert into public.services (user_id, id, name, price, duration_min, updated_at)
    select ${ID}, s::text, 'Serviço ' || s, 50, 60, 1 from generate_series(1, ${BUSINESSES}) n, generate_series(1, 8) s;
  insert into public.appointments (user_id, id, client_id, date, time, updated_at)
    select ${ID}, v::text, 'ana', current_date + v % 30, '10:00', 1
      from generate_series(1, ${BUSINESSES}) n, generate_series(1, 50) v;
  insert into public.app_events (user_id, kind, name, area, detail, platform, at)
    select ${ID}, (array['open', 'open', 'open', 'error'])[1 + e % 4], 'app', 'geral', 'boot<500', 'android',
           now() - e * interval '6 hours'
      from generate_series(1, ${BUSINESSES}) n, generate_series(1, 120) e;
  insert into private.screen_days (day, user_id, area, name, opened)
    select current_date - d, ${ID}, 'servicos', 'tela ' || (d + s) % 60, 5
      from generate_series(1, ${BUSINESSES}) n, generate_series(1, 30) d, generate_series(1, 10) s;

  update public.profiles set
    name = repeat('É', 200), profession = repeat('É', 160) || user_id, city = repeat('É', 200), bio = repeat('É', 2000),
    slot_step = 1, days_ahead = 100000, min_notice_hours = 0,
    working_hours = (select jsonb_object_agg(d, (select jsonb_agg('["00:00", "23:59"]'::jsonb) from generate_series(1, 700)))
                       from generate_series(0, 6) d),
    time_off = (select jsonb_agg('{"start": "2000-01-01", "end": "2000-01-02"}'::jsonb) from generate_series(1, 1500)),
    updated_at = 2
   where user_id <= '${idOf(HOSTILE)}';
  insert into public.services (user_id, id, name, price, duration_min, updated_at)
    select ${ID}, 'x' || s, repeat('É', 200), 50, 1, 1
      from generate_series(1, ${HOSTILE}) n, generate_series(1, 10000) s;
  insert into public.appointments (user_id, id, client_id, date, time, duration_min, updated_at)
    select ${ID}, 'x' || v, 'ana', '${day}'::date + 1, '00:00', 1, 1
      from generate_series(1, ${HOSTILE}) n, generate_series(1, 10000) v;
  insert into public.app_events (user_id, kind, name, detail, platform, at)
    select ${ID}, 'screen', 'x' || e, repeat('É', 500), 'p' || e, now()
      from generate_series(1, ${HOSTILE}) n, generate_series(1, 10000) e;
  analyze;`;

/**
 * Label and SQL of each measured call, pasted after "select". Business 500 is an ordinary one,
 * while business 1 offers the one-minute service x1 on a day with 10,000 appointments. Console
 * calls get their prefix here: users() becomes public.admin_users().
 */
const CALLS: Record<string, string> = {
  'the directory': `public.get_directory()`,
  'a search in the directory': `public.get_directory('serviço 3', 'salvador')`,
  'free times': `public.get_public_slots('estudio-500', '1', '${day}'::date + 1)`,
  'free times of a hostile business': `public.get_public_slots('estudio-1', 'x1', '${day}'::date + 1)`,
  'the agenda of a hostile business': `public.get_public_agenda('estudio-1')`,
  ...Object.fromEntries(
    [
      'overview()',
      'users()',
      'errors()',
      'auth_stats()',
      'edu_stats()',
      'activation(30)',
      'boot_times(30)',
    ].map((call) => [`the console’s ${call}`, `public.admin_${call}`]),
  ),
};

async function main(): Promise<void> {
  // Port 0 lets the operating system choose a free port.
  const server = await startServer({ port: 0, databaseUrl: process.env.DATABASE_URL });
  const { db } = server.backend;
  await db.exec(FILL);
  // The last business is the one that FILL puts into private.admins, and its number lies far above
  // the hostile ones.
  const caller = { role: 'authenticated', claims: { role: 'authenticated', sub: idOf(BUSINESSES) } } as const;
  for (const [name, call] of Object.entries(CALLS)) {
    const times: number[] = [];
    for (let round = 0; round < 5; round += 1) {
      const start = performance.now();
      // The measured time covers all that asCaller does around the query, not the query alone.
      await asCaller(db, { caller, headers: new Headers() }, (tx) => tx.query(`select ${call}`));
      times.push((performance.now() - start) / 1000);
    }
    // Of five times the median is the third, so a single slow first round doesn't decide the
    // result.
    report(`${name}, ${BUSINESSES} businesses of which ${HOSTILE} are hostile, in s`, median(times), AIM);
  }
  await server.close();
}

void main();
