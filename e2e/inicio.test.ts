/*
 * Checks what the home screen says about money and the day, then finds the client by search, then
 * locks an area and sees the search close with it. All of it rests on rows stored beforehand: one
 * visit done yesterday with a deposit, and one cancelled today. The lock comes last because it
 * takes away the search that the middle part needs.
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

test('home tells what is owed and what comes next, and the search finds who it was', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const updated_at = Date.now() + 60_000;
  await ask('POST', 'services', { id: 'corte', name: 'Corte', price: 100, duration_min: 60, updated_at });
  await ask('POST', 'clients', { id: 'lucia', name: 'Lúcia Reis', phone: '(71) 99999-1234', updated_at });
  const visit = { client_id: 'lucia', time: '10:00', service: 'Corte', value: 100, updated_at };
  // Of the 100 for the visit, 30 are paid as a deposit, so 70 stay owed.
  const paid = { status: 'Realizado', deposit: 30, deposit_status: 'pago' };
  await ask('POST', 'appointments', { ...visit, id: 'done', date: addDays(today(), -1), ...paid });
  // Cancelled, it must neither fill the day, which still reads as free, nor add to what is owed.
  await ask('POST', 'appointments', { ...visit, id: 'off', date: today(), status: 'Cancelado' });

  await page.goto(app.url);
  await see(page, 'Dia livre');
  await see(page, '3 de 4 feitos');
  await press(page, 'Ocultar: Comece por aqui');
  await see(page, 'Dica: Seu painel do dia');
  await see(page, '1 pendente');
  // The \s also matches a no-break space, which currency formatting puts after the sign.
  const owed = page.getByText(/^R\$\s70,00$/);
  await owed.first().waitFor();
  await press(page, 'Cobrar: A receber');
  await see(page, '1 atendimento com pagamento em aberto');
  // Only a visible match counts here, as the same amount may also stand in a part of the page that
  // is hidden.
  await owed.filter({ visible: true }).first().waitFor();

  await page.goto(app.url);
  await press(page, 'Buscar');
  // Keys go to whatever has the focus, so this also needs the search field to be focused once it
  // opens. One letter is too few; with the second, "lu" has to find "Lúcia" despite the accent.
  await page.keyboard.type('l');
  await see(page, 'Digite pelo menos 2 letras.');
  await page.keyboard.type('u');
  await button(page, /^Lúcia Reis \(71\)/).click();
  await page.waitForURL(`${app.url}/cliente/lucia`);

  await page.goto(`${app.url}/ajustes/bloqueio`);
  await page.getByLabel('Bloqueio de Serviços').getByRole('button', { name: 'PIN' }).click();
  await page.keyboard.type('4711');
  await press(page, 'Continuar');
  // The PIN is asked for twice, and the second entry has to match the first.
  await page.keyboard.type('4711');
  await press(page, 'Salvar PIN');
  await page.goto(`${app.url}/busca`);
  await see(page, 'Serviços bloqueado');
  // count() doesn't wait, so the notice above must be seen first; otherwise zero could just mean a
  // page still loading.
  assert.equal(await page.getByRole('textbox').count(), 0);
});
