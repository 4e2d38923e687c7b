import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { fmtBR } from '../lib/format/dates';

import { newEmail, openBrowser, phone, startApp, type App } from './app';
import { fillBusiness } from './business';
import { newPerson, type Area } from './person';
import { button, press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

const CHIP_OF_DAY = /^(dom|seg|ter|qua|qui|sex|sáb) \d+ \w+$/;
const CLIENTS = [
  { name: 'Zuleide Prado', number: '71987651111', day: 1, time: '10:00' },
  { name: 'Quirino Ramos', number: '71987652222', day: 1, time: '11:00' },
  { name: 'Wanda Tavares', number: '71987653333', day: 2, time: '10:00' },
];
const GIFT = 'VPZWXKQJHG';
/** All of them, as on the second phone: the months of a phone without Loja count its sales elsewhere. */
const AREAS: Area[] = ['Negócio de serviços', 'Loja e vendas', 'Minhas finanças'];

test('a week on two phones, one cut off for a day: all agrees at the end, and nothing has leaked', async () => {
  const addresses = new Set<string>();
  const said: string[] = [];
  const open = async () => {
    const page = await phone(browser);
    // A client's own link is the one address that opens something; nothing of it may travel on.
    page.on(
      'request',
      (asked) => asked.isNavigationRequest() || addresses.add(decodeURIComponent(asked.url())),
    );
    page.on('console', (message) => said.push(message.text()));
    return page;
  };
  const [counter, chair] = await Promise.all([open(), open()]);
  const phones = [counter, chair];
  const email = newEmail();
  const ask = await newPerson(app, counter, email, AREAS);
  const now = { updated_at: Date.now() };
  await ask('POST', 'products', { id: 'soap', name: 'Sabonete', price: 10, cost: 4, ...now });
  const delivery = { id: 'first', product_id: 'soap', qty: 9, kind: 'entrada', date: '2027-01-01' };
  await ask('POST', 'stock_moves', { ...delivery, ...now });
  await ask('POST', 'gift_cards', { id: 'gift', code: GIFT, amount: 150, paid: true, ...now });
  await ask('POST', 'fin_accounts', { id: 'banco', name: 'Banco', ...now });
  const slug = await fillBusiness(app, counter, ask);

  // The first day: three clients book by the link, both phones answer.
  const book = async ({ name, number, day, time }: (typeof CLIENTS)[number]) => {
    const page = await open();
    await page.goto(`${app.url}/agendar/${slug}`);
    await page.getByRole('radio', { name: 'Corte, 1h, R$ 100,00' }).click();
    await button(page, CHIP_OF_DAY).nth(day).click();
    await button(page, time).click();
    await page.getByLabel('Nome').fill(name);
    await page.getByLabel('WhatsApp').fill(number);
    await press(page, 'Enviar pedido');
    await see(page, 'Pedido enviado!');
    return page;
  };
  const [[client]] = await Promise.all([Promise.all(CLIENTS.map(book)), app.signUp(chair, email)]);
  await Promise.all([
    press(counter, 'Confirmar pedido de Zuleide Prado'),
    press(chair, 'Confirmar pedido de Wanda Tavares'),
  ]);
  await press(counter, 'Confirmar pedido de Quirino Ramos');
  const visits = await ask('GET', 'appointments?select=*&order=date,time');
  const [done, given, disputed] = visits.map(({ id }) => `/agendamento/${id}`) as [string, string, string];
  const tokens = visits.map((visit) => String(visit.confirm_token));

  // The second: a visit is paid and rated, another one paid with a gift card; the till opens.
  for (const page of phones) await setDay(page, 1);
  const payWithGift = async () => {
    await go(chair, given);
    await button(chair, 'Concluído').first().click();
    await press(chair, 'Agora não');
    await press(chair, 'Pagar com vale-presente');
    await press(chair, new RegExp(`^${GIFT}`));
  };
  await Promise.all([finish(counter, done), payWithGift()]);
  await go(counter, '/caixa');
  await counter.getByLabel('Troco inicial na gaveta (R$)').fill('100');
  await press(counter, 'Abrir caixa');
  await go(chair, '/caixa');
  await chair.getByLabel('Dinheiro esperado: R$ 100,00').waitFor();
  await client!.goto(`${app.url}/avaliar/${tokens[0]}`);
  await client!.getByRole('radio', { name: '5 estrelas' }).click();
  await press(client!, 'Enviar avaliação');
  await see(client!, 'Obrigado pela avaliação!');

  // The third: one phone is cut off, and both write about the same client and the same visit.
  await chair.context().setOffline(true);
  for (const page of phones) await setDay(page, 2);
  const note = async (page: Page, text: string) => {
    await go(page, `/cliente/${String(visits[2]?.client_id)}`);
    await press(page, 'Editar cliente');
    await page.getByLabel('Observações').fill(text);
    await press(page, 'Salvar');
    await page.getByLabel('Observações').waitFor({ state: 'detached' });
  };
  const sell = async (page: Page) => {
    await go(page, '/vender');
    await press(page, 'Adicionar Sabonete, R$ 10,00, estoque 9');
    await press(page, 'Dinheiro');
    await press(page, 'Finalizar venda · R$ 10,00');
    await button(page, 'Adicionar Sabonete, R$ 10,00, estoque 8').waitFor();
  };
  await note(counter, 'Prefere sábado');
  await go(counter, disputed);
  await press(counter, 'Cancelado');
  // What was written last holds, whichever phone sends it first.
  const cutOff = async () => {
    await note(chair, 'Café sem açúcar');
    await finish(chair, disputed);
    await sell(chair);
  };
  await Promise.all([sell(counter), cutOff()]);

  // The fourth: it is back. An expense on one phone, the statement of the bank on the other.
  for (const page of phones) await setDay(page, 3);
  await chair.context().setOffline(false);
  await go(chair, '/despesa/nova');
  await chair.getByLabel('Texto do recibo').fill('MERCADO BOM\nTOTAL R$ 57,30');
  await press(chair, 'Preencher campos');
  await press(chair, 'Salvar despesa');
  const day = fmtBR(await counter.evaluate(() => new Date().toLocaleDateString('sv')));
  await go(counter, '/extrato/importar');
  await counter
    .getByLabel('…ou cole o conteúdo do CSV')
    .fill(`Data;Descrição;Valor\n${day};VENDA DO SOFA;1200,00\n${day};OFICINA DO ZECA;-200,00`);
  await press(counter, 'Ler texto colado');
  await press(counter, 'Importar 2 lançamentos');
  await see(counter, /^2 lançamentos gravados/);

  // The last: both show the same.
  for (const page of phones) await setDay(page, 6);
  const same: [path: string, ...shown: string[]][] = [
    ['/clientes', '3 CADASTRADOS'],
    [`/cliente/${String(visits[2]?.client_id)}`, 'Café sem açúcar', 'Total pago R$ 100,00'],
    [done, 'Concluído Pago'],
    [given, `${GIFT}: R$ 100,00 descontado`],
    [disputed, 'Concluído Pago'],
    ['/cobrancas', '0 cobranças pendentes'],
    ['/caixa', 'Dinheiro esperado R$ 120,00', 'Vendas (2) R$ 20,00'],
    ['/loja'],
    ['/produtos', '7 un em estoque'],
    ['/financeiro'],
    ['/relatorio'],
    ['/pessoal'],
    ['/pessoal/contas-bancarias', 'Total R$ 1.000,00'],
    ['/lancamentos'],
  ];
  for (const [path, ...shown] of same) {
    await Promise.all(phones.map((page) => go(page, path)));
    await agree(phones, shown);
  }

  const { log, events } = await app.leave();
  const left = { log, events, said, addresses: [...addresses] };
  assert.ok(events.length > 5 && addresses.size > 50);
  const secrets = [
    ...tokens,
    GIFT,
    'eyJ',
    ...CLIENTS.flatMap(({ name, number }) => [...name.split(' '), number.slice(-4)]),
  ];
  for (const [place, text] of Object.entries(left)) {
    for (const secret of secrets) assert.ok(!JSON.stringify(text).includes(secret), `${secret} in ${place}`);
  }
});

/** Waits until the phones show the same, and this among it. */
async function agree(phones: Page[], shown: string[]) {
  let texts: string[] = [];
  for (const end = Date.now() + 90_000; Date.now() < end; await Promise.all(phones.map(lookAgain))) {
    texts = await Promise.all(
      phones.map(async (page) => (await page.innerText('body')).replace(/\s+/g, ' ')),
    );
    const [one = '', other] = texts;
    if (one === other && !one.includes('Preparando') && shown.every((text) => one.includes(text))) return;
  }
  assert.fail(`${shown.join(', ')}:\n${texts.join('\n')}`);
}

/** Whoever comes back to the app has it ask for news at once; most lists would wait for up to a minute. */
async function lookAgain(page: Page) {
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.waitForTimeout(1_000);
}

/** The week passes on the phones alone: the backend takes edits of clocks that are ahead. */
const setDay = (page: Page, day: number) => page.clock.setSystemTime(Date.now() + day * 86_400_000);

/** A visit is over, and the client pays. */
async function finish(page: Page, visit: string) {
  await go(page, visit);
  await button(page, 'Concluído').first().click();
  await press(page, 'Recebi R$ 100,00 — marcar Pago');
  await press(page, 'Agora não');
}

/** Opens an address without loading the page, so also offline. The router builds the app anew around it. */
const go = (page: Page, path: string) =>
  page.evaluate((to) => {
    history.pushState({ id: String(Math.random()) }, '', to);
    dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
  }, path);
