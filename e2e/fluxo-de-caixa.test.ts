/*
 * Takes one phone through the cash forecast, the trip log and the month's statement. Rows are
 * stored through the backend first, then the pages are read as their user would see them. The
 * steps lean on each other: the balance typed at the start is looked for again near the end, and
 * the trip saved in the middle is the one that the statement leads to.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { addDays, today } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('what is paid ahead brings nothing more, bills come back, and a trip counts in the month', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const updated_at = Date.now();
  await ask('POST', 'clients', { id: 'ana', name: 'Ana', phone: '', updated_at });
  const visit = { client_id: 'ana', date: addDays(today(), 1), time: '10:00', service: 'Corte', updated_at };
  await ask('POST', 'appointments', { ...visit, id: 'paid', value: 500, payment: 'Pago' });
  await ask('POST', 'appointments', { ...visit, id: 'open', value: 120, payment: 'Pendente' });
  // Weekly from today, it falls due on days 0, 7 and so on up to 84: 13 times within 90 days, R$
  // 130,00 in all.
  const bill = { name: 'Feira', amount: 10, recurrence: 'semanal', next_due: today() };
  await ask('POST', 'fin_bills', { ...bill, id: 'bill', updated_at });
  await ask('POST', 'fin_settings', { id: 'mei', mei_enabled: false, updated_at });

  await page.goto(`${app.url}/fluxo-de-caixa`);
  await page.getByLabel('Saldo de hoje (R$)').fill('5');
  // 5 − 10 is below zero today already, before tomorrow's open visit brings its 120.
  await see(page, /^Saldo fica negativo em /);
  await page.getByLabel('Saldo de hoje (R$)').fill('100');
  await press(page, '90 dias');
  await see(page, '13 lançamento(s)');
  await page.getByLabel('Entradas: R$ 120,00').waitFor();
  // 100 + 120 − 130 = 90. Were the visit that is already paid counted too, it would be 590.
  await page.getByLabel('Saldo em 90 dias: R$ 90,00').waitFor();

  await page.goto(`${app.url}/deslocamentos`);
  await press(page, 'Registrar deslocamento');
  await page.getByLabel('Odômetro início').fill('45.120');
  await page.getByLabel('Odômetro fim').fill('45.110');
  await press(page, 'Calcular pelo combustível');
  await page.getByLabel('Litro (R$)').fill('6');
  await page.getByLabel('Km por litro').fill('12');
  // R$ 6 a litre over 12 km a litre gives a cost of R$ 0,50 per km.
  await press(page, 'Usar');
  await press(page, 'Salvar deslocamento');
  await see(page, 'O odômetro final precisa ser maior que o inicial.');
  // The dot parts thousands and the comma decimals: 45132.5 − 45120 = 12.5 km, and 12.5 × 0.50 =
  // R$ 6,25.
  await page.getByLabel('Odômetro fim').fill('45.132,5');
  await press(page, 'Salvar deslocamento');
  await see(page, '12,5 km registrados · R$ 6,25.');
  // Listens before the click, as the download could otherwise start unnoticed.
  const file = page.waitForEvent('download');
  await button(page, /^Planilha/).click();
  assert.match((await file).suggestedFilename(), /^quilometragem-\d{4}-\d\d\.csv$/);

  await page.goto(`${app.url}/fluxo-de-caixa`);
  assert.equal(await page.getByLabel('Saldo de hoje (R$)').inputValue(), '100');
  await press(page, 'DRE do mês');
  await button(page, /^\(−\) Deslocamento.*6,25/).click();
  await button(page, /Deslocamento de 12,5 km em /).click();
  assert.equal(await page.getByLabel('Custo por km (R$)').inputValue(), '0,50');
  await press(page, 'Excluir');
  await press(page, 'Desfazer');
  await see(page, /· 1 deslocamento\(s\)$/);
});
