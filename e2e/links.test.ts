import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, BrowserContextOptions } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { clientLinks } from './clientLinks';
import { faultsThatStay, type WayOn } from './faults';
import { newPerson } from './person';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** As wide as a page is on a phone whose browser enlarges everything by half. */
const ENLARGED = { colorScheme: 'dark', viewport: { width: 240, height: 490 } } as const;

test('every page that clients open is whole and leads on, also enlarged and in the dark', async () => {
  const page = await phone(browser);
  const links = await clientLinks(app, page, await newPerson(app, page));
  const full = Object.values(links).map(([address, begins]): [string, WayOn] => [
    address,
    { among: '[role=button], [role=radio], a', begins },
  ]);
  // Whoever has a wrong link is told more than that it is wrong.
  const unknown = Object.keys(links)
    .filter((name) => name !== 'diretorio' && name !== 'descadastrar')
    .map((name): [string, WayOn] => [`/${name}/x`, { among: 'main [dir=auto]', begins: '.+\\.$' }]);
  assert.deepEqual(await Promise.all([faults([...full, ...unknown]), faults(full, ENLARGED)]), [[], []]);
});

async function faults(links: [address: string, way: WayOn][], options?: BrowserContextOptions) {
  const page = await phone(browser, { reducedMotion: 'reduce', ...options });
  const found: string[] = [];
  page.on('pageerror', ({ message }) => found.push(`${page.url()}: ${message}`));
  for (const [address, way] of links) {
    await page.goto(app.url + address);
    found.push(...(await faultsThatStay(page, address, way)));
  }
  return found;
}
