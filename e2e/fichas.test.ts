/*
 * Plays out what happens between a professional and the clients who open a link sent by WhatsApp:
 * a health form that gets signed, and a booking made on a friend's recommendation. Each person has
 * a phone of their own in the same browser, and the link is read out of the message the app
 * prepares, so nothing is really sent. The professional's page mostly stays open meanwhile,
 * because what clients do has to show up there by itself.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { isoToBr, today } from '../lib/format/dates';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { fillBusiness } from './business';
import { newPerson } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

const ANA = { id: 'ana', name: 'Ana Lima', phone: '(71) 99999-1234' };

/** What the next press of a button would open in WhatsApp: the link in the text that is ready there. */
async function linkSent(page: Page, name: string | RegExp): Promise<string> {
  // The wait for the window starts before the press that opens it, or the window could be missed.
  const chat = page.waitForEvent('popup');
  await press(page, name);
  const popup = await chat;
  // The address is taken from the request that failed, as WhatsApp itself is not reached. If no
  // failure is seen in time, the address of the window has to do.
  const asked = await popup.waitForEvent('requestfailed').catch(() => null);
  const text = new URL(asked?.url() ?? popup.url()).searchParams.get('text') ?? '';
  await popup.close();
  // A message without a link makes this throw, which ends the test here and not later on an empty
  // address.
  return /http\S+/.exec(text)![0];
}

/** A finger on the signature pad. */
async function sign(page: Page): Promise<void> {
  const pad = page.getByLabel('Área de assinatura. Assine com o dedo.');
  // Scrolling comes before measuring, since the touches are given in coordinates of the visible
  // part of the page.
  await pad.scrollIntoViewIfNeeded();
  const { x, y } = (await pad.boundingBox())!;
  // Playwright's own touchscreen can only tap, so the stroke is sent through the DevTools
  // protocol, which ties this helper to Chromium.
  const finger = await page.context().newCDPSession(page);
  // With no position the list of touch points is empty, as the protocol demands for the end of a
  // touch.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', at: number[] = []) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: at.map((moved) => ({ x: x + 40 + moved, y: y + 60 + (moved % 20) })),
    });
  await touch('touchStart', [0]);
  // Nineteen small moves to the right, from 5 to 95, while the height goes through 0, 5, 10 and 15
  // over and over. That gives a zigzag and not a single dot.
  for (let moved = 5; moved < 100; moved += 5) await touch('touchMove', [moved]);
  await touch('touchEnd');
}

test('a form is signed while the professional, cut off, writes a note: both are there', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await ask('POST', 'clients', { ...ANA, updated_at: Date.now() });
  await page.goto(`${app.url}/cliente/ficha/ana`);
  const link = await linkSent(page, 'Enviar link da ficha pelo WhatsApp');
  const client = await phone(browser);
  await client.goto(link);
  await client.getByLabel('Tem alguma alergia? Qual?').fill('Látex');
  await press(client, 'Não');

  await page.goto(`${app.url}/cliente/ana`);
  await see(page, 'Ainda não preenchida');
  // From here on the professional's changes stay on the phone, while the client's form goes to the
  // backend. Both concern the same client, so the phone coming back must not overwrite one with
  // the other.
  await page.context().setOffline(true);
  await press(page, 'Editar');
  await page.getByLabel('Observações').fill('Prefere de manhã');
  await press(page, 'Salvar');
  await see(page, 'Prefere de manhã');
  await press(client, 'Enviar ficha assinada');
  // Sending without a signature is refused, and the answers typed so far must survive that for the
  // second try.
  await see(client, 'Assine no quadro antes de enviar.');
  await sign(client);
  await press(client, 'Enviar ficha assinada');
  await see(client, 'Ficha enviada!');

  await page.context().setOffline(false);
  // The page was never reloaded: the form arrives once the connection is back, and the note
  // written offline has to be there still.
  await see(page, 'Ana Lima assinou a ficha de anamnese.');
  await see(page, `Assinada em ${isoToBr(today())}`);
  await see(page, 'Prefere de manhã');
  await press(page, /^Ficha de anamnese/);
  await page.getByRole('img', { name: 'Assinatura', exact: true }).waitFor();
  // The answer is compared as well, since a signature alone would not show that the form came over
  // whole.
  assert.equal(await page.getByLabel('Tem alguma alergia? Qual?').inputValue(), 'Látex');
});

