/*
 * Attaches a photo, a PDF and a voice note to a client while the phone is offline, then opens them
 * on a second phone of the same account. The client is created and its screen loaded before the
 * network goes, and the second phone starts after it is back, so what it shows has come through
 * the backend.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { chooseFile, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('a photo, a document and a spoken note taken without a network are on the second phone later', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await ask('POST', 'clients', { id: 'rita', name: 'Rita Alves', phone: '', updated_at: Date.now() });
  await page.goto(`${app.url}/cliente/rita`);
  await see(page, 'Fotos do cliente');
  await page.context().setOffline(true);

  await press(page, 'Adicionar foto Antes');
  const photo = await readFile(join(__dirname, '../assets/icon.png'));
  await chooseFile(page, 'Galeria', { name: 'antes.png', mimeType: 'image/png', buffer: photo });
  await see(page, 'Foto anexada.');

  await press(page, 'Adicionar Contrato');
  // 11 MB is over the limit of 10 MB, so nothing is attached and the sheet is opened again for the
  // smaller file.
  await chooseFile(page, 'Arquivo / PDF', pdf('filme.pdf', 11 * 1024 * 1024));
  await see(page, 'O arquivo passa de 10 MB. Escolha um menor.');
  await press(page, 'Adicionar Contrato');
  await chooseFile(page, 'Arquivo / PDF', pdf('contrato.pdf', 2000));
  await see(page, 'PDF anexado.');

  await press(page, 'Gravar nota de voz');
  // Long enough to be paused before it ends.
  await see(page, 'Gravando 0:05 / 5:00');
  await press(page, 'Salvar');
  await see(page, 'Nota de voz salva.');
  await page.context().setOffline(false);

  // The storage state carries cookies and local storage, which sign this phone in, but not the
  // IndexedDB of the first one.
  const other = await phone(browser, { storageState: await page.context().storageState() });
  await other.goto(`${app.url}/cliente/rita`);
  await press(other, 'Abrir foto Antes');
  await other.getByRole('img', { name: 'Foto Antes' }).waitFor();
  await press(other, 'Fechar foto');
  await press(other, 'Abrir Contrato contrato.pdf');
  const saved = other.waitForEvent('download');
  await press(other, 'Abrir / enviar');
  await saved;
  await press(other, 'Fechar documento');
  await press(other, 'Ouvir nota de voz');
  // This button stands for a note that is playing, so a recording that ended too soon would leave
  // nothing to press.
  await press(other, 'Pausar nota de voz');
});

/**
 * Repeats the PDF header until `size` bytes are filled: enough for a type and a length, but with
 * no pages to show.
 */
const pdf = (name: string, size: number) => ({
  name,
  mimeType: 'application/pdf',
  buffer: Buffer.alloc(size, '%PDF-1.4\n'),
});
