/*
 * Checks that a locked panel withstands a reload, the browser's back and a short hold, and gives
 * way to a long one. A single page is led through all of it, so each step starts from the state
 * that the step before has left.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { openBusiness } from './business';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * A click would let go at once, so the button is held by hand. The test needs the app's limit to
 * lie between 1,000 ms, which must not open the panel, and 2,500 ms, which must.
 */
async function hold(page: Page, time: number) {
  await button(page, 'Segure para sair').hover();
  await page.mouse.down();
  await page.waitForTimeout(time);
  await page.mouse.up();
}

test('a locked panel stays locked, and lets nobody out by chance', async () => {
  const page = await phone(browser);
  await openBusiness(app, page);
  await page.goto(`${app.url}/painel`);
  await see(page, 'Nenhum agendamento hoje');
  await press(page, 'Travar');
  await see(page, 'Painel travado: para sair, use o PIN da área Serviços.');
  await page.reload();
  await button(page, 'Travado').waitFor();
  // count does not wait. Without the wait on the line above, zero would also be true of a page
  // that has not been drawn yet.
  assert.equal(await button(page, 'Personalizar').count(), 0);
  assert.equal(
    await button(page, /^Agendar às /)
      .first()
      .isEnabled(),
    false,
  );

  await page.waitForTimeout(1_000); // the page takes a moment to hold its place
  await page.evaluate(() => window.history.back());
  await press(page, 'Continuar no painel');
  assert.match(page.url(), /painel/);

  await press(page, 'Sair');
  await hold(page, 1_000);
  await press(page, 'Continuar no painel');
  assert.match(page.url(), /painel/);

  await press(page, 'Travado');
  await hold(page, 2_500);
  await see(page, 'Painel destravado.');
  await press(page, 'Travar');
  await press(page, 'Sair');
  await hold(page, 2_500);
  // Once left, the panel must come back unlocked, which the button 'Travar' shows below.
  await page.waitForURL((url) => url.pathname !== '/painel');
  await page.goto(`${app.url}/painel`);
  await button(page, 'Travar').waitFor();
});
