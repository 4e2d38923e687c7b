import type { Page } from 'playwright-core';

import type { App } from './app';

/** Opens the app of someone new. Gives what writes rows to the backend, as another phone of theirs would. */
export async function newAccount(app: App, page: Page) {
  await app.signUp(page);
  const synced = page.waitForRequest((request) => request.url().includes('/rest/v1/clients'));
  await page.getByRole('button', { name: 'Pular configuração inicial' }).click();
  const { apikey = '', authorization = '' } = await (await synced).allHeaders();

  return async (table: string, rows: object[]) => {
    const answer = await fetch(`${app.url}/rest/v1/${table}`, {
      method: 'POST',
      headers: { apikey, authorization, 'content-type': 'application/json' },
      body: JSON.stringify(rows.map((row) => ({ updated_at: Date.now(), ...row }))),
    });
    if (!answer.ok) throw new Error(`${table}: ${await answer.text()}`);
  };
}
