import { ROOM_FOR_ANSWERS } from '@/lib/data/clock';
import { answerOf, type Login } from '@/lib/data/sync/accountTable';
import type { Tables } from '@/lib/database.types';

import { withDefaults } from './defaults';
import type { MessageTemplates, Profile, Service } from './records';
import { fromProfileRow, toProfileRow, type ProfileRow } from './rows';

// A profile lies in three tables of the backend: its own row, its services and its texts.

/** The profile's row first: services and texts are written before it, so those read after it are never older. */
export async function pullProfile(login: Login, mine: Profile): Promise<Profile> {
  const mineIn = (table: string) => login.client.from(table).select('*').eq('user_id', login.userId);
  const row = await answerOf(login, mineIn('profiles').single<ProfileRow>());
  const [services, texts] = await Promise.all([
    answerOf(login, mineIn('services').order('position').returns<ServiceRow[]>()),
    answerOf(login, mineIn('message_templates').returns<Tables<'message_templates'>[]>()),
  ]);
  const templates = Object.fromEntries(texts.map(({ key, body }) => [key, body])) as MessageTemplates;
  return withDefaults({
    ...fromProfileRow(row, mine),
    services: (await withoutLeftovers(login, services)).map(fromServiceRow),
    templates: { ...mine.templates, ...templates },
  });
}

/**
 * Two phones may have sent their price lists at once: of the one that came too late there is more than the row of its
 * profile. The services of one list are written with one time, those that it no longer had too.
 */
async function withoutLeftovers(login: Login, services: ServiceRow[]): Promise<ServiceRow[]> {
  const newest = Math.max(...services.map(({ updated_at }) => updated_at));
  const isLeftover = (row: ServiceRow) => row.updated_at < newest - ROOM_FOR_ANSWERS;
  const there = services.filter(({ deleted }) => !deleted);
  if (there.some(isLeftover)) await removeServices(login, newest, ROOM_FOR_ANSWERS);
  return there.filter((row) => !isLeftover(row));
}

/** The profile's row last: until it has the new time, a connection that drops leaves everything to be sent again. */
export async function pushProfile(login: Login, profile: Profile): Promise<void> {
  const { client, userId } = login;
  const at = profile.updatedAt ?? 0;
  const services = profile.services.map((service, position) => ({
    ...toServiceRow(service),
    user_id: userId,
    position,
    deleted: false,
    updated_at: at,
  }));
  if (services.length > 0) await answerOf(login, client.from('services').upsert(services));
  await removeServices(login, at);
  const texts = Object.entries(profile.templates).map(([key, body]) => ({
    user_id: userId,
    key,
    body,
    updated_at: at,
  }));
  await answerOf(login, client.from('message_templates').upsert(texts));
  await pushRow(login, toProfileRow(profile, userId));
}

/** Removes all that are not in the list of the profile of that time: those in it were written with it. */
async function removeServices({ client, userId }: Login, at: number, room = 0): Promise<void> {
  await client
    .from('services')
    .update({ deleted: true, updated_at: at })
    .eq('user_id', userId)
    .eq('deleted', false)
    .lt('updated_at', at - room)
    .throwOnError();
}

async function pushRow(login: Login, row: ReturnType<typeof toProfileRow>): Promise<void> {
  const { client } = login;
  const { error } = await client.from('profiles').upsert(row);
  if (!error) return;
  const { page_style: style, ...older } = row;
  // A backend from before the page style takes everything else.
  if (!style || !error.message.includes('page_style')) throw error;
  await answerOf(login, client.from('profiles').upsert(older));
}

type ServiceRow = Tables<'services'>;

const toServiceRow = ({ id, name, price, frequencyDays, durationMin = 60, consumption = [] }: Service) => ({
  id,
  name,
  price,
  frequency_days: frequencyDays,
  duration_min: durationMin,
  consumption,
});

const fromServiceRow = (row: ServiceRow): Service => ({
  id: row.id,
  name: row.name,
  price: row.price ?? 0,
  frequencyDays: row.frequency_days ?? 0,
  durationMin: row.duration_min ?? 60,
  consumption: row.consumption as unknown as Service['consumption'],
});
