/*
 * Holds the app's navigation to its word: the menu, the areas, the browser's back and forward
 * buttons, reloads, failing screens and the end of a session. Each test signs up anew, mostly as a
 * barber past the first set-up, so that history and settings start out the same. Many checks lie
 * in what comes next: a press or an address that is waited for fails if the step before it led
 * elsewhere. The order of visits matters, since it builds the history that the tests walk back
 * through.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * A name given as text matches any button that contains it, whatever the case; a pattern is used
 * where the beginning matters.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

/** A barber who has skipped the rest of the first set-up. */
async function barber(): Promise<Page> {
  const page = await phone(browser);
  await app.signUp(page);
  await press(page, 'Barbeiro');
  await press(page, 'Pular configuração inicial');
  await page.getByRole('button', { name: /^Marcar o 1º atendimento/ }).waitFor();
  return page;
}

test('the menu starts with the trade, unfolds the rest and stays as it was chosen', async () => {
  const page = await barber();
  await page.goto(`${app.url}/mais`);
  await page.getByRole('heading', { name: 'Para sua barbearia' }).waitFor();
  // count() looks once, without waiting, so the heading above has to be there first.
  assert.equal(await page.getByText('Automações').count(), 0);

  await press(page, /^Ver todas as funções/);
  await press(page, /^Sempre mostrar tudo no Mais/);
  await page.getByText('Automações').waitFor();
  // Opened anew, the menu must still be unfolded.
  await page.reload();
  await press(page, /^Acessibilidade/);
  await page.waitForURL('**/ajustes/acessibilidade');
});

test('the area that was chosen stays, also when a tab of every area is opened anew', async () => {
  const page = await barber();
  await page.goto(app.url);
  await press(page, 'Serviços. Trocar de área');
  await press(page, 'Pessoal');
  await page.getByRole('tab', { name: 'Mais' }).click();
  await page.reload();
  // This tab belongs to the personal area, and so shows that the choice outlived the reload.
  await page.getByRole('tab', { name: 'Extrato' }).waitFor();
  // The bare address names no area, so it has to lead to the one chosen last.
  await page.goto(app.url);
  await page.waitForURL('**/pessoal');
});

test("the browser's back button leads back to the tab, time after time, and forward keeps the way back", async () => {
  const page = await barber();
  await page.goto(`${app.url}/agenda`);
  const opened = { Mais: /^Acessibilidade/, Agenda: /^Agendar$/ };
  // Twice around, since a way back that works once may still leave an entry behind that spoils the
  // next. Going back has to land on the tab, or its button isn't there to press in a later round.
  for (const tab of ['Mais', 'Agenda', 'Mais', 'Agenda'] as const) {
    await page.getByRole('tab', { name: tab }).click();
    await press(page, opened[tab]);
    await page.getByRole('button', { name: 'Voltar' }).waitFor();
    await page.goBack();
  }
  // Forward opens the last screen again. Its own "Voltar" must still know the tab it came from.
  await page.goForward();
  await press(page, 'Voltar');
  await page.waitForURL('**/agenda');
  await press(page, opened.Agenda);
});

test("the browser's back button closes what is open, once, and leaves nothing behind", async () => {
  const page = await barber();
  const sheet = page.getByRole('button', { name: 'Escolher quais áreas usar' });
  // An open sheet has an entry of its own in the history, marked by "held". The mark may come or
  // go a little later than the sheet, so it is waited for.
  const isHeld = (held: boolean) =>
    page.waitForFunction((is) => (window.history.state?.held !== undefined) === is, held);
  const open = async () => {
    await press(page, 'Serviços. Trocar de área');
    await sheet.waitFor();
    await isHeld(true);
  };
  // Puts the menu right below home in the history; the last step back of this test has to reach
  // it.
  await page.goto(`${app.url}/mais`);
  await page.goto(app.url);
  await open();
  await page.goBack();
  await sheet.waitFor({ state: 'detached' });

  await open();
  // Leaves through a button of the sheet itself. One step back must then lead home, where the
  // sheet can be opened again.
  await sheet.click();
  await page.waitForURL('**/ajustes/aparencia');
  await page.goBack();
  await open();
  await page.keyboard.press('Escape');
  await isHeld(false);
  await open();
  // The reload closes the sheet but keeps the history, so the mark has to be cleared on loading.
  await page.reload();
  await isHeld(false);
  // One step is enough only if none of the sheets left an entry behind.
  await page.goBack();
  await page.waitForURL('**/mais');
});

