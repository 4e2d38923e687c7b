/*
 * Imports a large client list from a file and a small product list from pasted text, through the
 * same screens that a user has. The clients go in while a timer inside the page measures how long
 * it is kept busy. The same file is then chosen again, which must find nothing new, so the second
 * half of the test depends on the first import being complete.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { chooseFile, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('a spreadsheet brings ten thousand clients while the app answers, and only once; another the products', async () => {
  const page = await phone(browser);
  await newPerson(app, page);
  // Each number differs, from 71 980000000 to 71 980009998, so that no two rows pass for the same
  // client. With Conceição they make 10000.
  const people = Array.from({ length: 9_999 }, (_, place) => `Cliente ${place};71 9${80_000_000 + place};`);
  // As Excel saves it in Brazil. The address book that it came from wrote 1604 for a year it didn't know.
  const list = Buffer.from(
    ['Nome;Celular;Aniversário', 'Conceição Araújo;(071) 99999-1234;19/07/1604', ...people].join('\r\n'),
    'latin1',
  );
  await page.goto(`${app.url}/clientes`);
  await press(page, 'Importar planilha');
  await choose(page, list);
  await see(page, '10000 clientes novos na planilha.');
  await see(page, '(71) 99999-1234 · aniversário 19/07');
  // Eight are shown in the preview: 10000 − 8 = 9992.
  await see(page, '…e mais 9992.');

  // The timer has to run before the import starts. Its variables are undeclared and so become
  // globals, which the later evaluate can read.
  await page.evaluate(WATCH);
  await press(page, 'Importar 10000');
  await see(page, '10000 clientes importados.');
  const [longest, whole] = await page.evaluate<[number, number]>('[longestWait, performance.now() - start]');
  // An import in one go would make the longest gap nearly as long as the whole. Of 3000 ms, a gap
  // must stay under 1000.
  assert.ok(longest < whole / 3, `A touch waited ${longest} of ${whole} ms`);

  await choose(page, list);
  await see(page, 'Nada novo para importar. 10000 já cadastrados (ignorados).');
  await page.goto(`${app.url}/clientes`);
  await see(page, '10000 cadastrados');
  // Typed without cedilla and tilde, it still has to find the accented name.
  await page.getByPlaceholder('Nome, telefone ou serviço').fill('conceicao');
  await see(page, 'Conceição Araújo');

  await page.goto(`${app.url}/produtos`);
  await press(page, 'Importar planilha');
  // Cells copied from a spreadsheet arrive parted by tabs. The last row has an empty price and is
  // left out, while the row before it still goes in.
  await page
    .getByLabel('…ou cole aqui as linhas da planilha')
    .fill('Produto\tPreço\tEstoque\nPoltrona\t1.500\t3\nSem preço\t\t1');
  await see(page, '1 produto novo na planilha. 1 linha sem nome ou preço (ignorada).');
  await see(page, 'R$ 1.500,00 · estoque 3');
  await press(page, 'Importar 1');
  await see(page, '1 produto importado.');
  await page.goto(`${app.url}/produtos`);
  await page.getByText('Poltrona').click();
  await see(page, '3 un em estoque');
});

/** Notes how long a touch would have had to wait, at most. */
const WATCH = `
  longestWait = 0;
  start = performance.now();
  let before = start;
  setInterval(() => {
    const now = performance.now();
    longestWait = Math.max(longestWait, now - before);
    before = now;
  }, 5);
`;

const choose = (page: Page, buffer: Buffer) =>
  chooseFile(page, 'Escolher arquivo (CSV ou .vcf)', { name: 'clientes.csv', mimeType: 'text/csv', buffer });
