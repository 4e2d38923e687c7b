/*
 * Plays both sides of the product catalog in a browser: first the example, then a shop whose owner
 * picks products, saves a number and turns the catalog on for a client on another phone. Both
 * tests send the basket through one helper, which hands back the chat address; its query holds the
 * receiver and the text. WhatsApp itself is not contacted, as its requests are answered in the
 * browser.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Sends the order, and gives the message that WhatsApp would show. */
async function order(page: Page): Promise<URL> {
  // The route belongs to the context because the chat opens in a new page, which a route of this
  // page would not cover.
  await page.context().route(/whatsapp\.com/, (route) => route.fulfill({ body: 'WhatsApp' }));
  // The wait starts together with the press, so that a page that opens at once is not missed.
  const [chat] = await Promise.all([page.context().waitForEvent('page'), press(page, 'Pedir pelo WhatsApp')]);
  await chat.waitForURL(/whatsapp\.com/);
  return new URL(chat.url());
}

test('the example takes an order', async () => {
  const page = await phone(browser);
  await page.goto(`${app.url}/catalogo/exemplo?demo=1`);
  await page.getByText('Bolo de pote de chocolate').click();
  // The tap on the name has added one already, so this makes 2 for R$ 24,00; the other R$ 85,00 of
  // the total are the snacks.
  await press(page, 'Adicionar Bolo de pote de chocolate');
  await press(page, 'Adicionar Cento de salgados');
  await see(page, '3 itens');
  assert.equal(await button(page, /limão/).count(), 0);
  const { searchParams } = await order(page);
  assert.match(
    searchParams.get('text')!,
    /• 2 × Bolo de pote de chocolate — R\$ 24,00\n.*\nTotal: R\$ 109,00\n/,
  );
});

test('a shop opens its catalog, and a client orders what it does not hide', async () => {
  const owner = await phone(browser);
  const ask = await newPerson(app, owner);
  for (const name of ['Vela', 'Caneca']) {
    await ask('POST', 'products', { id: name, name, price: 10, updated_at: Date.now() });
  }
  await owner.goto(`${app.url}/ajustes/catalogo`);
  await see(owner, 'Produtos no catálogo (2 de 2)');
  await press(owner, /^Caneca/);
  await see(owner, 'Produtos no catálogo (1 de 2)');
  await owner.getByLabel('Seu WhatsApp para receber os pedidos').fill('55999991234');
  await press(owner, 'Salvar WhatsApp');
  await press(owner, 'Ligar catálogo');
  await press(owner, 'Pular');
  const link = await owner.getByText(/\/catalogo\//).textContent();

  const client = await phone(browser);
  const slug = link!.split('/').at(-1);
  // The owner's phone may still be sending.
  for (let tries = 0; tries < 20 && !(await button(client, 'Adicionar Vela').count()); tries++) {
    // `count()` does not wait, so each round stays until one of two texts shows whether the
    // catalog is there.
    await client.goto(`${app.url}/catalogo/${slug}`);
    await client.getByText(/Catálogo (indisponível|feito com o Velmora)/).waitFor();
  }
  assert.equal(await client.getByText('Caneca').count(), 0);
  await press(client, 'Adicionar Vela');
  await see(client, '1 item');
  await client.getByRole('radio', { name: 'Entrega' }).click();
  await client.getByLabel('Endereço (opcional)').fill('Rua A, 1');
  const { searchParams } = await order(client);
  // The number typed has the area code 55, and the country code 55 still goes in front: eleven
  // digits become thirteen.
  assert.equal(searchParams.get('phone'), '5555999991234');
  assert.match(searchParams.get('text')!, /\nEntrega: Rua A, 1$/);
  // The chat opened in another page, so the basket is still here; taking out its last piece makes
  // the order disappear.
  await press(client, 'Tirar 1 Vela');
  assert.equal(await client.getByText('Seu pedido').count(), 0);
});
