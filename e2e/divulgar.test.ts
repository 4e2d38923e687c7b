/*
 * Takes the line of HTML that the app offers for websites, puts it into a small page served from
 * another origin, and follows its button to the agenda. The label is swapped for one full of
 * markup, which must appear as plain text.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { openBusiness } from './business';
import { see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('the line for a website puts a button there that opens the agenda', async () => {
  const professional = await phone(browser);
  const slug = await openBusiness(app, professional, { brand_color: '#DB2777' });
  await professional.goto(`${app.url}/divulgar`);
  const line = await professional.getByText('/embed.js').innerText();

  const text = '<img src=x onerror=alert(1)> & já';
  // The site hides its own links by style, and the button has to show all the same: a link that is
  // hidden is not found by its role.
  const site = createServer((_, answer) =>
    answer
      .setHeader('content-type', 'text/html; charset=utf-8')
      .end(`<!doctype html><style>a { display: none }</style>${line.replace('Agendar horário', text)}`),
  ).listen(0, '127.0.0.1');
  after(() => void site.close());
  // With port 0 the system picks a free one, which can be read only once the server listens.
  await once(site, 'listening');

  const visitor = await phone(browser);
  await visitor.goto(`http://127.0.0.1:${(site.address() as AddressInfo).port}`);
  const opened = visitor.waitForEvent('popup');
  await visitor.getByRole('link', { name: text, exact: true }).click();
  const agenda = await opened;
  // Compared whole, so nothing may be added to the address.
  assert.equal(agenda.url(), `${app.url}/agendar/${slug}`);
  await see(agenda, 'Studio Ana');
});
