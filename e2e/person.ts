import type { Page } from 'playwright-core';

import type { App } from './app';
import { press } from './screen';

export type Row = Record<string, unknown> & { id: string };

/** Asks the backend in the name of a person, as another phone of theirs would. */
export type Ask = <Answer = Row[]>(
  method: 'GET' | 'POST' | 'PATCH',
  path: string,
  body?: object,
) => Promise<Answer>;

export type Area = 'Negócio de serviços' | 'Loja e vendas' | 'Minhas finanças';

/** Opens the app of someone new, who offers services and skips the rest of the first set-up. */
export async function newPerson(
  app: App,
  page: Page,
  email?: string,
  areas: Area[] = ['Negócio de serviços'],
): Promise<Ask> {
  await app.signUp(page, email);
  for (const area of areas) await page.getByRole('checkbox', { name: new RegExp(`^${area}`) }).check();
  // What is on its way to the backend is safe on the phone, whatever the journey does next.
  const sent = page.waitForRequest((asked) => asked.method() === 'POST' && asked.url().includes('/profiles'));
  await press(page, 'Pular configuração inicial');
  const { apikey = '', authorization = '' } = await (await sent).allHeaders();

  return async <Answer>(method: string, path: string, body?: object) => {
    const answer = await fetch(`${app.url}/rest/v1/${path}`, {
      method,
      headers: { apikey, authorization, 'content-type': 'application/json', prefer: 'return=representation' },
      body: body && JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${path}: ${await answer.text()}`);
    return (await answer.json()) as Answer;
  };
}
