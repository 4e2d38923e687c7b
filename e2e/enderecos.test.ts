import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, BrowserContextOptions, Page } from 'playwright-core';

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

const ADDRESSES = allRoutes()
  .map((route) => `/${route.replace(/(^|\/)index$/, '')}`)
  .filter((pathname) => !isClientPage({ pathname, search: '' }) && !ELSEWHERE.includes(pathname));
/** The others look the same in an empty account. */
const WITH_RECORDS = ADDRESSES.filter((address) => !/^.(ajustes|aprender)/.test(address));

test('every address opens a whole screen that leads on, in large letters and in the dark', async () => {
  const full = async () => {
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

const WAY_ON = {
  among: '[role=button], [role=tab], a',
  begins: 'Voltar|Sair|Fechar|Fazer depois|Mais',
};

async function somebody(options: BrowserContextOptions): Promise<Page> {
  const page = await phone(browser, { reducedMotion: 'reduce', ...options });
  await newPerson(app, page);
  return page;
}

async function faultsOnTheWay(page: Page, addresses: string[]): Promise<string[]> {
  const faults: string[] = [];
  let at = '';
  page.on('pageerror', ({ message }) => faults.push(`${at}: ${message}`));
  for (at of addresses) {
    await page.evaluate(follow, at);
    faults.push(...(await faultsThatStay(page, at, WAY_ON)));
  }
  return faults;
}

/** As a link does, but without loading the app anew. What shows now is marked, to tell it from what comes. */
function follow(address: string): void {
  for (const text of document.querySelectorAll('[dir=auto]')) text.setAttribute('data-old', '');
  history.pushState(null, '', address);
  dispatchEvent(new PopStateEvent('popstate'));
}
