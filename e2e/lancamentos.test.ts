/*
 * Follows three texts into the books: a bank's notice of a purchase, a notice of a Pix received,
 * and the text of a receipt. Each is read into a form, checked on the screen and then saved. Where
 * the screen alone can't prove the result, the rows are read back from the backend. Each test
 * signs up a person of its own, so that lists and totals hold nothing but what it entered.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { today } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => {
  [app, browser] = await Promise.all([startApp(), openBrowser()]);
});
// Both are set together once both have started. If that failed, the optional calls let this hook
// pass, and the first error is the one reported.
after(async () => {
  await browser?.close();
  await app?.stop();
});

const NOTICE = 'Compra aprovada no cartão final 1234: R$ 89,90 em POSTO BOA VIAGEM em 12/03 às 14:02';

test('the notice of a bank becomes an expense, looked at before it is saved', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  // The notice travels in the address, so its spaces, colons and accents have to be encoded.
  await page.goto(`${app.url}/compartilhado?text=${encodeURIComponent(NOTICE)}`);
  await see(page, 'Gasto · Transporte');
  await see(page, 'R$ 89,90');
  await press(page, 'Revisar e salvar');

  await see(page, /^Sugestão do que você compartilhou/);
  const amount = page.getByLabel('Valor (R$)');
  // The notice also holds a card number, a date and a time; only 89,90 may be taken for the
  // amount.
  assert.equal(await amount.inputValue(), '89,90');
  await amount.fill('');
  await press(page, 'Salvar');
  await see(page, 'Informe o valor.');
  // A dot with two digits after it is read as a decimal sign: 99.9 is stored, not 9990.
  await amount.fill('99.90');
  // Starts listening before the press, since the answer could come while the message is still
  // awaited.
  const sent = page.waitForResponse(
    (answer) => answer.request().method() === 'POST' && answer.url().includes('/fin_transactions'),
  );
  await press(page, 'Salvar');
  await see(page, 'Lançamento salvo.');
  // Only after the backend has answered is the row sure to be found by the query below.
  await sent;
  const [entry] = await ask('GET', 'fin_transactions?select=*');
  assert.deepEqual(
    [entry?.description, entry?.amount, entry?.category, entry?.type],
    ['POSTO BOA VIAGEM', 99.9, 'Transporte', 'despesa'],
  );
});

test('the notice of a client’s Pix pays what she owes, and "Desfazer" opens it again', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const updated_at = Date.now();
  await ask('POST', 'clients', { id: 'renata', name: 'Renata Prado', updated_at });
  const done = { service: 'Corte', value: 60, status: 'Realizado', payment: 'Pendente' };
  // Midnight of today has passed at whatever hour the test runs.
  const day = { date: today(), time: '00:00' };
  await ask('POST', 'appointments', { id: 'cut', client_id: 'renata', ...done, ...day, updated_at });
  await page.goto(`${app.url}/cobrancas`);
  await see(page, 'Renata Prado');

  // The amount equals the open visit's, and the name matches although it is in capitals.
  const notice = 'Você recebeu um Pix de R$ 60,00 de RENATA PRADO';
  const share = async () => {
    await page.goto(`${app.url}/compartilhado?text=${encodeURIComponent(notice)}`);
    await press(page, 'Revisar e salvar');
    return page.getByRole('switch', { name: 'Recebimento de Renata Prado · Corte' });
  };
  const row = await share();
  // The switch starts on. Off, the form asks whose money it is; on again, that question has to go.
  await row.click();
  await see(page, 'É do');
  await row.click();
  await page.getByText('É do').waitFor({ state: 'detached' });
  await press(page, 'Salvar');
  await press(page, 'Desfazer');
  // It is owed again, so that the same notice means it once more.
  await (await share()).waitFor();
  await press(page, 'Salvar');
  await see(page, 'Lançamento salvo.');
  // The message may come before the change has reached the backend, so the payment is asked for
  // every 100 ms until it is "Pago".
  while ((await ask('GET', 'appointments?select=payment'))[0]?.payment !== 'Pago')
    await page.waitForTimeout(100);
});

test('the text of a receipt becomes an expense of the business, which can be opened again by its address', async () => {
  const page = await phone(browser);
  await newPerson(app, page);
  await page.goto(`${app.url}/despesa/nova`);
  // The change of 2,70 comes last, yet the total of 57,30 has to be chosen.
  await page.getByLabel('Texto do recibo').fill('MERCADO BOM\nTOTAL R$ 57,30\nTROCO 2,70');
  await press(page, 'Preencher campos');
  await see(page, 'Preenchido: valor, categoria, estabelecimento. Confira antes de salvar.');
  // The scanner leads back to the same expense, with all that was typed and attached.
  await press(page, 'Escanear QR da nota');
  await press(page, 'Digitar manualmente');
  await press(page, 'Salvar despesa');
  await see(page, 'Despesa registrada.');

  await page.getByLabel('-R$ 57,30').waitFor(); // the month's profit
  await press(page, 'Despesas');
  await press(page, /^MERCADO BOM/);
  await see(page, 'Editar despesa');
  // A reload drops all that the page held in memory, so the expense has to be found from the
  // address alone.
  await page.reload();
  await see(page, 'Editar despesa');
  assert.equal(await page.getByLabel('Valor (R$)').inputValue(), '57,30');
});
