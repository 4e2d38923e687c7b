/*
 * Plays clients on the public booking page while the professional's phone is open beside them, and
 * checks that both sides agree. `openBusiness` gives the slug of a business ready to be booked,
 * and `client` fills in a request but leaves sending it to the test. So a test can let two clients
 * race, lose an answer on its way or cut the network at the right moment.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page, Route } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { openBusiness } from './business';
import { button, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/**
 * The button of a day, such as "seg 5 jan".
 */
const DAY = /^(dom|seg|ter|qua|qui|sex|sáb) \d+ \w+$/;

/** Opens the page again until it has the text: the professional's phone may still be sending. */
async function seeAnew(page: Page, text: string) {
  for (let tries = 0; tries < 10; tries++) {
    await page.reload();
    // `count` doesn't wait, so the greeting has to be there first, or a page still loading would
    // pass for one without the text.
    await page.getByText(/^OLÁ/).waitFor();
    if (await page.getByText(text, { exact: true }).count()) return;
    await page.waitForTimeout(500);
  }
  assert.fail(`The page never had "${text}"`);
}

/** A client's phone with everything filled in for tomorrow at a time, ready to be sent. */
async function client(slug: string, name: string, time: string): Promise<Page> {
  const page = await phone(browser);
  await page.goto(`${app.url}/agendar/${slug}`);
  await page.getByRole('radio', { name: 'Corte, 1h, R$ 100,00' }).click();
  // The second day on offer, as 10:00 may have gone by on the first.
  await button(page, DAY).nth(1).click();
  await button(page, time).click();
  await page.getByLabel('Nome').fill(name);
  // Eleven digits, the last four by chance, so that two clients hardly ever share a number.
  await page.getByLabel('WhatsApp').fill(`7199999${String(Math.random()).slice(2, 6)}`);
  return page;
}

test('of two clients who want the same time one gets it, and the professional sees one request', async () => {
  const professional = await phone(browser);
  const slug = await openBusiness(app, professional);
  // Both forms are complete before either is sent, so the two requests leave almost together.
  const clients = await Promise.all([client(slug, 'Bia', '10:00'), client(slug, 'Caio', '10:00')]);
  await Promise.all(clients.map((page) => button(page, 'Enviar pedido').click()));
  const taken = 'Esse horário acabou de ser ocupado. Escolha outro.';
  const ends = await Promise.all(
    clients.map(async (page) => {
      // Either ending will do here. The count that follows is 0 for who got the time and 1 for who
      // didn't.
      await page.getByText(/^Pedido enviado!$|^Esse horário acabou/).waitFor();
      return page.getByText(taken).count();
    }),
  );
  // Sorted, because either client may win.
  assert.deepEqual(ends.sort(), [0, 1]);
  await see(professional, 'Pedidos da agenda online (1)');

  // The one who came too late goes on with another time, and sends without typing name and number
  // again.
  const late = clients[(await clients[0]!.getByText(taken).count()) ? 0 : 1]!;
  await button(late, '11:00').click();
  assert.equal(await button(late, '10:00').count(), 0);
  await button(late, 'Enviar pedido').click();
  await see(late, 'Pedido enviado!');
  await see(professional, 'Pedidos da agenda online (2)');
});

test('a coupon lowers the deposit, and the page follows its way to the professional', async () => {
  const professional = await phone(browser);
  // The service costs R$ 100, so the deposit is 30% of it, R$ 30. The coupon brings the price to
  // R$ 80 and the deposit to R$ 24, which leaves R$ 56 to pay.
  const slug = await openBusiness(app, professional, {
    coupons: [{ code: 'VOLTA20', kind: 'value', amount: 20 }],
    deposit_type: 'percent',
    deposit_value: 30,
    cancel_hours: 48,
    pix_key: 'ana@example.com',
    pix_name: 'Ana',
    pix_city: 'Salvador',
  });
  const page = await client(slug, 'Duda', '10:00');
  await see(page, 'Sinal de R$ 30,00 por Pix');
  await page.getByLabel('Cupom de desconto (opcional)').fill('volta20');
  await button(page, 'Aplicar').click();
  await see(page, 'Cupom aplicado: − R$ 20,00 · você paga R$ 80,00');
  await see(page, 'Sinal de R$ 24,00 por Pix');
  await button(page, 'Agendar e pagar o sinal').click();
  await button(page, 'Pagar sinal de R$ 24,00 por Pix').click();
  await page.getByRole('img', { name: 'QR Code Pix' }).waitFor();
  // The visit is tomorrow at 10:00, at most 34 hours away, so the 48 hours for cancelling by link
  // are already over.
  await see(page, /^Cancelamento pelo link só até 48 h antes\. Para cancelar agora, fale com Studio Ana\.$/);
  await button(page, 'Já paguei o sinal').click();
  await see(page, 'Aguardando a confirmação do sinal');

  await button(professional, 'Sinal recebido de Duda').click();
  await see(professional, 'Sinal recebido e horário confirmado.');
  await seeAnew(page, 'Sinal de R$ 24,00 recebido · falta R$ 56,00');

  let answers = 0;
  // Adds 1 for each answer sent to the backend and 0 for any other request.
  page.on('request', (request) => void (answers += Number(request.url().endsWith('/respond_booking'))));
  await button(page, 'Confirmar presença').click();
  // The second tap falls where "Confirmar presença" appears again.
  await button(page, 'Mudar resposta').dblclick({ position: { x: 50, y: 5 } });
  await page.getByRole('heading', { name: 'Horário confirmado' }).waitFor();
  // Only the first "Confirmar presença" was meant; the second tap of the double click must not
  // send another.
  assert.equal(answers, 1);
});

