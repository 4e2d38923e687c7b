/*
 * Changes a business's online agenda in the browser and checks what clients then get, through the
 * procedures their phones call. `publish` switches the public page on and gives the function that
 * asks the backend; `reaches` repeats a question until the answer is right, because changes arrive
 * with a delay. The tests share one app and browser, but each signs up its own business.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';

import type { Browser, Page } from 'playwright-core';

import { addDays, today, weekStart } from '../lib/format/dates';

import { openBrowser, phone, startApp, type App } from './app';
import { button, chooseFile, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * At least eight days ahead on whatever day the test runs, so none of its hours has gone by.
 */
const MONDAY = addDays(weekStart(today()), 14);

/** A new business with one service, on the settings of its online agenda. */
async function newBusiness(): Promise<Page> {
  const page = await phone(browser);
  await app.signUp(page);
  await button(page, /^Pular/).click();
  await page.goto(`${app.url}/ajustes/servicos`);
  await button(page, 'Adicionar serviço').click();
  await page.getByLabel('Nome do serviço').fill('Corte');
  await page.getByLabel('Preço padrão (R$)').fill('100');
  await button(page, 'Salvar serviço').click();
  await page.goto(`${app.url}/ajustes/agenda-online`);
  return page;
}

/** Opens the public page. Gives what asks the backend the way a client's phone does. */
async function publish(page: Page) {
  await page.getByRole('switch', { name: 'Receber agendamentos pelo link' }).click();
  await page.getByLabel('Seu nome ou o do seu negócio').fill('Studio Ana');
  await button(page, 'Continuar').click();
  // Both tests publish under the same name, so the slug is taken from the link itself, which may
  // go on after "studio-ana".
  const link = await page.getByText(/\/agendar\/studio-ana/).textContent();
  const apikey = await page.evaluate(() => window.velmora!.key);
  return async (procedure: string, args: object = {}): Promise<unknown> => {
    const answer = await fetch(`${app.url}/rest/v1/rpc/${procedure}`, {
      method: 'POST',
      headers: { apikey, 'content-type': 'application/json' },
      body: JSON.stringify({ p_slug: link!.split('/').at(-1), ...args }),
    });
    return answer.json();
  };
}

/** What the professional changes reaches the clients a moment later. */
async function reaches(ask: () => Promise<unknown>, expected: unknown) {
  // Fifty tries with 200 ms between them give a change about ten seconds to arrive.
  for (let tries = 0; tries < 50; tries++) {
    const answer = await ask();
    // Compared as text, so keys in another order don't match here, though the last check would
    // accept them.
    if (JSON.stringify(answer) === JSON.stringify(expected)) return;
    await setTimeout(200);
  }
  // Asks once more, so that a failure shows how the answer differs.
  assert.deepEqual(await ask(), expected);
}

test('the link opens with usable hours only, and another calendar takes its times out', async () => {
  const page = await newBusiness();
  // An unfinished time. The times expected below still begin at 09:00, so it must not reach the
  // clients.
  await page.getByLabel('Início').first().fill('10');
  const ask = await publish(page);
  // Until the page is public there may be no agenda and no list of times. Such an answer is passed
  // on as it is, and `reaches` asks again.
  const morning = async () => {
    const agenda = (await ask('get_public_agenda')) as { services: { id: string }[] } | null;
    const p_service = agenda?.services[0]?.id;
    const times = await ask('get_public_slots', { p_service, p_date: MONDAY, p_member: null });
    return Array.isArray(times) ? times.filter((time) => time < '12:00') : times;
  };
  const whole = ['09:00', '09:30', '10:00', '10:30', '11:00'];
  await reaches(morning, whole);

  const start = MONDAY.replaceAll('-', '');
  // iCalendar writes dates without dashes and ends its lines with CRLF. The event lasts from 10:00
  // to 11:00.
  const event = `BEGIN:VEVENT\r\nDTSTART:${start}T100000\r\nDURATION:PT1H\r\nEND:VEVENT`;
  const upload = (text: string) => {
    const file = { name: 'a.ics', mimeType: 'text/calendar', buffer: Buffer.from(text) };
    return chooseFile(page, 'Enviar arquivo .ics', file);
  };
  await upload(`BEGIN:VCALENDAR\r\n${event}\r\nEND:VCALENDAR`);
  await see(page, '1 compromisso importado. Esses horários não aparecem na agenda online.');
  // 10:00 and 10:30 fall into the event, and a visit of an hour begun at 09:30 would run into it.
  // One at 09:00 ends just in time.
  await reaches(morning, ['09:00', '11:00']);
  await upload('não é um calendário');
  await see(page, 'Não deu certo: o arquivo não é um calendário .ics');
  // A file that can't be read must leave the calendar imported before in force.
  await reaches(morning, ['09:00', '11:00']);
  await button(page, 'Desconectar').click();
  await see(page, 'Agenda externa removida.');
  await reaches(morning, whole);
});

test('the rules open again as they were typed, and a coupon is good for clients at once', async () => {
  const page = await newBusiness();
  const save = () => button(page, 'Salvar').click();
  await button(page, 'Valor fixo (R$)').click();
  await page.getByLabel('Taxa (R$)').fill('30.00');
  await button(page, 'Sinal em % do valor').click();
  await page.getByLabel('Sinal (%)').fill('150');
  await save();
  await see(page, 'O sinal em % vai até 100%.');
  // The refusal also has to put the cursor into the field that caused it.
  assert.equal(await page.evaluate(() => document.activeElement?.ariaLabel), 'Sinal (%)');
  // Without a deposit the 150 no longer stands in the way, and the fee typed as 30.00 is saved and
  // comes back as 30.
  await button(page, 'Sem sinal').click();
  await save();
  await see(page, 'Configurações da agenda salvas.');
  await page.reload();
  assert.equal(await page.getByLabel('Taxa (R$)').inputValue(), '30');

  const ask = await publish(page);
  await page.goto(`${app.url}/ajustes/fidelidade`);
  await page.getByLabel('Código').fill('volta-20');
  await button(page, 'R$').click();
  await page.getByLabel('Desconto (R$)').fill('20');
  await button(page, 'Criar cupom').click();
  await see(page, 'R$ 20,00 de desconto');
  const check = async () => {
    const agenda = (await ask('get_public_agenda')) as { services: { id: string }[] } | null;
    // Typed as volta-20, asked for as volta20 and listed as VOLTA20: hyphen and case make no
    // difference.
    return ask('check_coupon', { p_service: agenda?.services[0]?.id, p_code: 'volta20' });
  };
  // The service costs 100, and 100 − 20 = 80.
  await reaches(check, { ok: true, price: 80, discount: 20 });
  await button(page, 'Remover cupom VOLTA20').click();
  await reaches(check, { ok: false });
  await button(page, 'Desfazer').click();
  await see(page, 'Cupons (1)');
});
