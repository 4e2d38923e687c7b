/*
 * Follows the client book through a browser: who is due for a visit, how a client is edited and
 * found, and how a long list is drawn. Rows are written straight to the backend with the two
 * builders at the end, and the screen has to pick them up, in the first test even while it is
 * open. Visits are dated by their distance from today, because the lists depend on that number of
 * days. The first test moves the same three clients from list to list, so its steps build on each
 * other.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('every day the few who are due are called, put off or found missing', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await ask('POST', 'clients', [
    client('rita', 'Rita Alves'),
    client('bia', 'Bia Reis'),
    client('caio', 'Caio Dias'),
  ]);
  // Gaps of 30 days twice give a rhythm of 30, and the last visit was 30 days ago, so Rita is due
  // exactly today.
  const rhythm = [90, 60, 30].map((days) => visit('rita', days));
  await ask('POST', 'appointments', rhythm);
  await page.goto(`${app.url}/velmoras`);
  await press(page, 'Para chamar 1');
  await see(page, 'Dia de voltar');
  await page.getByText(/^Corte · última .+ \(30d\) · a cada 30d pelo histórico$/).waitFor();

  // One visit gives no rhythm, and the lateness expected below follows from an interval of 30
  // days. The pair marks the border: 60 − 30 = 30 days late is still to be called, 31 counts as
  // missing.
  await ask('POST', 'appointments', [visit('bia', 60), visit('caio', 61)]);
  await see(page, 'Atrasado 30 dias');
  await press(page, 'Sumidos 1');
  await see(page, 'Atrasado 31 dias');
  await press(page, 'Para chamar 2');

  await press(page, 'Já chamei Rita Alves');
  await page.getByRole('button', { name: 'Chamados 1' }).waitFor();
  // Undo takes Rita off the called list again, so two are left to call further down.
  await press(page, 'Desfazer');
  await press(page, 'Chamados 0');
  await see(page, 'Quem você chamar aparece aqui até marcar o horário.');

  await press(page, 'Para chamar 2');
  await press(page, 'Adiar Bia Reis');
  await press(page, 'Adiar por 7 dias');
  await press(page, 'Adiados 1');
  // A negative number lies ahead, so this is a week from now. `day` gives year, month and day with
  // dashes: the day starts at position 8, the month at 5.
  await see(page, `Até ${day(-7).slice(8)}/${day(-7).slice(5, 7)}`);

  await press(page, 'Para chamar 1');
  // Listens on the whole context and before the press, so the request is caught whichever page
  // makes it.
  const opened = page.context().waitForEvent('request', (request) => /whatsapp/.test(request.url()));
  await press(page, 'Enviar convite para Rita Alves voltar');
  const message = new URL((await opened).url()).searchParams;
  assert.equal(message.get('phone'), '5571999991234');
  assert.match(message.get('text') ?? '', /^Oi Rita.* 30 dias do seu último Corte/);
  // Nobody is left to call: Rita has been invited, Bia is put off and Caio is among the missing.
  // Sending the invitation has marked Rita as called by itself.
  await see(page, 'Tudo em dia');
  await press(page, 'Chamados 1');

  // Tomorrow's visit must not count as the last one, which stays 61 days back.
  await ask('POST', 'appointments', { ...visit('caio', -1), status: 'Agendado' });
  await page.goto(`${app.url}/cliente/caio`);
  await see(page, 'Última visita há 61 dias: Corte');
  // Climbs three levels from the label to the box that also holds the time; another nesting on the
  // screen breaks this step.
  await page.getByText('Já tem horário marcado').locator('../../..').getByText('amanhã 10:00').waitFor();
});

test('a client is written down, changed, deleted by mistake, and found by a few letters', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await ask('POST', 'clients', [client('ana', 'Ana Lima')]);
  await page.goto(`${app.url}/clientes`);
  await see(page, 'Ana Lima');

  await press(page, 'Cliente');
  await page.getByLabel('Nome *').fill('João Souza');
  // Typed key by key, as the number is formatted during input.
  await page.getByLabel('WhatsApp *').pressSequentially('71988887766');
  assert.equal(await page.getByLabel('WhatsApp *').inputValue(), '(71) 98888-7766');
  // April has 30 days, so this is refused. The next try has no slash and no year, and the 29th of
  // February is accepted.
  await page.getByLabel('Aniversário (opcional)').fill('31/04');
  await press(page, 'Salvar');
  await see(page, 'Use DD/MM ou DD/MM/AAAA.');
  await page.getByLabel('Aniversário (opcional)').fill('2902');
  await press(page, 'Salvar');
  await see(page, '29/02');
  await see(page, 'Marque um atendimento como Concluído');

  await press(page, 'Editar cliente');
  await page.getByLabel('Observações').fill('Prefere sábado');
  await press(page, 'Salvar');
  await see(page, 'Prefere sábado');

  await press(page, 'Excluir cliente');
  await press(page, 'Confirmar');
  await see(page, '1 cadastrado');
  await button(page, 'Cliente').click({ trial: true }); // nothing lies over it, least of all "Desfazer"
  await press(page, 'Desfazer');
  const search = page.getByLabel('Buscar');
  // One search leaves out the accent of João, the other uses the last four digits of his phone.
  // Ana's number ends differently.
  for (const typed of ['joao', '7766']) {
    await search.fill(typed);
    await page.getByText('Ana Lima').waitFor({ state: 'detached' });
    await page.getByRole('button', { name: /^João Souza/ }).waitFor();
    // Brings Ana back, so that her leaving in the next round proves the new search and not the old
    // one.
    await search.fill('');
    await see(page, 'Ana Lima');
  }
});

test('of a long client book only the rows near the visible part are drawn', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  // Every third client gets the long name, so 200 of the 600 match the search for "segunda" and
  // their rows are taller.
  const nameOf = (i: number) => `Cliente ${i}${i % 3 ? '' : ' com um nome que vai até a segunda linha'}`;
  const book = Array.from({ length: 600 }, (_, i) => client(`${i}`, nameOf(i)));
  await ask('POST', 'clients', book);
  await page.goto(`${app.url}/clientes`);
  await see(page, '600 cadastrados');
  const rows = page.getByRole('button', { name: /a cada \d+ dias$/ });
  // The same places get rows of other heights.
  await page.getByLabel('Buscar').fill('segunda');
  // A short name, gone once the search works. Without `exact` it would also match Cliente 10 and
  // others.
  await page.getByText('Cliente 1', { exact: true }).waitFor({ state: 'detached' });
  await page.waitForTimeout(1_500);
  const drawn = await rows.count();
  assert.ok(drawn < 80, `${drawn} rows`);

  // The wheel scrolls what lies under the mouse, so the mouse goes over the list first.
  await rows.first().hover();
  // Ends when 150 of the 200 rows are there at the same time, so scrolling has to add rows and
  // keep enough of the earlier ones.
  while ((await rows.count()) < 150) await page.mouse.wheel(0, 1_500);
});

/**
 * Everyone gets the same phone, so a test that searches by number has to type in another one.
 */
const client = (id: string, name: string) => ({
  id,
  name,
  phone: '(71) 99999-1234',
  updated_at: Date.now(),
});

/**
 * The id joins client and distance, so one client can't have two visits on the same day. A
 * negative distance gives a coming visit, whose status the caller replaces.
 */
const visit = (clientId: string, daysAgo: number) => ({
  id: `${clientId}-${daysAgo}`,
  client_id: clientId,
  date: day(daysAgo),
  time: '10:00',
  service: 'Corte',
  value: 50,
  status: 'Realizado',
  updated_at: Date.now(),
});

/** A day as the phone in São Paulo has it. */
const day = (daysAgo: number): string =>
  new Intl.DateTimeFormat('sv', { timeZone: 'America/Sao_Paulo' }).format(Date.now() - daysAgo * 86_400_000);
