import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, BrowserContextOptions, Page } from 'playwright-core';

import { isClientPage } from '../lib/publico/segments';

import { openBrowser, phone, startApp, type App } from './app';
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
    const isWhole = `(${faultsShown})('${at}').length === 0`;
    await page
      .waitForFunction(isWhole, null, { polling: 100, timeout: 20_000 })
      .catch(async () => faults.push(`${at}: ${(await page.evaluate(faultsShown, at)).join(', ')}`));
  }
  return faults;
}

/** As a link does, but without loading the app anew. What shows now is marked, to tell it from what comes. */
function follow(address: string): void {
  for (const text of document.querySelectorAll('[dir=auto]')) text.setAttribute('data-old', '');
  history.pushState(null, '', address);
  dispatchEvent(new PopStateEvent('popstate'));
}

/** Runs in the page. */
function faultsShown(address: string): string[] {
  if (document.querySelector('[data-old]') || location.pathname !== address) return ['does not open'];
  if (document.querySelector('[aria-label^=Carregando]')) return ['goes on loading'];
  const faults = new Set<string>();
  if (/Detalhe técnico|não existe no Velmora/.test(document.body.innerText)) faults.add('shows an error');
  const ways = [...document.querySelectorAll('[role=button], [role=tab], a')].filter((way) =>
    way.checkVisibility(),
  );
  if (!ways.some((way) => /^(Voltar|Sair|Fechar|Fazer depois|Mais)/.test(way.ariaLabel ?? way.textContent)))
    faults.add('has no way on');

  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    const around = text.parentElement;
    // The blocks of a day are as large as their time, whatever stands in them.
    if (!around?.checkVisibility() || around.closest('[aria-hidden=true], [data-testid^=bloco-]')) continue;
    // Word by word: the blank at the end of a line hangs out of it.
    let right = 0;
    for (const { index, 0: word } of text.data.matchAll(/\S+/g)) {
      range.setStart(text, index);
      range.setEnd(text, index + word.length);
      right = Math.max(right, range.getBoundingClientRect().right - 2);
    }
    for (let box: Element | null = around; box; box = box.parentElement) {
      if (/auto|scroll/.test(getComputedStyle(box).overflowX)) break;
      if (right > box.getBoundingClientRect().right) faults.add(`cuts "${text.data}"`);
    }
  }
  return [...faults];
}
