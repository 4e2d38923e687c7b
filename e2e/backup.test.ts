/*
 * Takes data out of the app and brings it back: as a spreadsheet, as a calendar file and link, and
 * as a backup under a password. Both tests begin with `openData`, which stores the same two
 * clients and one appointment and waits until the data screen counts them. `saved` then turns a
 * press into the name and text of the downloaded file, which the tests inspect.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson, type Area } from './person';
import { button, chooseFile, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** The screen of someone with two clients, one of whom is expected tomorrow. */
async function openData(...areas: Area[]): Promise<Page> {
  const page = await phone(browser);
  const ask = await newPerson(app, page, undefined, areas);
  const now = Date.now();
  // The second name looks like a formula, which the spreadsheet test needs.
  for (const [id, name] of [
    ['ana', 'Ana Lima'],
    ['soma', '=SOMA(B2)'],
  ]) {
    await ask('POST', 'clients', { id, name, phone: '71988887766', updated_at: now });
  }
  const date = new Date(now + 86_400_000).toISOString().slice(0, 10);
  await ask('POST', 'appointments', {
    id: 'v',
    client_id: 'ana',
    date,
    time: '10:00',
    service: 'Corte',
    updated_at: now,
  });
  await page.goto(`${app.url}/ajustes/dados`);
  // Waits for the stored rows to arrive on the phone; an export before that could miss some.
  await see(page, '2 clientes · 1 atendimento');
  return page;
}

async function saved(page: Page, label: string): Promise<{ name: string; path: string; text: string }> {
  // The wait for the download comes first in the array, so it is listening before the button is
  // pressed.
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, label)]);
  const path = await download.path();
  return { name: download.suggestedFilename(), path, text: await readFile(path, 'utf8') };
}

test('clients leave as a spreadsheet, and another calendar reads the agenda until there is a new link', async () => {
  const page = await openData('Negócio de serviços');
  const sheet = await saved(page, 'Clientes (CSV)');
  assert.match(sheet.name, /^velmora-clientes-\d{4}-\d\d-\d\d\.csv$/);
  // An apostrophe stands before the equals sign, so that a spreadsheet takes the name as text and
  // does not calculate it.
  assert.match(sheet.text, /\r\n"'=SOMA\(B2\)";/);
  assert.match((await saved(page, 'Agenda (.ics)')).text, /SUMMARY:Ana Lima · Corte/);

  // A function, because the address on the screen changes when a new link is made.
  const link = () => page.getByText(/agenda\.ics\?t=/).innerText();
  await press(page, 'Criar link para o Google Agenda');
  await see(page, 'Link do calendário pronto.');
  const first = await link();
  // This request comes from the test process and carries no login: the address alone opens the
  // agenda.
  assert.match(await (await fetch(first)).text(), /SUMMARY:Ana Lima · Corte/);
  await press(page, 'Gerar novo link');
  await see(page, 'Novo link gerado. O antigo parou de funcionar.');
  assert.deepEqual([(await fetch(first)).status, (await fetch(await link())).status], [404, 200]);
});

test('a backup under a password brings back what was erased, and says so also where services are off', async () => {
  const page = await openData('Minhas finanças');
  // Seven characters, one short of the minimum; 'segredo1' has the eight that are needed.
  await page.getByLabel('Senha do backup (opcional)').fill('segredo');
  await press(page, 'Exportar backup protegido');
  await see(page, 'Use uma senha com pelo menos 8 caracteres.');
  await page.getByLabel('Senha do backup (opcional)').fill('segredo1');
  await see(page, 'As senhas não são iguais.');
  await page.getByLabel('Repita a senha').fill('segredo1');
  const file = await saved(page, 'Exportar backup protegido');
  assert.match(file.name, /-protegido\.json$/);
  // The client's name must not be readable in the file, or the password would protect nothing.
  assert.doesNotMatch(file.text, /Ana Lima/);

  await press(page, 'Apagar clientes e atendimentos');
  await press(page, 'Confirmar');
  // The data has to be gone before the restore, or the counts at the end would prove nothing.
  await see(page, '0 clientes · 0 atendimentos');

  await chooseFile(page, 'Restaurar backup', file.path);
  await page.getByLabel('Senha deste backup').fill('outra senha');
  await press(page, 'Abrir backup');
  await see(page, 'Senha errada ou arquivo alterado.');
  await page.getByLabel('Senha deste backup').fill('segredo1');
  await press(page, 'Abrir backup');
  await press(page, 'Substituir tudo pelo backup');
  await press(page, 'Confirmar');
  await page
    .getByText(/^Backup restaurado \(substituiu\): 2 clientes, 1 atendimento/)
    .first()
    .waitFor();
  await see(page, '2 clientes · 1 atendimento');
  // The restore must leave the person on the data screen and not send them elsewhere.
  assert.equal(new URL(page.url()).pathname, '/ajustes/dados');

  await page.goto(`${app.url}/ajustes/meus-dados`);
  await button(page, /^Levar meus dados/).waitFor();
  await see(page, 'Atendimentos e agenda');
});
