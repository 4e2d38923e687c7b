import type { SupabaseClient } from '@supabase/supabase-js';

import type { Answers } from '../../lib/publico/answers';

import type { TestBackend, TestUser } from './backend';

/** Monday to Sunday, day and night: a test that runs at any hour finds room. */
const ALWAYS = Object.fromEntries(Array.from({ length: 7 }, (_, day) => [day, [['00:00', '23:59']]]));

export interface Business extends TestUser {
  slug: string;
  /** Calls a procedure of the public pages with this business's address, as a stranger. */
  ask<Name extends keyof Answers>(name: Name, args?: object): Promise<Answers[Name]>;
  /** Changes settings, as another device would. */
  set(profile: object): Promise<void>;
}

/** A business that takes bookings online and has one service: "corte", an hour for R$ 100. */
export async function openBusiness(backend: TestBackend, profile: object = {}): Promise<Business> {
  const owner = await backend.newUser();
  const set = async (fields: object) => {
    const row = { user_id: owner.id, updated_at: Date.now(), ...fields };
    await owner.client.from('profiles').upsert(row).throwOnError();
  };
  await set({
    name: 'Studio Ana',
    booking_enabled: true,
    working_hours: ALWAYS,
    min_notice_hours: 0,
    ...profile,
  });
  await owner.client
    .from('services')
    .insert({ id: 'corte', name: 'Corte', price: 100, duration_min: 60, updated_at: 1 })
    .throwOnError();
  const { data: slug } = await owner.client.rpc('ensure_booking_slug').throwOnError();
  const stranger = backend.client();
  return { ...owner, slug, set, ask: (name, args) => call(stranger, name, { p_slug: slug, ...args }) };
}

/** A refusal is thrown with its own words. */
export async function call<Name extends keyof Answers>(
  client: SupabaseClient,
  name: Name,
  args: object,
): Promise<Answers[Name]> {
  const { data, error } = await client.rpc(name, args);
  if (error) throw new Error(error.message);
  return data as Answers[Name];
}
