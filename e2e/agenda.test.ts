/*
 * Uses the professional's agenda by hand: books a visit on an empty time, takes it through its
 * steps, and checks which times a day still offers. `newBusiness` gives a page that already shows
 * the agenda, and `ask` for the backend; `saveFor` takes over once a tapped time has opened the
 * form.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson, type Ask } from './person';
import { button, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** The agenda of a new business with the usual hours. */
async function newBusiness(): Promise<{ page: Page; ask: Ask }> {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await page.goto(`${app.url}/agenda`);
  return { page, ask };
}

/** Ends a booking that has begun on the agenda, for a client who is new too. */
async function saveFor(page: Page, client: string) {
  await page.getByLabel('Buscar cliente').fill(client);
  await button(page, `Cadastrar "${client}" e escolher`).click();
  // "Trocar" shows that the new client is chosen; saving sooner could find the form without one.
  await button(page, 'Trocar').waitFor();
  await button(page, 'Salvar').click();
  await see(page, 'Enviar confirmação');
  // The link comes from the backend while the message is open.
  await page.waitForFunction(() => /\/c\/\S+$/.test(document.querySelector('textarea')?.value ?? ''));
  // Only the message is called off here; the visit is already saved.
  await button(page, 'Cancelar').click();
}

test('a visit is booked on the timeline, moves from step to step, and ends with the next one', async () => {
  const { page } = await newBusiness();
  // Tomorrow, so that 10:00 lies ahead at whatever hour the test runs.
  await button(page, 'Próximo dia').click();
  await page.getByTestId('slot-10:00').click();
  await saveFor(page, 'Ana Maria Lima');

  const block = page.getByTestId('bloco-10:00');
  await block.click();
  await page.getByTestId('painel-status-chegou').click();
  await see(page, 'Ana L.: Chegou.');
  await button(page, /^10:00, Ana Maria Lima, Atendimento, Chegou\./).waitFor();

  await button(page, 'Lista').click();
  // A pull with the mouse is no click, which would leave the agenda.
  const { x, y } = (await page.getByText('Ana Maria Lima').boundingBox())!;
  await page.mouse.move(x + 60, y + 5);
  await page.mouse.down();
  // Forty to the left is well past the 12 that `isSwipe` asks for.
  await page.mouse.move(x + 20, y + 5, { steps: 5 });
  await page.mouse.up();
  await button(page, /^Concluir: marcar como concluído/).click();
  await button(page, /^Marcar .+ às 10:00/).click();
  await see(page, 'VELMORA MARCADO');
  // The reload shows that the new status was kept, and it leads back to today, so the next day is
  // chosen again.
  await page.reload();
  await button(page, 'Próximo dia').click();
  await button(page, /^10:00, Ana Maria Lima, Atendimento, Concluído\./).waitFor();
});

test('a day offers its free times, and none on a day off', async () => {
  const { page, ask } = await newBusiness();
  await button(page, 'Semana').click();
  await button(page, 'Próxima semana').click();
  await button(page, /^seg/).click();
  await page.getByTestId('slot-10:00').click();
  // The agenda puts the day it shows into the address, which saves working out the date here.
  const monday = new URL(page.url()).searchParams.get('date');
  await saveFor(page, 'Bia Souza');

  await button(page, 'Lista').click();
  await see(page, /^Horários livres/);
  const times = await button(page, /^\d\d:\d\d$/).allTextContents();
  // The visit takes out 10:00 and 10:30, and nothing is offered from 12:00 to 13:00. 09:30 stays,
  // as its own half hour is free.
  assert.deepEqual(times, ['09:00', '09:30', '11:00', '11:30', '13:00', '13:30', '14:00', '14:30']);
  await button(page, '09:30').click();
  assert.equal(await page.getByLabel('Hora').inputValue(), '09:30');
  await button(page, 'Cancelar').click();

  const holidays = [{ id: '1', start: monday, end: monday, label: 'Férias' }];
  // Goes straight to the backend, past the page, which has to take up the days off without a
  // reload.
  await ask('PATCH', 'profiles?onboarded=is.true', { time_off: holidays, updated_at: Date.now() });
  await see(page, 'Dia bloqueado: Férias');
  assert.equal(await button(page, /^\d\d:\d\d$/).count(), 0);
});
