/*
 * Follows the stock of one product through everything that moves it: an opening amount, a purchase
 * at another cost, a visit that uses it up and a count by hand. Client and visit are written
 * straight to the backend, the rest is typed on the phone. The steps build on each other, so the
 * amounts run 4, 8, 7 and 5 in that order.
 */
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { today } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('a product comes in, is used up by a visit and counted', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  // What is on its way to the backend is safe on the phone.
  const sent = (text: string) => page.waitForRequest((asked) => !!asked.postData()?.includes(text));
  const updated_at = Date.now();
  await ask('POST', 'clients', { id: 'ana', name: 'Ana Lima', phone: '', updated_at });
  // The service is written with a small letter here and saved as "Coloração" further down; the two
  // must still be matched for the visit to use up the product.
  const visit = { client_id: 'ana', date: today(), time: '09:00', service: 'coloração', value: 90 };
  await ask('POST', 'appointments', { id: 'done', status: 'Realizado', ...visit, updated_at });

  await page.goto(`${app.url}/produtos`);
  await press(page, 'Novo produto');
  await page.getByLabel('Nome').fill('Tinta 6.0');
  await page.getByLabel('Custo (R$)').fill('10');
  await page.getByLabel('Margem desejada (%)').fill('40');
  await press(page, 'Calcular preço');
  await page.getByLabel('Estoque inicial').fill('4');
  await press(page, 'Cadastrar produto');

  // What comes in while its form is open changes the cost, and saving the form leaves that as it is.
  await button(page, /^Tinta 6\.0/).click();
  await page.getByLabel('Nome').fill('Tinta 6.1');
  await press(page, 'Entrada');
  await page.getByLabel('Quantidade').fill('4');
  await page.getByLabel('Custo unitário (R$)').fill('14');
  await press(page, 'Registrar');
  await see(page, '8 un em estoque');
  // The wait is set up before the press, since a request that had already gone out would be
  // missed.
  const renamed = sent('Tinta 6.1');
  await press(page, 'Salvar alterações');
  // Four at 10 and four at 14 make an average cost of 12. A margin of 40% on a cost of 10 gave a
  // price of about 16,67, and 12 out of that leaves 28%. Had the form written its old cost back,
  // the margin would be 40% again.
  await button(page, /^Tinta 6\.1 8 un em estoque · margem 28%/).waitFor();
  await renamed;

  await page.goto(`${app.url}/ajustes/servicos`);
  await press(page, 'Adicionar serviço');
  await page.getByLabel('Nome do serviço').fill('Coloração');
  await press(page, 'Adicionar produto usado');
  await press(page, 'Tinta 6.1');
  const priced = sent('Coloração');
  await press(page, 'Salvar serviço');
  await priced;

  await page.goto(`${app.url}/produtos`);
  await press(page, 'Contagem de estoque');
  // Eight less the one used by the visit, which was already done when the service learned what it
  // uses.
  await see(page, 'No app: 7 un');
  await page.getByLabel('Quantidade contada de Tinta 6.1').fill('5 un');
  const counted = sent('Contagem de estoque');
  await press(page, 'Ajustar 1 diferença');
  await see(page, 'No app: 5 un');
  await press(page, 'Voltar');
  await button(page, /^Tinta 6\.1/).click();
  await see(page, 'Usado em atendimento · -1 un');
  await counted;
  await page.reload();
  await see(page, '5 un em estoque');
});
