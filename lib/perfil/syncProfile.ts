import type { SupabaseClient } from '@supabase/supabase-js';

import { ROOM_FOR_ANSWERS } from '@/lib/data/clock';
import { answerOf, type Login } from '@/lib/data/sync/accountTable';
import type { Tables } from '@/lib/database.types';

import type { Coupon } from './areaSettings';
import { withDefaults } from './defaults';
import type { MessageTemplates, Profile, Service } from './records';
import { withRewardsOf } from './rewardCoupons';
import { fromProfileRow, toProfileRow, type ProfileRow } from './rows';

/**
 * Brings the profile and the backend together. Gives the one that takes the place of the one here; otherwise null, the
 * one here having been sent if it is newer. `lastSynced` is the time of the profile that this
 * device last sent or had from the backend, 0 as long as there was none.
 */
export async function syncProfile(
  client: SupabaseClient,
  userId: string,
  mine: Profile,
  lastSynced: number,
  notes: {
    /** Notes the time of what is about to be sent: a reply that is lost must not make it look like somebody else's. */
    sending(at: number): Promise<void>;
    /** Notes the stamp of the backend's row. */
    seen(stamp: number): void;
  },
): Promise<Profile | null> {
  const login = { client, userId };
  const send = async (profile: Profile) => {
    await notes.sending(changedAt(profile));
    await push(login, profile);
    return profile;
  };
  const row = client
    .from('profiles')
    .select('updated_at, synced_at, onboarded, coupons')
    .eq('user_id', userId);
  const theirs = await answerOf(login, row.maybeSingle<Tables<'profiles'>>());
  if (theirs) notes.seen(theirs.synced_at);
  if (theirs && replaces({ ...theirs, updatedAt: theirs.updated_at }, mine, lastSynced)) {
    const pulled = await pull(login, mine);
    const joined = changedAt(mine) === lastSynced ? pulled : withRewardsOf(pulled, mine.coupons);
    return joined === pulled ? pulled : send({ ...joined, updatedAt: changedAt(pulled) + 1 });
  }
  if (changedAt(mine) <= (theirs?.updated_at ?? 0)) return null;
  const isSeen = !theirs || theirs.updated_at === lastSynced;
  const joined = isSeen ? mine : withRewardsOf(mine, theirs.coupons as unknown as Coupon[]);
  await send({ ...joined, onboarded: mine.onboarded || theirs?.onboarded === true });
  return joined === mine ? null : joined;
}

/** Whether the backend's profile takes the place of the one here: the newer change wins. */
export function replaces(
  theirs: Pick<Profile, 'updatedAt' | 'onboarded'>,
  mine: Profile,
  lastSynced: number,
): boolean {
  // A new phone knows nothing yet. What was typed there while it couldn't ask must not wipe a business that exists.
  const knowsNothing = lastSynced === 0 || isNew(mine);
  const [theirTime, myTime] = [changedAt(theirs), changedAt(mine)];
  // After a change by a clock that was ahead, two devices give their next ones the same time: the first one sent wins.
  const isTheirs = theirTime === myTime && myTime !== lastSynced;
  return theirTime > myTime || isTheirs || (theirs.onboarded && knowsNothing);
}

/** Still before its first set-up, as opposed to going through it once more. */
export const isNew = ({ onboarded, redo }: Profile): boolean => !onboarded && !redo;

export const changedAt = ({ updatedAt = 0 }: Pick<Profile, 'updatedAt'>): number => updatedAt;

/** The profile's row first: services and texts are written before it, so those read after it are never older. */
async function pull(login: Login, mine: Profile): Promise<Profile> {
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
async function push(login: Login, profile: Profile): Promise<void> {
  const { client, userId } = login;
  const at = changedAt(profile);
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