test('a request whose answer got lost is sent again and stays one visit', async () => {
  const professional = await phone(browser);
  const slug = await openBusiness(app, professional);
  const page = await client(slug, 'Enzo', '10:00');
  await page.route(
    '**/request_booking',
    async (route) => {
      // The request does reach the backend; only its answer is withheld, so the page takes for
      // failed what was in fact booked.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await button(page, 'Enviar pedido').click();
  await see(page, 'Não foi possível enviar agora. Tente de novo.');
  // Impatient fingers don't change what is on its way.
  await page.route('**/request_booking', async (route) => {
    // Picks another time while the request is held back. The visit must still be at 10:00
    // afterwards.
    await button(page, '11:00').click();
    await route.continue();
  });
  await button(page, 'Enviar pedido').click();
  await see(page, 'Pedido enviado!');
  await see(page, /^Corte · .* às 10:00$/);
  // One request and not two: the second sending was recognised as the first.
  await see(professional, 'Pedidos da agenda online (1)');
  await button(page, 'Ver meu horário').click();
  await see(page, 'OLÁ, ENZO');
  // The professional has not accepted yet, so there is nothing to confirm.
  assert.equal(await button(page, 'Confirmar presença').count(), 0);
});

test('without network the page offers to try again; a preview sends nothing', async () => {
  const professional = await phone(browser);
  const slug = await openBusiness(app, professional);
  const page = await phone(browser);
  const record = '**/get_public_agenda';
  // Three ways to fail: no answer at all, an error page instead of data, and a part of the page's
  // own script that doesn't load.
  const lost: [what: string, answer: (route: Route) => Promise<void>][] = [
    [record, (route) => route.abort()],
    [record, (route) => route.fulfill({ status: 502, body: '<html>Bad Gateway</html>' })],
    ['**/BookingPage-*.js', (route) => route.abort()],
  ];
  for (const [what, answer] of lost) {
    await page.route(what, answer);
    const asked: string[] = [];
    page.on('request', (request) => asked.push(request.url()));
    // The address asks for a service that doesn't exist. The page has to open all the same, with
    // none chosen, so the step for the day isn't there yet.
    await page.goto(`${app.url}/agendar/${slug}?servico=um-que-acabou`);
    await see(page, 'Sem conexão');
    // Asked just once, even when the script is what fails: the page doesn't try again by itself.
    assert.equal(asked.filter((url) => url.endsWith('get_public_agenda')).length, 1);
    // The network is mended before the button is pressed, so the same page has to recover without
    // a reload.
    await page.unroute(what);
    await button(page, 'Tentar de novo').click();
    await page.getByRole('radio').waitFor();
  }
  assert.equal(await page.getByText('2. Dia').count(), 0);
  // Only the first question for times is lost; the retry gets through.
  await page.route('**/get_public_slots', (route) => route.abort(), { times: 1 });
  await page.getByRole('radio').click();
  await button(page, DAY).nth(1).click();
  await see(page, 'Sem internet. Tente de novo.');
  await button(page, 'Tentar de novo').click();
  await button(page, '10:00').waitFor();

  const asked: string[] = [];
  // Listens from before the preview opens, so that nothing it asks while loading is missed.
  professional.on('request', (request) => asked.push(request.url()));
  await professional.goto(`${app.url}/agendar/previa?demo=1`);
  await professional.getByRole('radio').first().click();
  await button(professional, DAY).first().click();
  await button(professional, '09:30').click();
  // Each round sends, is told what is missing, and types without touching a field. That works only
  // if the form has put the cursor where the text belongs.
  for (const [missing, typed] of [
    ['Informe seu nome.', 'Ana'],
    ['Informe seu WhatsApp com DDD.', '71999991234'],
  ] as const) {
    await button(professional, 'Enviar pedido').click();
    await see(professional, missing);
    await professional.keyboard.type(typed);
  }
  await button(professional, 'Enviar pedido').click();
  await see(
    professional,
    'Pré-visualização: nada foi enviado. É assim que seu cliente vê depois de agendar.',
  );
  // The preview must not even read the public agenda, let alone book.
  assert.deepEqual(
    asked.filter((url) => /get_public|request_booking/.test(url)),
    [],
  );

  await professional.reload();
  await button(professional, 'Ver página completa').click();
  await button(professional, 'Agendar horário').waitFor();
});
