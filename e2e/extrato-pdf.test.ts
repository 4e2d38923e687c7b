/*
 * Imports PDF statements and card invoices through the real screens and checks what the app makes
 * of their balances, accounts and dates. The files are made on the spot from plain text, either as
 * a PDF with text in it or as a picture of the same text that has to be recognised first. The
 * tests share one app and one browser, but each signs up a person of its own, so no import is seen
 * by another test.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { pdfFile, scannedFile } from './pdfFile';
import { newPerson } from './person';
import { chooseFile, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * The balances contradict the movement on purpose: 1.000,00 less 200,00 is 800,00, yet the closing
 * line says 900,00. The 100,00 between them is the difference the import screen has to name.
 */
const STATEMENT = `
Itaú    Agência 1234   Conta 12345-6   Período: 01/12/2026 a 31/12/2026
Data      Lançamento                    Valor (R$)    Saldo (R$)
01/12     SALDO ANTERIOR                                1.000,00
10/12     PIX ENVIADO OFICINA DO ZECA     200,00-
31/12     SALDO FINAL                                     900,00`;

test('a statement in PDF whose balances leave something out says so, and makes its own account', async () => {
  const page = await phone(browser);
  await newPerson(app, page);
  await page.goto(`${app.url}/extrato/importar`);
  await see(page, 'Escolher PDF do extrato');
  await page.context().setOffline(true); // what reads PDFs has not come yet
  await choose(page, 'Escolher PDF do extrato', pdfFile(STATEMENT));
  await see(page, /^Sem internet, o navegador não abre PDF/);
  await page.context().setOffline(false);
  // It begins like a PDF but has nothing to read behind that. The phone is online again by now, so
  // the message has to blame the file and not the connection.
  await choose(page, 'Escolher PDF do extrato', Buffer.from('%PDF-1.4 ilegível'));
  await see(page, /^Não consegui ler este PDF\./);
  await choose(page, 'Escolher PDF do extrato', pdfFile(STATEMENT));
  await see(page, 'Ag. 1234 · Conta •••45-6');
  await see(page, 'Saldo não bateu');
  await see(page, /difere R\$\s100,00 do saldo do PDF/);
  await press(page, 'Criar conta do extrato');
  await press(page, 'Importar 1 lançamento');
  await see(page, /^Saldo de Itaú no app: R\$\s800,00\. No PDF: R\$\s900,00/);
  // Raising the opening balance by the missing 100,00 takes the account from 800,00 to 900,00
  // without inventing a movement.
  await press(page, 'Ajustar saldo inicial para bater com o PDF');
  await see(page, /^Saldo de Itaú no app: R\$\s900,00 — igual ao do PDF\.$/);

  // The same month once more, from the scanner. What recognises its text has not come yet.
  const scan = scannedFile(await photoOf(STATEMENT));
  // Only the text recognition is cut off here, while the rest of the network stays up; the block
  // has to be lifted again before the second try.
  await page.route('**/vendor/ocr/**', (route) => route.abort());
  await choose(page, 'Escolher arquivo do extrato', scan);
  await see(page, /^Sem internet, o navegador não lê páginas escaneadas/);
  await page.unroute('**/vendor/ocr/**');
  await choose(page, 'Escolher arquivo do extrato', scan);
  await see(page, 'Lendo página escaneada 1 de 1 (OCR no aparelho)…');
  // The recognised text has to yield the same date, description and amount as the PDF did, or the
  // movement would pass for a new one.
  await see(page, 'Já importado');

  await page.goto(`${app.url}/extrato/importar`);
  await choose(page, 'Escolher arquivo do extrato', pdfFile('Banco Inter\n10/12/2026   PADARIA   50,00-'));
  await see(page, 'Sem saldo no PDF');
  await press(page, 'Criar conta do extrato');
  await press(page, 'Importar 1 lançamento');
  await see(page, '1 lançamento gravado.');
  // Without a balance in the file there is nothing to match, so no adjustment may be offered. The
  // line above has already waited for the result, which makes counting at once meaningful.
  assert.equal(await page.getByText(/^Ajustar saldo inicial/).count(), 0);
});

test('what the first set-up was told of the bank is there once, and stays so with its statement', async () => {
  const page = await phone(browser);
  await app.signUp(page);
  await press(page, 'Só a vida pessoal');
  await press(page, 'Continuar');
  // This is what the person has today, with the payment of 200,00 already gone from it. The import
  // must therefore leave 900,00 standing and not take it down to 700,00.
  await page.getByLabel(/^Quanto você tem hoje/).fill('900');
  await press(page, 'Continuar');
  await press(page, 'Começar do zero');
  await press(page, /^Importar o extrato do banco/);
  await choose(page, 'Escolher arquivo do extrato', pdfFile(STATEMENT));
  await press(page, 'Usar Conta do banco');
  await press(page, 'Importar 1 lançamento');
  await see(page, /^Saldo de Conta do banco no app: R\$\s900,00 — igual ao do PDF\.$/);
  await page.goto(`${app.url}/pessoal/contas-bancarias`);
  // A second account made by the import would show up in this total.
  await see(page, /^Total R\$\s900,00$/);
});

/**
 * The line of the purchase keeps its date of 20/11 on both invoices; only the due date and the
 * part, such as 02/10 for the second of ten, tell them apart.
 */
const invoice = (due: string, part: string) => `
Nubank   Fatura   Vencimento: ${due}
Total a pagar   R$ 100,00
20/11    LOJA DE MOVEIS    ${part}    100,00`;

test('two invoices with parts of one purchase bring both, each in its month', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await page.goto(`${app.url}/extrato/importar`);
  await choose(page, 'Escolher PDF do extrato', pdfFile(invoice('10/12/2026', '01/10')));
  await see(page, 'Saldo confere');
  await press(page, 'Criar Cartão Nubank');
  await press(page, 'Importar 1 lançamento');
  await see(page, '1 lançamento gravado.');

  await choose(page, 'Escolher PDF do extrato', pdfFile(invoice('10/01/2027', '02/10')));
  await press(page, 'Importar 1 lançamento');
  await see(page, '1 lançamento gravado.');
  const dates = async () =>
    (await ask('GET', 'fin_transactions?select=date,installment&order=date')).map(({ date }) => date);
  // Asks the backend up to 240 times, 250 ms apart, so for about a minute. If a movement is still
  // missing then, the comparison below fails and shows which dates did arrive.
  for (let left = 240; (await dates()).length < 2 && left > 0; left--) await page.waitForTimeout(250);
  // Part 01/10 stays on the day of the purchase, and part 02/10 moves on by one month, from 20
  // November to 20 December.
  assert.deepEqual(await dates(), ['2026-11-20', '2026-12-20']);
});

/**
 * The label is passed in because the button for choosing a file does not read the same on every
 * visit to the screen.
 */
const choose = (page: Page, label: string, buffer: Buffer) =>
  chooseFile(page, label, { name: 'extrato.pdf', mimeType: 'application/pdf', buffer });

/**
 * Draws the text on a page of its own and photographs it. The pre element and the monospace font
 * keep the columns apart as they are in the text, which the reading of amounts and balances
 * depends on.
 */
async function photoOf(drawing: string): Promise<Buffer> {
  const page = await browser.newPage({ viewport: { width: 1654, height: 2339 } });
  await page.setContent(`<pre style="margin: 60px; font: 25px/1.7 monospace">${drawing}</pre>`);
  const photo = await page.screenshot({ type: 'jpeg' });
  await page.close();
  return photo;
}
