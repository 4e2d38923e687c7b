import type { Page } from 'playwright-core';

import type { App } from './app';
import { newPerson, type Ask } from './person';

const WEEK = [0, 1, 2, 3, 4, 5, 6].map((day) => [day, [['09:00', '18:00']]]);

/**
 * Opens the app of someone whose clients book online, and gives the last part of the public addresses. There is one
 * service, a "Corte" of an hour for R$ 100; `settings` are columns of the profile.
 */
export const openBusiness = async (app: App, page: Page, settings?: object): Promise<string> =>
  fillBusiness(app, page, await newPerson(app, page), settings);

/** The same for a person whom the journey knows. */
export async function fillBusiness(app: App, page: Page, ask: Ask, settings: object = {}): Promise<string> {
  // Later than the empty profile that this phone may still be sending.
  const later = { updated_at: Date.now() + 60_000 };
  await ask('POST', 'services', { id: 'corte', name: 'Corte', price: 100, duration_min: 60, ...later });
  const slug = await ask<string>('POST', 'rpc/ensure_booking_slug', {});
  await ask('PATCH', `profiles?booking_slug=eq.${slug}`, {
    name: 'Studio Ana',
    onboarded: true,
    booking_enabled: true,
    working_hours: Object.fromEntries(WEEK),
    min_notice_hours: 0,
    ...settings,
    ...later,
  });
  await page.goto(app.url);
  return slug;
}
