/*
 * Changes the look of a business in its settings and follows the result from the previews, through
 * a reload, to the public booking page. The client uses a page of its own, so what it sees has to
 * come from the backend and not from what the first page remembers. The save must have been
 * answered before the reload, or the later checks could meet the old look.
 */
import { join } from 'node:path';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { openBusiness } from './business';
import { chooseFile, press, see } from './screen';

const PICTURE = join(__dirname, '../assets/icon.png');

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('photo, logo and colours of the business are in the previews at once, and on the page that clients open', async () => {
  const page = await phone(browser);
  const slug = await openBusiness(app, page);
  await page.goto(`${app.url}/ajustes/personalizar`);
  // What is chosen before the business has come in would give way to it.
  await press(page, 'Página de agendamento');
  await see(page, 'Studio Ana');
  await press(page, 'Painel (tablet)');
  await press(page, 'Barbearia');
  await chooseFile(page, 'Escolher da galeria', PICTURE);
  await page.getByTestId('previa-painel-fundo').waitFor();
  await chooseFile(page, 'Enviar logo', PICTURE);
  await page.getByRole('img', { name: 'Seu logo' }).waitFor();
  await page.getByRole('button', { name: 'Cor #DB2777' }).last().click();
  await page.getByLabel('Título (até 60)').fill('Chegue na {negocio}');

  // The title is typed last, so the request that carries it is the one to wait for.
  await page.waitForResponse(async (answer) => (answer.request().postData() ?? '').includes('Chegue na'));
  await page.reload();
  await press(page, 'Página de agendamento');
  await page.getByTestId('previa-agendar-fundo').waitFor();
  // The placeholder {negocio} in the title is filled with the name of the business, Studio Ana.
  await see(page, 'Chegue na Studio Ana');

  const client = await phone(browser);
  await client.goto(`${app.url}/agendar/${slug}`);
  await see(client, 'Chegue na Studio Ana');
  await client.getByTestId('fundo-negocio').waitFor();
  await client.getByRole('img', { name: 'Logo de Studio Ana' }).waitFor();
});
