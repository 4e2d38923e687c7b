import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { openBusiness } from './business';
import { press, see } from './screen';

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
  await choose(page, 'Escolher da galeria');
  await page.getByTestId('previa-painel-fundo').waitFor();
  await choose(page, 'Enviar logo');
  await page.getByRole('img', { name: 'Seu logo' }).waitFor();
  await page.getByRole('button', { name: 'Cor #DB2777' }).last().click();
  await page.getByLabel('Título (até 60)').fill('Chegue na {negocio}');

  await page.waitForResponse(async (answer) => (answer.request().postData() ?? '').includes('Chegue na'));
  await page.reload();
  await press(page, 'Página de agendamento');
  await page.getByTestId('previa-agendar-fundo').waitFor();
  await see(page, 'Chegue na Studio Ana');

  const client = await phone(browser);
  await client.goto(`${app.url}/agendar/${slug}`);
  await see(client, 'Chegue na Studio Ana');
  await client.getByTestId('fundo-negocio').waitFor();
  await client.getByRole('img', { name: 'Logo de Studio Ana' }).waitFor();
});

async function choose(page: Page, button: string) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, button);
  const buffer = await readFile(join(__dirname, '../assets/icon.png'));
  await (await chooser).setFiles({ name: 'foto.png', mimeType: 'image/png', buffer });
}
