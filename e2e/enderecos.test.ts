/*
 * Walks through the addresses of the app and gathers what is wrong on each screen, expecting empty
 * lists. The addresses come from the routes themselves, so a new screen is covered without being
 * named here. One test visits them with sample data and in an empty account; the other uses huge
 * amounts, doubled letters and a narrow screen. Both go through `faultsOnTheWay`, which changes
 * the address inside the running app and so needs a page where the app is already open.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, BrowserContextOptions, Page } from 'playwright-core';

import { today } from '../lib/format/dates';
import { isClientPage } from '../lib/publico/isClientPage';

import { openBrowser, phone, startApp, type App } from './app';
import { faultsThatStay } from './faults';
import { newPerson } from './person';
import { allRoutes } from './routes';
import { press, see } from './screen';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** They lead on at once. */
const ELSEWHERE = ['/app', '/auth-callback', '/login', '/onboarding', '/pessoal/importar'];

/**
 * A trailing "index" falls away: "index" becomes "/" and "loja/index" becomes "/loja". Pages for
 * clients and those that lead on are left out.
 */
const ADDRESSES = allRoutes()
  .map((route) => `/${route.replace(/(^|\/)index$/, '')}`)
  .filter((pathname) => !isClientPage({ pathname, search: '' }) && !ELSEWHERE.includes(pathname));
/** The others look the same in an empty account. */
const WITH_RECORDS = ADDRESSES.filter((address) => !/^.(ajustes|aprender)/.test(address));

test('every address opens a whole screen that leads on, in large letters and in the dark', async () => {
  const full = async () => {
    // Large letters are tried in light colours with sample data, and dark colours in the empty
    // account. The two run side by side, each with its own person.
    const page = await somebody({ colorScheme: 'light' });
    await page.goto(`${app.url}/ajustes/dados`);
    await press(page, 'Carregar dados de exemplo');
    await see(page, /^Há dados de demonstração/);
    await page.goto(`${app.url}/ajustes/acessibilidade`);
    await see(page, 'Extra grande');
    await page.getByText('Extra grande').click();
    return faultsOnTheWay(page, ADDRESSES);
  };
  const empty = async () => faultsOnTheWay(await somebody({ colorScheme: 'dark' }), WITH_RECORDS);
  assert.deepEqual(await Promise.all([full(), empty()]), [[], []]);
});

test('no amount breaks or is cut in the largest letters of a phone', async () => {
  const page = await phone(browser, { reducedMotion: 'reduce', viewport: { width: 320, height: 740 } });
  const ask = await newPerson(app, page, undefined, [
    'Negócio de serviços',
    'Loja e vendas',
    'Minhas finanças',
  ]);
  const [day, updated_at] = [today(), Date.now()];
  // Long enough to strain a narrow line. The larger one is used for the paid visit, the price and
  // the rent, the smaller one for the debt and the cost.
  const [price, value] = [123_456.78, 12_345.67];
  const done = { date: day, time: '09:00', service: 'Reforma', status: 'Realizado', updated_at };
  await ask('POST', 'clients', { id: 'ana', name: 'Ana Carolina Albuquerque', updated_at });
  await ask('POST', 'appointments', [
    { ...done, id: 'paid', client_id: 'ana', value: price, payment: 'Pago' },
    { ...done, id: 'owed', client_id: 'ana', value, payment: 'Pendente' },
  ]);
  await ask('POST', 'products', { id: 'oven', name: 'Forno industrial', price, cost: value, updated_at });
  const entry = { description: 'Aluguel', amount: price, type: 'despesa', scope: 'pessoal', paid: true };
  await ask('POST', 'fin_transactions', { ...entry, id: 'rent', date: day, updated_at });

  // A browser knows no such setting.
  await page.route(/\/index-\w+\.js/, async (route) => {
    // Changes the script on its way to the page. This relies on the built file spelling the
    // default as `fontScale:1`.
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replaceAll('fontScale:1', 'fontScale:2'),
    });
  });
  // A real load, so that the changed script is fetched. From here on the page is not loaded again,
  // which keeps the letters large; waiting for the product makes sure that the records have come.
  await page.goto(`${app.url}/vender`);
  await see(page, 'Forno industrial');
  const faults = await faultsOnTheWay(page, [
    '/',
    '/pessoal',
    '/loja',
    '/vender',
    '/cobrancas',
    '/financeiro',
  ]);
  assert.deepEqual(faults, []);
});

const WAY_ON = {
  among: '[role=button], [role=tab], a',
  begins: 'Voltar|Sair|Fechar|Fazer depois|Mais',
};

async function somebody(options: BrowserContextOptions): Promise<Page> {
  // The given options come last and may replace the reduced motion.
  const page = await phone(browser, { reducedMotion: 'reduce', ...options });
  await newPerson(app, page);
  return page;
}

async function faultsOnTheWay(page: Page, addresses: string[]): Promise<string[]> {
  const faults: string[] = [];
  let at = '';
  page.on('pageerror', ({ message }) => faults.push(`${at}: ${message}`));
  // The loop sets the outer variable, so the listener above can name the address that is open when
  // an error occurs: "/loja: " and then its message.
  for (at of addresses) {
    await page.evaluate(follow, at);
    faults.push(...(await faultsThatStay(page, at, WAY_ON)));
  }
  return faults;
}

/** As a link does, but without loading the app anew. What shows now is marked, to tell it from what comes. */
function follow(address: string): void {
  // Runs inside the page and can use nothing else from here.
  for (const text of document.querySelectorAll('[dir=auto]')) text.setAttribute('data-old', '');
  history.pushState(null, '', address);
  // `pushState` changes the address silently. The app learns of it through this event, as if
  // somebody had gone back.
  dispatchEvent(new PopStateEvent('popstate'));
}
