/*
 * Plays both sides of a client relationship: the professional's page, signed in, and the client's
 * page, reached only by a visit's token. `start` puts the data straight into the backend, then the
 * test goes on as one story, in which the package and the points left by one step are the starting
 * point of the next.
 */
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { addDays, today } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Someone whose client Ana paid R$ 80 yesterday and comes again today; `token` opens the page of yesterday's visit. */
async function start(): Promise<{ page: Page; token: string }> {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await ask('POST', 'clients', {
    id: 'ana',
    name: 'Ana Lima',
    phone: '(71) 99999-1234',
    updated_at: Date.now(),
  });
  // Shared by both visits. Only the one of yesterday gets a status and a payment; today's is still
  // to be done.
  const visit = { client_id: 'ana', time: '09:00', service: 'Corte', value: 80, updated_at: Date.now() };
  const paid = { id: 'paid', date: addDays(today(), -1), status: 'Realizado', payment: 'Pago', ...visit };
  const [row] = await ask('POST', 'appointments', paid);
  await ask('POST', 'appointments', { id: 'next', date: today(), ...visit });
  // The token comes from the backend's answer, as the posted row has none.
  return { page, token: String(row?.confirm_token) };
}

test('a package is sold and used, the client gives stars and spends points', async () => {
  const { page, token } = await start();
  await page.goto(`${app.url}/ajustes/fidelidade`);
  await page.getByRole('switch', { name: 'Ativar pontos de fidelidade' }).click();
  await page.getByPlaceholder('Hidratação grátis').fill('Hidratação');
  await page.getByLabel('Custo em pontos').fill('50');
  await press(page, 'Adicionar recompensa');
  await see(page, '50 pontos');

  await page.goto(`${app.url}/cliente/ana`);
  await press(page, 'Novo: Pacotes e mensalidades');
  await page.getByLabel('Valor do pacote (R$)').fill('300');
  await press(page, 'Criar pacote');
  await see(page, '0 de 4 usadas · restam 4 · R$ 300,00 (pago)');

  await press(page, /^Corte hoje 09:00/);
  // Finishing the visit uses one of the four sessions, so three remain.
  await button(page, 'Concluído').first().click();
  await see(page, 'Sessão descontada do pacote. Restam 3 de 4.');
  await press(page, 'Agora não');
  // Undoing it must return the session: the package is back at 0 of 4, and the points are 80.
  await press(page, 'Agendado');
  await page.goBack();
  await see(page, '0 de 4 usadas · restam 4 · R$ 300,00 (pago)');
  await see(page, '80 pontos');

  const client = await phone(browser);
  await client.goto(`${app.url}/avaliar/${token}`);
  await client.getByRole('radio', { name: '5 estrelas' }).click();
  await client.getByLabel('Comentário (opcional)').fill('Adorei');
  await press(client, 'Enviar avaliação');
  await see(client, 'Obrigado pela avaliação!');
  await client.goto(`${app.url}/c/${token}`);
  await press(client, 'Resgatar Hidratação');
  await press(client, 'Confirmar resgate');
  // The reward costs 50 of the 80 points, which leaves 30.
  await see(client, 'Seus pontos: 30');

  // It arrives by itself.
  await see(page, '30 pontos');
  // Cancelling the reward gives its 50 points back: 30 becomes 80 again.
  await press(page, 'Cancelar Hidratação');
  await see(page, '80 pontos');
  // The stars were given through the token of yesterday's visit, so the comment belongs there.
  await page.goto(`${app.url}/agendamento/paid`);
  await see(page, '“Adorei”');
});
