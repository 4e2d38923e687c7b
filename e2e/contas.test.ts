/*
 * Follows one bill in a browser, from a scanned code to its entries in the backend. The point is
 * the order: the bill is paid while its edit form is open, and the form is saved afterwards.
 * Saving must bring in the new name without undoing the payment, which the screen shows first and
 * the stored rows confirm.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => {
  [app, browser] = await Promise.all([startApp(), openBrowser()]);
});
// If a start fails, neither variable is set; the optional calls then keep the cleanup from failing
// as well.
after(async () => {
  await browser?.close();
  await app?.stop();
});

test('a boleto becomes a bill, which is paid and shared while its form is open', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await page.goto(`${app.url}/contas`);
  await press(page, 'Nova conta a pagar');
  await page
    .getByLabel('Código do boleto (opcional)')
    .fill('34191790011010435100147910201509516500000012345');
  await see(page, /^Boleto lido: R\$.123,45, vence 04\/12$/);
  await page.getByLabel('Nome').fill('Escola');
  await page.getByLabel('Valor (R$)').fill('100');
  await page.getByLabel('Dividir com (opcional)').fill('Lia, Rui');
  // 100 split by three gives 33.33 each, and the cent left over goes to the owner: 33.34.
  await see(page, /Lia R\$.33,33 · Rui R\$.33,33 · você R\$.33,34\./);
  await press(page, 'Salvar conta');

  await press(page, 'Editar Escola');
  await press(page, 'Pagar Escola');
  await press(page, 'Confirmar pagamento');
  await page.getByLabel('Nome').fill('Escola da Bia');
  // Set up before the save and recognised by the new name, so that the request of the payment is
  // not taken for it.
  const sent = page.waitForResponse(
    (answer) =>
      answer.url().includes('/fin_bills') && !!answer.request().postData()?.includes('Escola da Bia'),
  );
  await press(page, 'Salvar conta');
  await see(page, /^04\/01 · Mensal · dividida com Lia, Rui$/);
  await sent;
  const [bill] = await ask('GET', 'fin_bills?select=*');
  // Paying has moved the due day one month on, and the later save from the open form has kept it
  // there.
  assert.equal(bill?.next_due, '2027-01-04');
  const entries = await ask('GET', 'fin_transactions?select=*&order=amount');
  // Sorted by amount: two shares still to be paid back, and the whole bill as paid. 100 less 66.66
  // is the owner's 33.34.
  assert.deepEqual(
    entries.map(({ amount, category, paid }) => [amount, category, paid]),
    [
      [33.33, 'Reembolso', false],
      [33.33, 'Reembolso', false],
      [100, 'Contas da casa', true],
    ],
  );
});
