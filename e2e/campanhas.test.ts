/*
 * Drives a browser against a started app to show that two e-mail campaigns written offline reach a
 * client in both groups just once. Four clients with old visits go straight to the backend, and
 * one of them unsubscribes on a second phone. The owner's phone then queues both campaigns while
 * its context is offline. Once the network is back and the queue has emptied, the app's local
 * mailbox is counted per address.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser } from 'playwright-core';

import { addDays, today } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { newPerson } from './person';
import { press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** Who has had what, long ago. */
const SERVICES = { Ana: ['Luzes'], Bia: ['Luzes', 'Corte'], Caio: ['Corte'], Dora: ['Corte'] };

test('a campaign for two groups, written without a network, reaches each reader once', async () => {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  const updated_at = Date.now();
  for (const [name, services] of Object.entries(SERVICES)) {
    const email = `${name.toLowerCase()}@campanha.com`;
    await ask('POST', 'clients', { id: name, name, email, phone: '(71) 99999-1234', updated_at });
    for (const service of services) {
      const visit = { date: addDays(today(), -70), time: '09:00', value: 80, status: 'Realizado' };
      await ask('POST', 'appointments', {
        id: name + service,
        client_id: name,
        service,
        ...visit,
        updated_at,
      });
    }
  }
  // A campaign without a public address would ask for the name of the business.
  const hasAddress = page.waitForResponse(
    async (answer) => answer.url().includes('/profiles') && /"booking_slug":"/.test(await answer.text()),
  );
  // Gives the slug of the unsubscribe address. The wait above is set up before this call because
  // `waitForResponse` sees just the answers that come after it.
  const slug = await ask<string>('POST', 'rpc/ensure_booking_slug', {});
  const reader = await phone(browser);
  await reader.goto(`${app.url}/descadastrar/${slug}?e=dora%40campanha.com`);
  await press(reader, 'Descadastrar');
  await see(reader, 'Pronto! Você não vai mais receber e-mails de campanha deste profissional.');

  await page.goto(`${app.url}/campanhas`);
  await hasAddress;
  // Four clients have an address and Dora has opted out, which leaves 3.
  await see(
    page,
    '3 com e-mail · 1 descadastrado(s), fora do envio. Todo e-mail leva o link de descadastro.',
  );
  await see(page, /^Envio automático hoje: até 100 e-mail\(s\)/);

  await page.context().setOffline(true);
  await press(page, 'Luzes');
  await press(page, 'Enviar 2 agora');
  await see(page, 'Sem internet: a campanha ficou na fila e será enviada quando a conexão voltar.');
  // The second tap turns Luzes off, so this campaign is for Corte alone: Bia and Caio, without
  // Dora. With Ana and Bia from the first, that makes 3 different clients in one queue entry.
  await press(page, 'Luzes');
  await press(page, 'Corte');
  await press(page, 'Enviar 2 agora');
  await press(page, 'Ver fila');
  await see(page, /^1 campanha de e-mail na fila\./);
  await see(page, '3 cliente(s) · sai sozinha quando a internet voltar');

  await page.context().setOffline(false);
  // The mailbox is read once per name, without retries, so the queue has to be empty first.
  await page.getByText(/^1 campanha de e-mail na fila/).waitFor({ state: 'detached' });
  for (const [name, mails] of Object.entries({ ana: 1, bia: 1, caio: 1, dora: 0 })) {
    const answer = await fetch(`${app.url}/_local/mail?format=json&to=${name}@campanha.com`);
    assert.equal(((await answer.json()) as unknown[]).length, mails, name);
  }
});
