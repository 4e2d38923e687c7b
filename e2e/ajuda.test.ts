/*
 * Walks through the help screen of a running app in a real browser: a search that finds nothing,
 * one whose answer opens another screen, a popup with the terms, and the feedback form. The steps
 * share one page and build on each other, while `before` and `after` start and end the app and the
 * browser around them.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('a word finds the answer, which leads to its screen and back; a message needs a text', async () => {
  const page = await phone(browser);
  await newPerson(app, page);
  await page.goto(`${app.url}/ajuda`);
  await page.getByLabel('Buscar na ajuda').fill('ANAMNESE orçamento');
  await see(page, 'Nada encontrado');
  await page.getByLabel('Buscar na ajuda').fill('NIVERSÁRIO cupom');
  await press(page, 'Abrir campanhas');
  await page.waitForURL('**/campanhas');
  await page.goBack();

  // The wait starts before the press, since a popup that opened earlier would be missed.
  const opened = page.waitForEvent('popup');
  await press(page, 'Quem faz o Velmora');
  const site = await opened;
  await site.getByRole('link', { name: 'Ler termos e privacidade' }).click();
  await see(site, 'Estatísticas de uso');
  await site.close();

  await press(page, 'Enviar sugestão ou problema');
  await page.waitForURL('**/feedback');
  const send = button(page, 'Enviar por e-mail');
  // Four characters, but only two beside the spaces, so sending stays off; the three of 'abc' turn
  // it on.
  await page.getByLabel('Sua mensagem').fill(' ab ');
  assert.equal(await send.isDisabled(), true);
  await page.getByLabel('Sua mensagem').fill('abc');
  assert.equal(await send.isDisabled(), false);
});