test('whoever searches on a phone sees what is found: the keyboard leaves room for nothing else', async () => {
  const page = await barber();
  await page.goto(`${app.url}/produtos`);
  // Exact, as longer labels that contain the word would match too.
  const search = page.getByLabel('Buscar', { exact: true });
  await search.click();
  // Stands in for the keyboard of a phone, which takes away height while a field has the focus.
  await page.setViewportSize({ width: 360, height: 400 });
  await page.getByRole('tab', { name: 'Mais' }).waitFor({ state: 'hidden' });
  // The field has to move to the top, to leave the remaining 400 pixels to what is found.
  await page.waitForFunction(() => document.activeElement!.getBoundingClientRect().bottom < 100);
  // The height stays at 400: leaving the field is enough to bring the tabs back.
  await search.blur();
  await page.getByRole('tab', { name: 'Mais' }).waitFor();
});

test('the way back over a reload leaves the account open', async () => {
  const page = await barber();
  await page.goto(`${app.url}/mais`);
  await press(page, /^Acessibilidade/);
  await page.waitForURL('**/ajustes/acessibilidade');
  await page.reload();
  await page.getByText('Extra grande').waitFor();

  await page.evaluate(() => {
    // A loading text may flash by too quickly to be caught from outside. The observer sees each
    // change of the page and leaves its mark in the title, which is read at the end.
    const watched = new MutationObserver(() => {
      if (/Carregando sua|Abrindo o/.test(document.body.innerText)) document.title = 'opened again';
    });
    watched.observe(document.body, { childList: true, subtree: true });
  });
  await page.goBack();
  await page.getByRole('tab', { name: 'Mais' }).waitFor();
  await page.goForward();
  await page.getByText('Extra grande').waitFor();
  assert.notEqual(await page.title(), 'opened again');
});

test('a screen that fails says so, and the way back of a shop keeper leads to the shop', async () => {
  const page = await phone(browser);
  await app.signUp(page);
  await press(page, 'Loja / comércio');
  await press(page, 'Pular configuração inicial');
  await page.waitForURL('**/primeiro-passo');
  await page.goto(`${app.url}/ajustes/aparencia`);
  await press(page, 'Pessoal'); // no longer in use
  // The address makes the screen fail on purpose.
  await page.goto(`${app.url}/ajuda?erro=teste`);
  await page.getByText('Detalhe técnico: Teste da tela de erro').waitFor();
  await press(page, 'Voltar ao início');
  await page.getByRole('tab', { name: 'Vender' }).waitFor();
});

test('usage reaches the backend without a session in it, and "Sair" ends it', async () => {
  const page = await barber();
  // Both are set up before either is awaited, so that the answer can't slip by while the request
  // is being read.
  const sent = page.waitForRequest((request) => request.url().includes('/app_events'));
  const taken = page.waitForResponse((answer) => answer.url().includes('/app_events'));
  const events = (await sent).postDataJSON() as { kind: string; name: string }[];
  assert.equal((await taken).status(), 201);
  const names = events.map(({ kind, name }) => `${kind} ${name}`);
  // What lies between may vary, so only the first two events and the last are fixed.
  assert.deepEqual([...names.slice(0, 2), names.at(-1)], ['open app', 'login otp', 'screen primeiro-passo']);
  // A JSON Web Token begins with eyJ, so one would be noticed anywhere in the events.
  assert.doesNotMatch(JSON.stringify(events), /eyJ|token/);

  await page.goto(`${app.url}/mais`);
  await press(page, 'Sair');
  await page.waitForURL('**/login');
});

test('a suspended account is signed out, and nothing of the app stays in reach', async () => {
  const page = await barber();
  // Answers in place of the backend, and is set before the reload so that the check made on
  // loading already gets it.
  await page.route('**/rpc/am_i_blocked', (route) => route.fulfill({ json: true }));
  await page.reload();
  await page.getByRole('heading', { name: 'Conta suspensa' }).waitFor();
  // Escape closes other sheets, but must not uncover the app behind this one.
  await page.keyboard.press('Escape');
  await page.waitForURL('**/login');
  assert.equal(await page.getByRole('heading', { name: 'Conta suspensa' }).isVisible(), true);
});
