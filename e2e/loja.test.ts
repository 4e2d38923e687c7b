/*
 * Runs a small shop through its counter: opening the drawer, selling, counting the cash,
 * cancelling, and selling on credit. Products, services and clients are stored through the
 * backend, and everything after that happens on the screen. Stock, cart and drawer are checked by
 * the figures that the buttons and labels show, so each step needs the sums of the steps before
 * it. Each test has an account of its own, which is why both start at sale number 1.
 */
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('a day at the counter: drawer, sale in cash, count, and a sale that never happened', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const now = { updated_at: Date.now() + 60_000 };
  const soap = { id: 'soap', name: 'Sabonete', price: 10, cost: 4, barcode: '7891000315507', ...now };
  await ask('POST', 'products', soap);
  // The stock of 5 comes from this entry, not from the product itself.
  await ask('POST', 'stock_moves', {
    id: 'first',
    product_id: 'soap',
    qty: 5,
    kind: 'entrada',
    date: '2027-01-01',
    ...now,
  });
  await ask('POST', 'services', { id: 'corte', name: 'Corte', price: 30, ...now });

  await page.goto(`${app.url}/caixa`);
  await page.getByLabel('Troco inicial na gaveta (R$)').fill('100');
  await press(page, 'Abrir caixa');
  await press(page, 'Ir para o caixa rápido');

  // Once by touch and once by its code: two soaps in the cart.
  await press(page, 'Adicionar Sabonete, R$ 10,00, estoque 5');
  await press(page, 'Ler código de barras');
  await press(page, 'Digitar o código');
  await page.getByLabel('Digite ou use um leitor USB/Bluetooth').fill('7891000315507');
  await page.keyboard.press('Enter');
  await see(page, 'Sabonete adicionado.');
  await press(page, 'Corte · R$ 30,00');
  // The cart has to outlive a reload in the middle of a sale.
  await page.reload();

  // 2 × 10 + 30 = 50 for three items.
  await press(page, 'Ver carrinho: 3 itens, R$ 50,00, Pix');
  await page.getByLabel('Desconto (R$)').fill('5');
  await press(page, 'Dinheiro');
  await page.getByLabel('Valor recebido (R$)').fill('20');
  // 50 − 5 of discount = 45, so the 20 received are refused. With 50 the change is 5.
  await press(page, 'Finalizar venda · R$ 45,00');
  await see(page, 'Valor recebido menor que o total.');
  await page.getByLabel('Valor recebido (R$)').fill('50');
  await see(page, 'Troco: R$ 5,00');
  await press(page, 'Finalizar venda · R$ 45,00');
  // Two of the five are sold. The new figure also shows that the sale has gone through before the
  // drawer is looked at.
  await button(page, 'Adicionar Sabonete, R$ 10,00, estoque 3').waitFor();

  await page.getByRole('tab', { name: 'Caixa' }).click();
  await press(page, 'Sangria');
  await page.getByLabel('Valor (R$)').fill('30');
  await press(page, 'Registrar');
  // 100 at the start + 45 for the sale − 30 taken out = 115. The sale counts with its total, not
  // with the 50 handed over.
  await page.getByLabel('Dinheiro esperado: R$ 115,00').waitFor();
  await press(page, 'Fechar caixa');
  await page.getByLabel('Dinheiro contado na gaveta (R$)').fill('115');
  await see(page, 'Caixa confere');
  await press(page, 'Confirmar fechamento');
  await see(page, 'Conferido');

  await page.getByRole('tab', { name: 'Início' }).click();
  await press(page, /^Venda nº 1 /);
  await press(page, 'Cancelar venda');
  // The first press only asks; the second confirms.
  await press(page, 'Cancelar venda');
  await see(page, 'Cancelada');
  await press(page, 'Voltar');
  await page.getByRole('tab', { name: 'Vender' }).click();
  // Cancelling puts the two soaps back: 3 + 2 = 5.
  await button(page, 'Adicionar Sabonete, R$ 10,00, estoque 5').waitFor();
});

test('customers at the till: a reader types their codes, one changes their mind, the next buys on credit', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const now = { updated_at: Date.now() + 60_000 };
  await ask('POST', 'products', {
    id: 'soap',
    name: 'Sabonete',
    price: 10,
    barcode: '7891000315507',
    ...now,
  });
  await ask('POST', 'products', { id: 'comb', name: 'Pente', price: 5, barcode: '78936683', ...now });
  await ask('POST', 'clients', { id: 'bia', name: 'Bia da Rocha', ...now });

  await page.goto(`${app.url}/vender`);
  // Typing doesn't wait for the page, so the products have to be there before the first code.
  await button(page, /^Adicionar Sabonete/).waitFor();
  await page.getByLabel('Buscar produto').focus();
  // A reader is a fast keyboard that ends with Enter. The field has to be empty again for each
  // code, or two would run together. The unknown code adds nothing: 10 + 5 + 10 = 25.
  for (const code of ['7891000315507', 'unknown', '78936683', '7891000315507']) {
    await page.keyboard.type(code);
    await page.keyboard.press('Enter');
  }
  await press(page, 'Ver carrinho: 3 itens, R$ 25,00, Pix');
  await page.getByLabel('Desconto (R$)').fill('5');
  // Each press takes away one piece, so the soap needs two. The last one empties the cart.
  for (const name of ['Sabonete', 'Pente', 'Sabonete']) await press(page, `Diminuir ${name}`);
  await see(page, 'Carrinho limpo.');

  await press(page, /^Adicionar Sabonete/);
  // The price is the full 10 again: the discount typed for the customer before must be gone with
  // their cart.
  await press(page, 'Ver carrinho: 1 item, R$ 10,00, Pix');
  await press(page, 'Fiado');
  // On credit, a sale needs to know who owes it, so it can't be finished without a client.
  await see(page, 'Falta escolher o cliente do fiado.');
  await press(page, 'Bia da Rocha');
  await press(page, 'Finalizar venda · R$ 10,00');
  await see(page, 'Venda nº 1 registrada · R$ 10,00');
  await press(page, 'Comprovante');
  await press(page, 'Marcar como recebida');
  // Undoing puts the sale back to unpaid, and it is cancelled from there.
  await press(page, 'Desfazer');
  await see(page, 'Pendente');
  for (let taps = 0; taps < 2; taps++) await press(page, 'Cancelar venda');
  await press(page, 'Voltar');
  await see(page, 'Venda nº 1 cancelada · R$ 10,00');
});