test('where no window opens, WhatsApp takes the place of the app once nothing typed is lost by it', async () => {
  const page = await phone(browser);
  // Safari opens none after a wait for the network.
  await page.addInitScript('window.open = () => null');
  const ask = await newPerson(app, page);
  await ask('POST', 'clients', { ...ANA, updated_at: Date.now() });
  await page.goto(`${app.url}/cliente/ficha/ana`);
  const answer = page.getByLabel('Tem alguma alergia? Qual?');
  await answer.fill('Látex');
  const send = () => press(page, 'Enviar link da ficha pelo WhatsApp');
  const question = page.waitForEvent('dialog');
  // The question holds up the page until it is answered, so press and answer have to run together;
  // waiting for the press first could hang.
  await Promise.all([send(), question.then((asked) => asked.dismiss())]);
  assert.equal(await answer.inputValue(), 'Látex');

  // The same press again, now accepted: the page may leave, and the request has to carry Ana's
  // name to WhatsApp.
  page.once('dialog', (asked) => asked.accept());
  await Promise.all([page.waitForRequest(/whatsapp\.com.+Ana/), send()]);
});

test('a friend books by the link of a client and comes: one coupon, also on a second phone', async () => {
  const [page, friend, second] = [await phone(browser), await phone(browser), await phone(browser)];
  const email = newEmail();
  const ask = await newPerson(app, page, email);
  await ask('POST', 'clients', { ...ANA, updated_at: Date.now() });
  // The two amounts differ, 10 for the friend and 15 for the client who sent the link.
  await fillBusiness(app, page, ask, { referral: { enabled: true, friend_amount: 10, reward_amount: 15 } });
  await page.goto(`${app.url}/cliente/ana`);
  await friend.goto(await linkSent(page, 'Enviar link de indicação'));
  await friend.getByRole('radio', { name: /^Corte/ }).click();
  // The second day on offer is later than today, so 10:00 cannot have passed already, whatever
  // time the test runs.
  await button(friend, /^(dom|seg|ter|qua|qui|sex|sáb) \d+ \w+$/)
    .nth(1)
    .click();
  await button(friend, '10:00').click();
  await friend.getByLabel('Nome').fill('Bia Souza');
  await friend.getByLabel('WhatsApp').fill('71988887777');
  // The new code may still be on its way to the backend.
  while ((await ask('GET', 'clients?referral_code=not.is.null')).length === 0) await page.waitForTimeout(200);
  await press(friend, 'Enviar pedido');
  await see(friend, 'Pedido enviado!');
  await see(page, 'Indicou 1 pessoa: Bia.');

  // Marks the booking as done from outside the phone. The stamp lies a second ahead, so that it is
  // newer than what was written for the booking just before.
  await ask('PATCH', 'appointments?source=eq.online', { status: 'Realizado', updated_at: Date.now() + 1000 });
  await see(page, /^Ana ganhou o cupom INDICA\w{4} pela indicação de Bia\.$/);
  const reward = /^Prêmio: cupom INDICA\w{4}$/;
  await see(page, reward);
  // After the reload the reward has to come from what was stored, not from what the open page
  // remembered.
  await page.reload();
  await see(page, reward);
  await app.signUp(second, email);
  await second.goto(`${app.url}/cliente/ana`);
  await see(second, reward);
  // Both phones get to see the finished visit, and each could hand out a reward for it. One coupon
  // on both shows that it was granted a single time.
  for (const device of [page, second]) {
    await device.goto(`${app.url}/ajustes/fidelidade`);
    await see(device, 'Cupons (1)');
  }
});
