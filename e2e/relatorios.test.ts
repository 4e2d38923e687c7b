/*
 * Checks that hiding amounts affects the report on screen but not the summary it shares. The test
 * signs up a new person, loads sample data, hides the values and opens the weekly report. One app
 * and one browser are started before the test and closed after it.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('amounts are hidden on the report of the week, and in full in the text that it shares', async () => {
  const page = await phone(browser);
  await page.addInitScript(() => {
    navigator.share = async ({ text } = {}) => void (document.title = text ?? '');
  });
  await newPerson(app, page);
  await page.goto(`${app.url}/ajustes/dados`);
  await press(page, 'Carregar dados de exemplo');
  await page.getByText('Há dados de demonstração').waitFor();
  await page.goto(app.url);
  await press(page, 'Ocultar valores');

  await page.goto(`${app.url}/relatorio-semanal`);
  await see(page, 'Casa e metas');
  assert.doesNotMatch(await page.locator('body').innerText(), /R\$\s\d/);
  await press(page, 'Compartilhar resumo');
  await page.waitForFunction(() => document.title.includes('Resumo da semana'));
  assert.match(await page.title(), /Faturamento: R\$ \d+,\d\d /);
});
