import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, before } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { runInThisContext } from 'node:vm';

import { startServer } from '../../backend/src/server';
import { SET_CLOCK } from '../clock';

import { emptyStorage } from './native';
import { startPhone, type Options } from './phone';
import { PATIENCE } from './views';

runInThisContext(SET_CLOCK);

/** For each file of tests: a backend, and phones with the app that know it. */
export function phones() {
  let server: Awaited<ReturnType<typeof startServer>>;
  let code: string;
  before(async () => {
    server = await startServer({ port: 0 });
    // The settings of a build are written into its code: scripts/android.mjs leaves names in their place.
    code = readFileSync(process.env.BUNDLE ?? '', 'utf8')
      .replaceAll('https://backend.example', server.url)
      .replaceAll('backend-key', server.backend.keys.publishable);
  });
  after(() => server.close());

  const start = (options: Omit<Options, 'code'> = {}) => startPhone({ code, ...options });

  /** Follows the link of a sign-in mail as far as the phone's browser would, which then opens the app. */
  async function mailedLink(email: string): Promise<string> {
    await fetch(`${server.url}/auth/v1/otp?redirect_to=velmora://`, {
      method: 'POST',
      headers: { apikey: server.backend.keys.publishable, 'content-type': 'application/json' },
      body: JSON.stringify({ email }),
    });
    const mails = await fetch(`${server.url}/_local/mail?format=json&to=${email}`);
    const [{ link }] = (await mails.json()) as [{ link: string }];
    return (await fetch(link, { redirect: 'manual' })).headers.get('location') ?? '';
  }

  /** A phone of somebody who has just signed up. */
  async function signIn(email: string, storage = emptyStorage()) {
    const phone = await start({ storage, link: await mailedLink(email) });
    await phone.press('Pular configuração inicial');
    await phone.see('Último passo');
    return { phone, storage };
  }

  return { start, mailedLink, signIn };
}

export async function until(holds: () => boolean): Promise<void> {
  for (const end = Date.now() + PATIENCE; !holds(); await wait(50)) {
    assert.ok(Date.now() < end, String(holds));
  }
}
