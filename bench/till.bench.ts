/*
 * Compares how long the till takes to become usable after a year of sales and after a month. Each
 * shop gets the same products but its own number of sales and stock moves, and its page syncs at
 * full speed before the processor is slowed. The two are then opened in turns, and the ratio of
 * the medians is reported against an aim of 1.25.
 */
import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from '@/e2e/app';
import { newPerson } from '@/e2e/person';

import { dayIn, isWithoutNews, sendRows } from './phones';
import { median, report } from './report';

const ROUNDS = 5;
const PRODUCTS = 1_500;
/**
 * A year makes 14,965 sales and 29,930 stock moves, a month 1,230 and 2,460.
 */
const SALES_A_DAY = 41;
/** How much longer everything takes on a cheap phone. */
const SLOW = 6;

/** How long a customer waits for the till to open, after a year in the shop and after its first month. */
async function main(): Promise<void> {
  const [app, browser] = await Promise.all([startApp(), openBrowser()]);
  // The year comes first and the month second, and the pairs of times below keep that order.
  const shops = [await shopAfter(app, browser, 365), await shopAfter(app, browser, 30)] as const;
  const times: [number, number][] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    times.push([await open(shops[0], app), await open(shops[1], app)]);
  }
  const [year, month] = [median(times.map(([time]) => time)), median(times.map(([, time]) => time))];
  const more = `${Math.round(year)} and ${Math.round(month)} ms`;
  report(
    'from opening the app to the first product in the cart, a year of sales ÷ a month',
    year / month,
    1.25,
    more,
  );
  await browser.close();
  await app.stop();
}

async function shopAfter(app: App, browser: Browser, days: number): Promise<Page> {
  const page = await phone(browser);
  const ask = await newPerson(app, page, undefined, ['Loja e vendas']);
  await page.goto('about:blank');
  await sendRows(ask, 'products', PRODUCTS, (i) => ({ name: `Produto ${i}`, price: 10, cost: 4 }));
  // Sales are dealt out in days of 41, oldest first. For a year the offsets given to dayIn run
  // from -365 to -1, so no sale has the offset 0.
  await sendRows(ask, 'sales', days * SALES_A_DAY, (i) => ({
    number: i + 1,
    date: dayIn(Math.floor(i / SALES_A_DAY) - days),
    time: '10:00',
    items: goods(i).map((productId) => ({ productId, name: 'Produto', qty: 1, price: 10, cost: 4 })),
    subtotal: 20,
    total: 20,
    method: 'pix',
    paid: true,
  }));
  // Moves 2k and 2k + 1 belong to sale k and take its two products in turn. Move 7 is the second
  // product of sale 3: (3 × 7 + 1) % 1500 = 22, just as in the items of that sale.
  await sendRows(ask, 'stock_moves', days * SALES_A_DAY * 2, (i) => ({
    product_id: goods(Math.floor(i / 2))[i % 2],
    qty: -1,
    kind: 'venda',
    sale_id: `${Math.floor(i / 2)}`,
    date: dayIn(Math.floor(i / 2 / SALES_A_DAY) - days),
  }));
  await page.goto(`${app.url}/vender`);
  // Filling a year takes long, hence the five minutes. The timing shouldn't overlap with the first
  // download.
  await page.waitForResponse(isWithoutNews, { timeout: 300_000 });
  await page.getByText('Produto 0', { exact: true }).waitFor();
  const device = await page.context().newCDPSession(page);
  // Set last, so that the preparation isn't slowed too. From here on every opening of this page
  // runs with a sixth of the processor speed.
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOW });
  return page;
}

/** What the customers buy: two products each. */
const goods = (sale: number): string[] => [`${sale % PRODUCTS}`, `${(sale * 7 + 1) % PRODUCTS}`];

/** Milliseconds until a touched product is in the cart, which is emptied again. */
async function open(page: Page, { url }: App): Promise<number> {
  await page.goto('about:blank');
  const start = performance.now();
  await page.goto(`${url}/vender`, { waitUntil: 'commit' });
  // The click waits until the product can be seen and touched, so the time to draw the list is
  // part of the result.
  await page.getByText('Produto 0', { exact: true }).click();
  await page.getByText(/1 no carrinho$/).waitFor();
  // Read before the cart is emptied, which keeps that step out of the measurement.
  const time = performance.now() - start;
  // The next round waits for a cart of one product, so nothing of this round may stay in it.
  await page.getByRole('button', { name: /^Limpar/ }).click();
  return time;
}

void main().then(() => process.exit());
