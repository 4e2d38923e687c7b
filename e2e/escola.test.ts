/*
 * Takes a new account through the first set-up and then twice through the same lesson, answering
 * its quiz wrongly the first time and rightly the second. Either answer must lead on to the next
 * lesson, but only the right one marks the lesson as finished. The app and the browser are shared
 * by the whole run, started before it and closed after it.
 */
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

test('a lesson is finished by a right answer, and whoever was wrong may go on all the same', async () => {
  const page = await phone(browser);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const read = async (answer: string, said: string) => {
    for (const next of ['Próximo', 'Próximo', 'Próximo', 'Ir ao quiz']) await press(next);
    await press(answer);
    await page.getByText(said).waitFor();
    await press('Concluir e seguir');
    await page.getByRole('heading', { name: 'CDI' }).waitFor();
    await page.getByText('card 1 de 4').waitFor();
    await page.getByRole('button', { name: 'Voltar', exact: true }).first().click();
  };
  await app.signUp(page);
  await press('Barbeiro');
  await press('Pular configuração inicial');
  await page.getByRole('button', { name: /^Marcar o 1º atendimento/ }).waitFor();
  await page.goto(`${app.url}/aprender`);

  await press(/^Selic.*1 min \+ quiz/);
  await read('A renda fixa rende menos', 'Quase.');
  // The row must still offer the lesson with its quiz after the wrong answer, or this press finds
  // nothing.
  await press(/^Selic.*1 min \+ quiz/);
  await read('Empréstimos ficam mais caros', 'Isso mesmo.');
  await page.getByRole('button', { name: /^Selic.*Concluída · quiz certo/ }).waitFor();
  await page.getByText('1 de 14 lições').waitFor();
});
