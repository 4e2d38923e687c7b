import type { Page } from 'playwright-core';

import type { App } from './app';

const WEEK = [0, 1, 2, 3, 4, 5, 6].map((day) => [day, [['09:00', '18:00']]]);

/**
 * Opens the app of someone whose clients book online, and gives the last part of the public addresses. There is one
 * service, a "Corte" of an hour for R$ 100; `settings` are columns of the profile.
 */
export async function openBusiness(app: App, page: Page, settings: object = {}): Promise<string> {
  await app.signUp(page);
  const synced = page.waitForRequest((request) => request.url().includes('/rest/v1/clients'));
  await page.getByRole('button', { name: 'Pular configuração inicial' }).click();
  const { apikey = '', authorization = '' } = await (await synced).allHeaders();

  const send = async (method: string, path: string, body: object): Promise<unknown> => {
    const answer = await fetch(`${app.url}/rest/v1/${path}`, {
      method,
      headers: { apikey, authorization, 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
    const text = await answer.text();
    if (!answer.ok) throw new Error(`${path}: ${text}`);
    return text ? JSON.parse(text) : null;
  };
  // Later than the empty profile that this phone may still be sending.
  const later = { updated_at: Date.now() + 60_000 };
  await send('POST', 'services', { id: 'corte', name: 'Corte', price: 100, duration_min: 60, ...later });
  const slug = String(await send('POST', 'rpc/ensure_booking_slug', {}));
  await send('PATCH', `profiles?booking_slug=eq.${slug}`, {
    name: 'Studio Ana',
    booking_enabled: true,
    working_hours: Object.fromEntries(WEEK),
    min_notice_hours: 0,
    ...settings,
    ...later,
  });
  await page.goto(app.url);
  return slug;
}
