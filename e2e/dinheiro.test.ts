import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { today } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson, type Ask } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** A day on which all happens that can happen to money. Came in: 530 for services, 60 in the shop, 200 beside it. */
async function addDay(ask: Ask): Promise<void> {
  const all = { updated_at: Date.now() };
  const date = today();
  for (const name of ['Ana', 'Bia', 'Eva', 'Fabi', 'Otto']) {
    await ask('POST', 'clients', { id: name, name, phone: '(71) 99999-1234', ...all });
  }
  const done = { ...all, date, time: '09:00', service: 'Corte', value: 100, status: 'Realizado' };
  const deposit = { deposit: 30, deposit_status: 'pago' };
  await ask('POST', 'appointments', { ...done, id: '1', client_id: 'Ana', payment: 'Pago' });
  await ask('POST', 'appointments', { ...done, id: '2', client_id: 'Bia', payment: 'Pendente', ...deposit });
  await ask('POST', 'appointments', { ...done, id: '3', client_id: 'Eva', payment: 'Pago', package_id: 'p' });
  await ask('POST', 'appointments', { ...done, id: '4', client_id: 'Fabi', package_id: 'q' });
  const sold = { ...all, name: 'Pacote', sessions_total: 4 };
  await ask('POST', 'packages', { ...sold, id: 'p', client_id: 'Eva', price: 300, paid: true });
  await ask('POST', 'packages', { ...sold, id: 'q', client_id: 'Fabi', price: 280 });
  const card = { ...all, sold_at: date, amount: 100 };
  await ask('POST', 'gift_cards', { ...card, id: 'g', code: 'VPABCDEFGH', paid: true });
  await ask('POST', 'gift_cards', { ...card, id: 'h', code: 'VPABCDEFGJ', buyer: 'Bia', amount: 150 });
  const member = { plan_name: 'Clube', price: 99, sessions: 2, bill_day: 5, start_date: date };
  await ask('POST', 'club_members', { ...all, ...member, id: 'm', client_id: 'Otto' });
  const sale = { ...all, date, time: '10:00' };
  const item = { productId: 'x', name: 'Xampu', qty: 1, price: 60, cost: 20 };
  await ask('POST', 'sales', {
    ...sale,
    id: '1',
    number: 1,
    items: [item],
    total: 60,
    method: 'pix',
    paid: true,
  });
  await ask('POST', 'sales', { ...sale, id: '2', number: 2, total: 120, method: 'fiado', client_id: 'Eva' });
  const entry = { ...all, date, description: 'Aula', scope: 'negocio', paid: true };
  await ask('POST', 'fin_transactions', { ...entry, id: '1', type: 'receita', amount: 200 });
  await ask('POST', 'fin_transactions', { ...entry, id: '2', type: 'despesa', amount: 150 });
}

/** A figure with its name, however they are laid out. */
const tells = (page: Page, text: string) =>
  page.waitForFunction((told) => document.body.innerText.replace(/\s+/g, ' ').includes(told), text);

test('every screen tells the same of the money of a month, and what is paid leaves one list for the other', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await addDay(ask);
  const open = (path: string) => page.goto(app.url + path);

  await open('/');
  await button(page, /^Recebido no mês R\$ 530,00/).waitFor();
  await open('/financeiro');
  await tells(page, 'Receita R$ 530,00');
  await tells(page, 'A receber R$ 599,00');
  await open('/pessoal/relatorio');
  await tells(page, 'Lucro do negócio R$ 620,00');
  await open('/contador');
  await tells(page, 'Receita bruta R$ 790,00');
  await open('/pessoal/mei');
  await tells(page, 'Faturamento (serviços + loja + outras) R$ 790,00');
  await open('/assistente');
  await page.getByLabel('Pergunte ou lance um gasto').fill('quem me deve?');
  await tells(page, '4 clientes devem R$ 719,00: Fabi R$ 280,00, Bia R$ 220,00, Eva R$ 120,00 e Otto');
  await page.getByLabel('Pergunte ou lance um gasto').fill('recebi 280 da Fabi no pix');
  await tells(page, 'Fabi · Pacote');
  await press(page, 'Recebi');

  await open('/cobrancas');
  await see(page, '4 pagamentos em aberto');
  await tells(page, 'TOTAL A RECEBER R$ 439,00');
  await press(page, 'Marcar pagamento de Otto como recebido');
  await see(page, '3 pagamentos em aberto');
  await open('/financeiro');
  await tells(page, 'Receita R$ 909,00');
});
