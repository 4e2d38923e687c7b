/*
 * Drives two phones against one running app. An ordinary account is turned away from the admin
 * page; then the account named in VELMORA_ADMIN reads the error that the first one raised, fails
 * to block itself and blocks the other. Each step builds on those before it, so their order
 * matters.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

const BOSS = 'chefe@example.com';

let app: App;
let browser: Browser;
before(async () => {
  process.env.VELMORA_ADMIN = BOSS;
  [app, browser] = await Promise.all([startApp(), openBrowser()]);
});
after(() => Promise.all([browser.close(), app.stop()]));

test('whoever runs the service sees it, keeps accounts out, and nobody else does', async () => {
  const other = await phone(browser);
  await newPerson(app, other, 'ana@example.com');
  const asked: string[] = [];
  // Listens before the page opens, so that its first question is noted too.
  other.on('request', (request) => {
    const [, name] = /rpc\/(\w*admin\w*)/.exec(request.url()) ?? [];
    if (name && request.method() === 'POST') asked.push(name);
  });
  await other.goto(`${app.url}/admin`);
  await see(other, 'Acesso restrito');
  // The same question may come twice, hence the Set; no other admin procedure may be called.
  assert.deepEqual([...new Set(asked)], ['is_admin']);

  // Left unhandled inside the page on purpose; `void` keeps evaluate from waiting for it and
  // failing here.
  await other.evaluate(() => void Promise.reject(new TypeError('parts is not iterable')));

  const page = await phone(browser);
  await newPerson(app, page, BOSS);
  await page.goto(`${app.url}/mais`);
  await press(page, /^Painel do administrador/);
  await press(page, /^Erros/);
  await see(page, /parts is not iterable/);
  await press(page, 'Usuários (2)');

  await press(page, `Bloquear ${BOSS}`);
  await press(page, 'Confirmar');
  await see(page, 'Você não pode bloquear a própria conta.');

  await page.getByLabel('Buscar por nome ou e-mail').fill('ana@');
  await press(page, 'Buscar');
  await see(page, '1 usuário');
  await press(page, 'Bloquear ana@example.com');
  await press(page, 'Confirmar');
  await button(page, 'Reativar ana@example.com').waitFor();

  await other.reload();
  await see(other, 'Conta suspensa');
});
