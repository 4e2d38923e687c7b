/*
 * Covers days off, reminders and the announcements for tomorrow on one phone with one new account.
 * Each part changes something and then repeats the step or loads the page again, to show that the
 * change was stored and isn't made twice. The appointment made near the end is what the last two
 * pages have to show.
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

test('holidays are blocked once, a sentence becomes a reminder, and tomorrow is announced one by one', async () => {
  const page = await phone(browser);
  await newPerson(app, page);
  await page.goto(`${app.url}/ajustes/folgas`);
  await press(page, 'Adicionar feriados nacionais');
  // How many there are depends on the day of the run, so any number but zero will do.
  await see(page, /^[1-9]\d* feriados nacionais adicionados\.$/);
  await press(page, 'Adicionar feriados nacionais');
  await see(page, '0 feriados nacionais adicionados.');

  await page.goto(`${app.url}/lembretes`);
  // Day and hour are taken out of the sentence and "Reunião" stays as its title. The month depends
  // on today, which is why the pattern leaves it open.
  await page.getByLabel('O que lembrar').fill('Reunião dia 12 às 15h');
  await press(page, 'Criar lembrete');
  await see(page, /^Lembrete criado: Reunião · 12\/\d\d às 15:00$/);
  await page.reload();
  await see(page, 'Próximos (1)');

  await page.goto(`${app.url}/agendamento/novo`);
  await page.getByLabel('Buscar cliente').fill('Ana Lima');
  await page.getByLabel('WhatsApp da cliente (opcional)').fill('71999991234');
  await press(page, 'Cadastrar "Ana Lima" e escolher');
  // This button shows that the new client has been chosen; the day is picked only then.
  await button(page, 'Trocar').waitFor();
  await press(page, 'Amanhã');
  await press(page, 'Salvar');
  await see(page, 'Enviar confirmação');
  await page.goto(`${app.url}/lembretes-amanha`);
  await see(page, '0 de 1 enviado');
  // Skipping counts as announced: 0 of 1 becomes 1 of 1, also after the reload.
  await press(page, 'Pular (já avisei)');
  await see(page, 'Todos avisados');
  await page.reload();
  await see(page, '1 de 1 enviado');

  await page.goto(`${app.url}/notificacoes`);
  await see(page, /^amanhã .+ · Ana Lima$/);
});
