/*
 * Follows visits through their form and beyond: what is refused or only warned about, how a series
 * is paid, editing, moving, finishing, and answering requests from the online agenda. The steps
 * are taken in the browser, while `visits` reads what has arrived at the backend. Each test starts
 * with a new person, so its counts begin at none.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson, type Ask, type Row } from './person';
import { button, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Someone who has just set up the app, and what the backend has of them. */
async function start(): Promise<{ page: Page; ask: Ask }> {
  const page = await phone(browser);
  return { page, ask: await newPerson(app, page) };
}

/** The visits in order of time, once the backend has as many. */
async function visits(ask: Ask, count: number): Promise<Row[]> {
  for (let tries = 0; tries < 50; tries++) {
    const rows = await ask('GET', 'appointments?deleted=is.false&order=date,time');
    // The number must match exactly: a visit too many fails after some ten seconds, just as one
    // too few does.
    if (rows.length === count) return rows;
    await new Promise((done) => setTimeout(done, 200));
  }
  return assert.fail(`The backend never had ${count} visits`);
}

/** Makes a client in the form of a visit. */
async function addClient(page: Page, name: string) {
  await page.getByLabel('Buscar cliente').fill(name);
  await button(page, `Cadastrar "${name}" e escolher`).click();
  await button(page, 'Trocar').waitFor();
}

test('what is missing is told, a conflict only warns, and a double click books one visit', async () => {
  const { page, ask } = await start();
  await page.goto(`${app.url}/agendamento/novo`);
  await button(page, 'Salvar').click();
  await see(page, 'Escolha o cliente.');
  await addClient(page, 'Ana Lima');
  // 31 February: complete as typed, but no such day exists.
  await page.getByLabel('Data').fill('20260231');
  await button(page, 'Salvar').click();
  await see(page, 'Data inválida.');
  await button(page, 'Amanhã').click();
  await button(page, 'Salvar').dblclick();
  await see(page, 'Enviar confirmação');
  // Should a second visit from the double click arrive after this look, the count of two further
  // down would fail.
  const [first] = await visits(ask, 1);

  // The first visit got the form's own time, 09:00, and lasts an hour, so 09:59 overlaps it by a
  // single minute.
  await page.goto(`${app.url}/agendamento/novo?date=${String(first?.date)}&time=09:59`);
  await see(page, 'Atenção: conflito de horário');
  await see(page, '09:00 · Ana Lima (Atendimento)');
  await button(page, 'Ana Lima').click();
  await button(page, 'Salvar').click();
  await see(page, 'Enviar confirmação');
  // Both are there, so the warning did not keep the second from being saved.
  assert.deepEqual(
    (await visits(ask, 2)).map(({ time }) => time),
    ['09:00', '09:59'],
  );
});

test('of a series only the first visit is paid', async () => {
  const { page, ask } = await start();
  await page.goto(`${app.url}/agendamento/novo`);
  await addClient(page, 'Bia Souza');
  await button(page, 'Semanal').click();
  // More than a series may have: the button below offers 12 visits, and 12 arrive.
  await page.getByLabel('Quantas vezes no total').fill('30');
  await button(page, 'Pago').click();
  await button(page, 'Salvar 12x').click();
  await see(page, 'Enviar confirmação');
  const payments = (await visits(ask, 12)).map(({ payment }) => payment);
  // The rows come in order of date, so the paid one is the earliest.
  assert.deepEqual(payments, ['Pago', ...Array<string>(11).fill('Pendente')]);
});

test('a visit is edited after a reload, moved, and done with the next one booked', async () => {
  const { page, ask } = await start();
  await page.goto(`${app.url}/agendamento/novo`);
  await addClient(page, 'Caio Reis');
  await button(page, 'Salvar').click();
  const [visit] = await visits(ask, 1);
  const id = visit?.id;

  await page.goto(`${app.url}/agendamento/novo?id=${id}`);
  // After a reload nothing is left in memory, and the form has to find the visit by its id again.
  await page.reload();
  // By default a label matches in part as well; `exact` keeps out others that contain the word.
  await page.getByLabel('Serviço', { exact: true }).fill('Barba');
  await button(page, 'Salvar').click();
  // Waits for the save to lead back to the agenda before going elsewhere. The end of the pattern
  // matters, since /agendamento begins with /agenda too.
  await page.waitForURL(/\/agenda(\?|$)/);

  await page.goto(`${app.url}/remarcar/${id}`);
  await button(page, /^Remarcar para/)
    .first()
    .click();
  await see(page, 'REMARCADO');
  await see(page, /Seu horário de Barba foi remarcado/);

  await page.goto(`${app.url}/agendamento/${id}`);
  await button(page, 'Concluído').first().click();
  await button(page, /^Marcar .+ às/)
    .first()
    .click();
  await see(page, 'VELMORA MARCADO');
  const [done, next] = await visits(ask, 2);
  // The id is still the first one, so moving changed the visit and made no new one. What the
  // screen calls "Concluído" is stored as "Realizado".
  assert.deepEqual([done?.id, done?.service, done?.status], [id, 'Barba', 'Realizado']);
  // The next visit takes over the service, but starts unpaid and with its own status.
  assert.deepEqual([next?.service, next?.status, next?.payment], ['Barba', 'Agendado', 'Pendente']);

  await page.reload();
  await page.getByText('Concluído').first().waitFor();
  await page.goto(`${app.url}/agendamento/${next?.id}`);
  await button(page, 'Enviar lembrete WhatsApp').waitFor();
});

test('online requests are answered at home and in the agenda, and a refusal can be taken back', async () => {
  const { page, ask } = await start();
  await page.goto(`${app.url}/agendamento/novo`);
  await addClient(page, 'Davi Melo');
  await button(page, 'Salvar').click();
  // A visit saved by the app serves as the pattern for two requests, which spares listing its
  // columns here. Its id and token belong to it alone and are left out.
  const [{ id: _, confirm_token: __, ...visit }] = (await visits(ask, 1)) as [Row];
  const request = { ...visit, source: 'online', pending_approval: true, updated_at: Date.now() };
  const deposit = { deposit: 30, deposit_status: 'informado' };
  // The client of this one says the deposit is paid, so it is answered with "Sinal recebido"; the
  // one at 11:00 has no deposit.
  await ask('POST', 'appointments', { ...request, id: crypto.randomUUID(), time: '10:00', ...deposit });
  await ask('POST', 'appointments', { ...request, id: crypto.randomUUID(), time: '11:00' });

  await page.goto(app.url);
  await see(page, 'Pedidos da agenda online (2)');
  await button(page, 'Sinal recebido de Davi Melo').click();
  await see(page, 'Sinal recebido e horário confirmado.');
  await see(page, 'Pedidos da agenda online (1)');
  await button(page, 'Recusar pedido de Davi Melo').click();
  await see(page, 'Pedido recusado e horário liberado.');
  // `count` doesn't wait, so it comes after the message that tells of the refusal.
  assert.equal(await page.getByText('Pedidos da agenda online').count(), 0);
  await button(page, 'Desfazer').click();
  await see(page, 'Pedidos da agenda online (1)');

  await page.goto(`${app.url}/agenda`);
  // The request that was refused and taken back is open here too, and can still be confirmed.
  await button(page, 'Pedidos da agenda online (1)').click();
  await button(page, 'Confirmar pedido de Davi Melo').click();
  await see(page, 'Horário confirmado. Avise o cliente pelo WhatsApp.');
  // In the afternoon it is late as well.
  await button(page, /^11:00, Davi Melo, Atendimento, Confirmado/).waitFor();
});
