/*
 * Follows one quote through a real browser: written with the network off, printed, accepted by its
 * link on two client pages, and turned into a visit. The app server and the browser are started
 * once and shared, while the business and each client get a page of their own. The steps depend on
 * their order, since clients can open the link only after the network is back and the quote has
 * reached the backend.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** What stands on the paper that a browser was last given to print. */
const printed = async (page: Page): Promise<string> => {
  // The default wait is for something visible, which a frame made for printing need not be.
  const frame = page.locator('iframe[sandbox]');
  await frame.waitFor({ state: 'attached' });
  // An empty sandbox attribute passes, as it grants nothing; a value such as allow-scripts fails.
  assert.doesNotMatch((await frame.getAttribute('sandbox')) ?? '', /scripts/);
  return frame.contentFrame().locator('body').innerText();
};

test('a quote is written offline, accepted by link, printed, and leads to the visit', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await page.goto(`${app.url}/orcamentos`);
  await press(page, 'Novo orçamento');
  await page.getByLabel('Já é cliente?').fill('Ana Lima');
  await page.context().setOffline(true);
  await page.getByLabel('Item 1', { exact: true }).fill('Penteado <b>noiva</b>');
  await page.getByLabel('Preço do item 1 (R$)').fill('1.234,56');
  // The draft has to outlive both ways of leaving, the button here and the browser's back below,
  // with no network.
  await press(page, 'Voltar');
  await press(page, 'Continuar editando');
  await page.goBack();
  await press(page, 'Continuar editando');
  await press(page, 'Salvar orçamento');
  await page.getByLabel('Seu nome ou o do seu negócio').fill('Studio Bia');
  await press(page, 'Continuar');
  await see(page, 'Orçamento criado. Envie o link para o cliente.');
  await press(page, 'Copiar link');
  await see(page, 'Sem internet, este link ainda não abre. Conecte-se e tente de novo.');
  await press(page, 'Gerar PDF do orçamento');
  // The typed tags must be readable on the paper: taken as markup, they would be missing from
  // innerText. [^] also matches line breaks, so only the order of the three parts counts.
  assert.match(await printed(page), /Studio Bia[^]+Penteado <b>noiva<\/b>[^]+R\$ 1\.234,56/);
  await page.context().setOffline(false);

  // Undefined while the backend has no quote yet, which keeps the loop below waiting.
  const token = async () => (await ask('GET', 'quotes'))[0]?.token;
  while (!(await token())) await page.waitForTimeout(200);
  const [first, second] = [await phone(browser), await phone(browser)];
  // Both clients reach the confirmation before either accepts, so the second one confirms on a
  // page that is out of date and must still be told of success.
  for (const client of [first, second]) {
    await client.goto(`${app.url}/o/${await token()}`);
    await press(client, 'Aceitar orçamento');
    await see(client, 'Confirmar o aceite');
  }
  await press(first, 'Aceitar orçamento');
  await see(first, 'Orçamento aceito!');
  await press(second, 'Aceitar orçamento');
  await see(second, 'Orçamento aceito!');

  await page.goto(`${app.url}/notificacoes`);
  await press(page, /^Ana Lima aceitou o orçamento/);
  await press(page, 'Agendar');
  await see(page, 'Novo agendamento');
  // The price typed as 1.234,56 arrives in the visit without its thousands point.
  assert.equal(await page.getByLabel('Valor (R$)').inputValue(), '1234,56');
  await press(page, 'Trocar');
  await press(page, 'Ana Lima');
});
