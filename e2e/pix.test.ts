/*
 * Follows a Pix code through the running app and through a printed receipt. The first test saves a
 * key on one phone and compares the codes that two phones of the same account show. The second
 * needs only a browser page: it prints receipts to PDF, reads the text back and expects the very
 * code that went in.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { parsePix } from '../lib/cobrancas/parsePix';
import { buildPix } from '../lib/cobrancas/pixCode';
import { receiptHtml } from '../lib/impressos/receipt';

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
  // The second form has to be open before the first phone saves, or it would merely load the saved
  // values instead of receiving them.
  await second.getByLabel('Cidade').waitFor();

  await first.getByLabel('Chave (CPF)').fill('529.982.247-25');
  await first.getByLabel('Nome do recebedor').fill('Estética Ação & Cia');
  await first.getByLabel('Cidade').fill('Salvador');
  await first.getByRole('button', { name: 'Salvar Pix' }).click();

  await second.getByLabel('QR Code Pix').waitFor();
  // The key was typed with dots and a dash, and comes back as digits only.
  assert.equal(await second.getByLabel('Chave (CPF)').inputValue(), '52998224725');
  assert.equal(await codeOn(second), await codeOn(first));
});

test('a code copied from a printed charge pays it, also in Porto Alegre', async () => {
  const { getDocument } = await import('pdfjs-dist/legacy/build/pdf.mjs');
  const page = await phone(browser);
  const charge = {
    number: '1',
    client: 'Bia',
    service: 'Corte',
    value: 80,
    date: '2027-03-04',
    time: '14:30',
  };
  // Wherever the lines end, one of these names has its blank there.
  for (let length = 1; length <= 12; length += 1) {
    // From "M da Silva" with 10 characters to 21 with twelve Ms, each round moves the blanks by
    // one place.
    const name = `${'M'.repeat(length)} da Silva`;
    const code = buildPix({ key: 'ana@example.com', name, city: 'Porto Alegre', amount: 80, txid: 'A1' });
    await page.setContent(receiptHtml({ ...charge, paid: false, pix: code }));
    const file = await getDocument({ data: new Uint8Array(await page.pdf({ width: 420, height: 595 })) })
      .promise;
    const { items } = await (await file.getPage(1)).getTextContent();
    // Joined without a separator, so a line break in the print adds nothing to the code, while a
    // blank lost at a line's end would show.
    const text = items.map((item) => ('str' in item ? item.str : '')).join('');
    // Cuts from the code's start to `6304` and its four hex digits. Without a match the empty
    // string fails the comparison below.
    const copied = /000201.*6304[0-9A-F]{4}/.exec(text)?.[0] ?? '';
    assert.equal(copied, code);
    assert.ok(parsePix(copied));
  }
});
