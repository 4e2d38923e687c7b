/*
 * Runs two stories in a browser against a started app: clients taken over from a contact file, and
 * invitations to people after their first visit. Both share one app and one browser, opened before
 * the tests and closed after them, while each test has a page and a new account of its own.
 * Records are put in through the `ask` that newPerson returns; the rest is done and read on the
 * screen.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { chooseFile, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * Eleven digits, of which the last four count the people: person 7 has 71988880007.
 */
const numberOf = (person: number) => `7198888${String(person).padStart(4, '0')}`;
const client = (id: string, fields: object) => ({
  ...{ id, service: 'Corte', created_at: 1, updated_at: 1 },
  ...fields,
});

test('of 500 people in a contact file, those who are no clients yet become clients', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  // The first 20 people of the file under other names and with their numbers written differently:
  // person 7 is (71) 98888-0007 here and +55 71988880007 there. They have to be matched by number.
  const known = Array.from({ length: 20 }, (_, person) =>
    client(`c${person}`, { name: `Cliente ${person}`, phone: `(71) 98888-${numberOf(person).slice(7)}` }),
  );
  await ask('POST', 'clients', known);
  await page.goto(`${app.url}/contatos`);

  const people = Array.from({ length: 500 }, (_, person) => `Conceição ${person};+55 ${numberOf(person)}`);
  // As spreadsheet programs in Brazil save it.
  await open(page, 'lista.csv', Buffer.from(['Nome;Celular', ...people].join('\r\n'), 'latin1'));
  await see(page, '500 contatos · 480 novos');
  await press(page, 'Já são clientes (20)');
  await see(page, 'Conceição 19');
  await press(page, 'Novos (480)');
  await press(page, 'Mostrar mais 60 de 420 contatos');

  // Finds 49 and 490 to 499 without the accents: eleven people, who are then unticked. Of the 480
  // new ones 469 stay, which with the 20 known clients makes the 489 at the end.
  await page.getByLabel('Buscar contato').fill('conceicao 49');
  await page.getByRole('checkbox', { name: 'Desmarcar todos' }).click();
  await press(page, 'Importar 469 contatos');
  await see(page, '469 clientes importados de lista.csv. Já estão em Clientes.');
  await see(page, '500 contatos · 11 novos');

  await press(page, 'Escolher outra origem');
  await open(page, 'nada.txt', Buffer.from('Uma carta'));
  await see(page, 'Não encontrei contatos nesse arquivo. Use .vcf ou CSV com nome e telefone.');
  await page.goto(`${app.url}/clientes`);
  await see(page, '489 cadastrados');
});

test('a first visit is thanked for once, and the visit counts for who came back', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await ask('POST', 'clients', [
    client('ana', { name: 'Ana Lima', phone: '(71) 99999-1234' }),
    client('bia', { name: 'Bia Reis', phone: '' }),
  ]);
  // One invitation results, for ana: bia has no phone number and has been here twice. Her visits
  // lie 78 days apart, which does not count as coming back.
  await ask('POST', 'appointments', [visit('ana', 1), visit('bia', 80), visit('bia', 2)]);
  await page.goto(`${app.url}/convites`);
  await press(page, 'Para enviar (1)');
  // Waited for before the tap, since the request may be gone by the time the tap returns.
  const opened = page.context().waitForEvent('request', (request) => /whatsapp/.test(request.url()));
  await press(page, 'Enviar boas-vindas para Ana Lima');
  assert.match(
    new URL((await opened).url()).searchParams.get('text') ?? '',
    /^Oi Ana, obrigado pela visita!/,
  );
  await see(page, 'Nenhum convite agora');
  await press(page, 'Enviados (1)');
  await press(page, 'Desfazer convite de Ana Lima');
  await see(page, 'Nada enviado ainda');
  await press(page, 'Para enviar (1)');
  await press(page, 'Pular boas-vindas de Ana Lima');
  await press(page, 'Enviados (1)');
  await see(page, 'Pulado');

  await page.goto(`${app.url}/taxa-velmora`);
  await see(page, '3 atendimentos · 0 voltaram · 2 ainda no prazo');
  await press(page, 'Chamar quem não voltou');
  await see(page, 'Quem volta hoje?');
});

const open = (page: Page, name: string, buffer: Buffer) =>
  chooseFile(page, 'Importar arquivo de contatos (.vcf ou CSV)', { name, mimeType: 'text/plain', buffer });

function visit(clientId: string, daysAgo: number) {
  // The Swedish locale writes year, month and day with hyphens. The fixed time zone gives the same
  // day wherever the test runs.
  const date = new Date(Date.now() - daysAgo * 86_400_000).toLocaleDateString('sv', {
    timeZone: 'America/Sao_Paulo',
  });
  const done = { date, time: '10:00', service: 'Corte', value: 50, status: 'Realizado', payment: 'Pago' };
  return { id: `${clientId}${daysAgo}`, client_id: clientId, ...done, created_at: 1, updated_at: 1 };
}
