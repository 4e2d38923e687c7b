import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

const codeOn = (page: Page) => page.getByText(/^000201/).textContent();

test('a Pix key saved on one phone fills the form that is open on the other, and makes the same code', async () => {
  const first = await phone(browser);
  const email = await app.signUp(first);
  await first.getByRole('button', { name: 'Pular configuração inicial' }).click();
  await first.waitForURL((address) => address.pathname !== '/onboarding');
  const second = await phone(browser);
  await app.signUp(second, email);
  for (const page of [first, second]) await page.goto(`${app.url}/ajustes/pix`);
  await second.getByLabel('Cidade').waitFor();

  await first.getByLabel('Chave (CPF)').fill('529.982.247-25');
  await first.getByLabel('Nome do recebedor').fill('Estética Ação & Cia');
  await first.getByLabel('Cidade').fill('Salvador');
  await first.getByRole('button', { name: 'Salvar Pix' }).click();

  await second.getByLabel('QR Code Pix').waitFor();
  assert.equal(await second.getByLabel('Chave (CPF)').inputValue(), '52998224725');
  assert.equal(await codeOn(second), await codeOn(first));
});
