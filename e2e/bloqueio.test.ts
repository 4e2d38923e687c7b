import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => {
  [app, browser] = await Promise.all([startApp(), openBrowser()]);
});
after(async () => {
  await browser.close();
  await app.stop();
});

async function type(page: Page, pin: string) {
  for (const digit of pin) await press(page, digit);
}

test('a PIN keeps an area to its owner, whatever a stranger tries', async () => {
  const email = newEmail();
  const page = await phone(browser);
  await newPerson(app, page, email);
  await page.goto(`${app.url}/ajustes/bloqueio`);
  await page.getByLabel('Bloqueio de Serviços').getByRole('button', { name: 'PIN' }).click();
  await type(page, '4711');
  await press(page, 'Continuar');
  // A keyboard will do as well.
  await page.keyboard.type('4711');
  await press(page, 'Salvar PIN');
  await see(page, 'PIN de Serviços salvo.');

  await page.goto(`${app.url}/clientes`);
  await see(page, 'Serviços bloqueado');
  assert.equal(await page.getByText('Clientes').first().isVisible(), false);
  for (let tries = 1; tries <= 5; tries++) {
    await type(page, '1234');
    await see(page, tries < 5 ? 'PIN incorreto.' : /^Muitas tentativas\. Tente em \d+ s\.$/);
  }
  await page.reload();
  await see(page, /^Muitas tentativas/);
  await press(page, 'Ir para outra área');
  await page.waitForURL(`${app.url}/pessoal`);
  // Neither does another way lead to the clients.
  for (const path of ['lembretes-amanha', 'busca', 'contador']) {
    await page.goto(`${app.url}/${path}`);
    await see(page, 'Serviços bloqueado');
  }
  // The alerts of all areas leave out those of a locked one.
  await page.goto(`${app.url}/notificacoes`);
  await button(page, /^Serviços bloqueado/).click();
  await see(page, 'Esqueci o PIN');
  await page.goto(`${app.url}/agenda`);

  await press(page, 'Esqueci o PIN');
  await press(page, 'Sair e entrar de novo');
  await button(page, 'Entrar com Google').waitFor();
  await app.signUp(page, email);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Cadastre seu primeiro cliente');
});

test('a deleted account is gone, on all its phones and in the backend, for whoever comes next', async () => {
  const [page, tablet] = [await phone(browser), await phone(browser)];
  const email = newEmail();
  const ask = await newPerson(app, page, email);
  const marina = { id: 'marina', name: 'Marina Duarte', phone: '(71) 98888-1234', updated_at: Date.now() };
  await ask('POST', 'clients', [marina]);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Marina Duarte');
  await app.signUp(tablet, email);
  await tablet.goto(`${app.url}/clientes`);
  await see(tablet, 'Marina Duarte');

  await page.goto(`${app.url}/ajustes/conta`);
  await press(page, 'Excluir minha conta');
  const word = page.getByRole('textbox', { name: 'Digite EXCLUIR para confirmar' });
  await word.fill('excluir');
  assert.equal(await button(page, 'Excluir conta definitivamente').isDisabled(), true);
  await word.fill(' EXCLUIR ');
  await press(page, 'Excluir conta definitivamente');
  await button(page, 'Entrar com Google').waitFor();
  assert.deepEqual(await ask('GET', 'clients'), []);
  await tablet.reload();
  await see(tablet, 'Esta conta foi excluída');
  await press(tablet, 'Entendi');
  await button(tablet, 'Entrar com Google').waitFor();

  await newPerson(app, page);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Cadastre seu primeiro cliente');
});
