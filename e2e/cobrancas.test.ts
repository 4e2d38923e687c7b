/*
 * Checks three ways of getting paid in a browser: reminders for unpaid visits, a monthly club
 * plan, and an amount typed in for a Pix payment. The first two write unpaid visits to the backend
 * through a common helper and then work on the list of open payments. The third starts from a
 * person without a Pix key and carries the payment link to a second phone through the clipboard.
 * Each test makes its own person, so the amounts and counts of one don't reach another.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { addDays, today } from '../lib/format/dates';
import { monthLabel, monthOf, shiftMonth } from '../lib/format/months';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson, type Ask } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Visits of one client that are done and not paid. */
const addDone = async (ask: Ask, client: string, days: string[]) => {
  const updated_at = Date.now();
  // The client goes in before the visits that point to it; its name serves as its id and as the
  // start of theirs.
  await ask('POST', 'clients', { id: client, name: client, phone: '(71) 99999-1234', updated_at });
  const visit = { client_id: client, time: '10:00', service: 'Corte', value: 120, status: 'Realizado' };
  for (const date of days) {
    await ask('POST', 'appointments', { ...visit, id: client + date, date, updated_at });
  }
};

test('what is owed is asked for step by step, and a gift card pays a part of it', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  // The three ages fall into three different reminder steps, hence a count of 1 on each chip and 3
  // on the first.
  const days = [1, 5, 20].map((ago) => addDays(today(), -ago));
  await addDone(ask, 'Ana', days);
  const card = { id: 'g', code: 'VPABCDEFGH', amount: 100, recipient: 'Ana', paid: true };
  await ask('POST', 'gift_cards', { ...card, updated_at: Date.now() });

  await page.goto(`${app.url}/cobrancas`);
  for (const chip of ['Todas 3', '1º aviso 1', '2º aviso 1']) await button(page, chip).waitFor();
  await press(page, 'Último aviso 1');
  // The heading counts all open visits of the client, not just the one that matches the chosen
  // step.
  await see(page, '3 atendimentos com pagamento em aberto');
  await press(page, /^Cobrar Ana no WhatsApp \(Último aviso\)/);
  await see(page, 'Cobrança · Último aviso');
  await press(page, 'Cancelar');

  await button(page, /^Ana, R\$ 120,00, há 20 dias/).click();
  await press(page, 'Pagar com vale-presente');
  await button(page, /^VPABCDEFGH/).click();
  // The visit costs 120 and the card holds 100: 20 stay open and the card is empty.
  await see(page, /Falta R\$\s20,00\. Vale usado por completo\.$/);

  const client = await phone(browser);
  // The code is typed in small letters and has to be found all the same, even with the card used
  // up.
  await client.goto(`${app.url}/vale/vpabcdefgh`);
  await see(client, 'VPABCDEFGH');
});

test('a month of the club pays for what it includes, and the next visit is charged', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  // Last month, because its billing day and the three visit days have then passed on whatever day
  // the test runs.
  const month = shiftMonth(monthOf(today()), -1);
  const start_date = `${month}-01`;
  // With 2 sessions a month, the visits of the 10th and 11th are covered and the one of the 12th
  // is charged. The plan starts in that same month, so no earlier ones are owed.
  const plan = { plan_name: 'Clube Corte', price: 99, sessions: 2, bill_day: 5, start_date };
  await ask('POST', 'club_members', { id: 'm', client_id: 'Bia', ...plan, updated_at: Date.now() });
  await addDone(ask, 'Bia', [`${month}-10`, `${month}-11`, `${month}-12`]);

  await page.goto(`${app.url}/cobrancas`);
  // One visit, and all open months of the club together.
  await see(page, '2 pagamentos em aberto');
  await button(page, /^Bia, .+ Abrir clube$/).click();
  // In the first days of a month the one that comes up next is listed below.
  await button(page, /^Bia · R\$.+ dia\(s\) de atraso/).waitFor();

  // The second tap would pay the month that comes up next.
  await button(page, /^Assinante Bia/).click();
  await button(page, `Mensalidade de ${monthLabel(month)} paga com Pix`).dblclick();
  await see(page, `Pagas: ${monthLabel(month)}`);
});

test('an amount typed at the counter is paid by a link, unless someone has changed it', async () => {
  // The link is read back from the clipboard, which the browser allows just with these
  // permissions.
  const page = await phone(browser, { permissions: ['clipboard-read', 'clipboard-write'] });
  await newPerson(app, page);
  await page.goto(`${app.url}/cobrar`);
  await press(page, 'Cadastrar chave Pix');
  await page.getByLabel('Chave (CPF)').fill('529.982.247-25');
  await page.getByLabel('Nome do recebedor').fill('Studio Ana');
  await page.getByLabel('Cidade').fill('Salvador');
  await press(page, 'Salvar Pix');
  await press(page, 'Voltar');
  // Digits come in from the right as cents: 1, 12, 123 and then 12300, which is R$ 123,00.
  for (const key of ['1', '2', '3', '00']) await press(page, key);
  await press(page, 'Gerar Pix de R$ 123,00');
  await press(page, 'Copiar link de pagamento');
  await button(page, 'Link copiado').waitFor();
  const link = new URL(await page.evaluate(() => navigator.clipboard.readText()));

  const client = await phone(browser);
  // The payment is carried entirely by the part after `#`, so that is all the second phone needs.
  await client.goto(`${app.url}/pagar${link.hash}`);
  await see(client, 'para Studio Ana');
  assert.match(await client.innerText('body'), /R\$\s123,00/);
  // In the same tab: nothing is loaded anew.
  await client.goto(`${app.url}/pagar${link.hash.replace('123.00', '923.00')}`);
  // The changed amount is as long as the old one, so the code keeps its form. But a Pix code ends
  // in a checksum of what stands before it, and that no longer fits.
  await see(client, 'Link de pagamento inválido');

  await press(page, 'Recebi');
  await see(page, 'Pagamento registrado ✓');

  for (const key of ['5', '00']) await press(page, key);
  await press(page, 'Gerar Pix de R$ 5,00');
  await press(page, 'Cancelar R$ 5,00 · Pix');
  await see(page, 'Cobrança cancelada.');
  // Cancelling also leaves the keypad at zero, ready for another amount.
  await button(page, 'Gerar Pix de R$ 0,00').waitFor();
  await press(page, 'Desfazer');
  // Just the restored R$ 5,00 is waiting, as the R$ 123,00 was marked as received.
  await see(page, 'Aguardando pagamento (1)');
});
