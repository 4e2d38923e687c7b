/*
 * Plays a class with a single place through to its waiting list, with the professional and each
 * client in a phone of their own. The professional publishes the class, one client takes the
 * place, and cancellations then move whoever waits into it. The steps build on each other: each
 * label expected on the public page depends on the bookings made before it.
 */
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { openBusiness } from './business';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Books the first class that the link shows, as it reads there. */
async function book(slug: string, name: string, label: RegExp): Promise<Page> {
  // Returns the page with the form filled but not sent, because the last button differs between a
  // free place and the waiting list.
  const page = await phone(browser);
  await page.goto(`${app.url}/aulas/${slug}`);
  await button(page, label).first().click();
  await page.getByLabel('Seu nome').fill(name);
  // Skipping "0." takes four random digits, so 0.48213 gives 71999994821, and clients are unlikely
  // to share a number.
  await page.getByLabel('Telefone com DDD').fill(`7199999${String(Math.random()).slice(2, 6)}`);
  return page;
}

test('the only place of a class goes on to the client who waits for it', async () => {
  const professional = await phone(browser);
  const slug = await openBusiness(app, professional);
  await professional.goto(`${app.url}/turmas`);
  await press(professional, 'Criar turma');
  await professional.getByLabel('Nome').fill('Yoga');
  // With all seven days at 23:59, the test does not depend on the weekday it runs on.
  for (const day of ['Dom', 'Seg', 'Ter', 'Qua', 'Qui', 'Sex', 'Sáb']) await press(professional, day);
  await professional.getByLabel('Horário').fill('2359');
  await professional.getByLabel('Vagas').fill('1');
  await button(professional, 'Criar turma').last().click();
  await see(professional, 'Turma criada.');
  // Listening starts before the press, or a quick answer could be missed.
  const opened = professional.waitForResponse(
    (answer) => answer.url().includes('/class_groups') && answer.request().method() === 'POST',
  );
  await press(professional, 'Agenda online');
  await see(professional, 'Agenda online ativada. Compartilhe o link.');
  await opened;

  const ana = await book(slug, 'Ana Souza', /^Yoga · .* 23:59 · 1 vaga\(s\)$/);
  await press(ana, 'Reservar vaga');
  await see(ana, 'Vaga confirmada, Ana!');
  const bia = await book(slug, 'Bia Lima', /^Yoga · .* 23:59 · lotada, 0 na espera$/);
  await press(bia, 'Entrar na lista de espera');
  await see(bia, 'Você está na espera, Bia');
  await see(bia, '1º');

  await press(ana, 'Cancelar reserva');
  await see(ana, 'Reserva cancelada');
  // Bia's page is not reloaded, so the promotion has to reach it by itself.
  await bia.getByText('Vaga confirmada, Bia!').waitFor();

  const caio = await book(slug, 'Caio', /lotada, 0 na espera$/);
  await press(caio, 'Entrar na lista de espera');
  await professional.reload();
  await press(professional, 'Abrir: Yoga');
  await see(professional, '⏳ Caio (espera)');
  await press(professional, 'Cancelar a reserva de Bia Lima');
  await see(professional, 'Caio saiu da espera e foi confirmado.');
});
