/*
 * Checks with two phones on one account that example data loaded or deleted on the first also
 * comes to, or goes from, the second, while a service the person made survives both. The second
 * phone signs in only once the first has sent its profile and saved the service.
 */
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { press } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Waits until the phone has sent the profile, or asked for it. */
const profile = (page: Page, method: 'GET' | 'POST') =>
  page.waitForResponse((answer) => /\/profiles/.test(answer.url()) && answer.request().method() === method);

test('example data comes to every phone and goes again, and what the person made stays', async () => {
  const first = await phone(browser);
  const email = await app.signUp(first);
  // Listening starts before the press, so that a quick answer is not missed.
  const setUp = profile(first, 'POST');
  await first.getByRole('button', { name: 'Pular' }).click();
  await setUp;

  await first.goto(`${app.url}/ajustes/servicos`);
  await press(first, 'Adicionar serviço');
  await first.getByLabel('Nome do serviço').fill('Corte da Ana');
  // Typed the Brazilian way, with a point for thousands and a comma for cents; taken wrongly, it
  // would not come back as R$ 1.200,50.
  await first.getByLabel('Preço padrão (R$)').fill('1.200,50');
  await press(first, 'Salvar serviço');
  await first.getByText('R$ 1.200,50').waitFor();

  const second = await phone(browser);
  await Promise.all([profile(second, 'GET'), app.signUp(second, email)]);
  for (const page of [first, second]) await page.goto(`${app.url}/ajustes/dados`);

  await press(first, 'Carregar dados de exemplo');
  // Nothing is reloaded on the second phone here: the news has to reach the page while it stands
  // open.
  await second.getByText('Há dados de demonstração').waitFor();
  await second.goto(`${app.url}/ajustes/servicos`);
  await press(second, 'Adicionar serviço');
  await press(second, 'Adicionar produto usado');
  await second.getByText('Café especial 250 g').waitFor();
  await second.goto(`${app.url}/ajustes/dados`);

  await press(first, 'Apagar dados de exemplo');
  await press(first, 'Confirmar');
  for (const page of [first, second]) await page.getByText('Quer ver o app funcionando').waitFor();

  // Each phone must show the person's own service and no second one to edit; nth counts from zero,
  // so 1 is the second.
  for (const page of [first, second]) {
    await page.goto(`${app.url}/ajustes/servicos`);
    await page.getByText('Corte da Ana').waitFor();
    // A phone that was left before it had written what came from the other is told of it again.
    await page
      .getByRole('button', { name: /^Editar serviço/ })
      .nth(1)
      .waitFor({ state: 'detached' });
  }
});
