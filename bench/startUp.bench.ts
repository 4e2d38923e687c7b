/*
 * Measures how many times longer the app takes to show its first tab on a phone with a hundred
 * times the records. Each phone is filled through the backend and synced once before any timing
 * starts. Both are then opened over and over, and the ratio of the two medians is printed with the
 * medians themselves.
 */
import type { Browser, Page } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from '@/e2e/app';
import { newPerson } from '@/e2e/person';

const ROUNDS = 9;
/** Rows that the backend takes at once. */
const PIECE = 2500;

/** From opening the address to the first tab, on a phone full of records and on one that holds few. */
async function main(): Promise<void> {
  const [app, browser] = await Promise.all([startApp(), openBrowser()]);
  const full = await phoneWith(app, browser, { clients: 10_000, visits: 50_000 });
  const young = await phoneWith(app, browser, { clients: 100, visits: 500 });
  const times: [number, number][] = [];
  // The two phones take turns and never run at once, so a slow spell of the machine tends to fall
  // on both numbers instead of one.
  for (let round = 0; round < ROUNDS; round += 1) times.push([await open(full, app), await open(young, app)]);
  const long = median(times.map(([time]) => time));
  const short = median(times.map(([, time]) => time));
  console.log(
    `first tab with 10,000 clients and 50,000 appointments ÷ with 100 and 500: ${(long / short).toFixed(1)} ` +
      `(${Math.round(long)} and ${Math.round(short)} ms)`,
  );
  await browser.close();
  await app.stop();
}

async function open(page: Page, { url }: App): Promise<number> {
  // Leaves the app before the clock starts, so that each round loads it anew and the unloading
  // isn't counted.
  await page.goto('about:blank');
  const start = performance.now();
  // With 'commit' this returns once the navigation has begun to show its answer. The heading below
  // is therefore what ends the measurement, not the load event.
  await page.goto(url, { waitUntil: 'commit' });
  await page.getByRole('heading', { name: 'Serviços' }).waitFor();
  return performance.now() - start;
}

async function phoneWith(app: App, browser: Browser, counts: { clients: number; visits: number }) {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await page.goto('about:blank');
  const send = async (table: string, count: number, row: (i: number) => object) => {
    const rows = Array.from({ length: count }, (_, i) => ({ id: `${i}`, updated_at: Date.now(), ...row(i) }));
    // The pieces go one after another: 50,000 rows make 20 requests, and 500 rows fit in a single
    // short one.
    for (let i = 0; i < count; i += PIECE) await ask('POST', table, rows.slice(i, i + PIECE));
  };
  await send('clients', counts.clients, (i) => ({ name: `Cliente ${i}`, phone: '71 98765-4321' }));
  // Dates are spread by remainders that always give a valid day: i = 13 gives 2026-05-13 at 13:00.
  // Years run from 2020 to 2026, months from 01 to 09 and days from 10 to 19.
  await send('appointments', counts.visits, (i) => ({
    client_id: `${i % counts.clients}`,
    date: `202${i % 7}-0${1 + (i % 9)}-1${i % 10}`,
    time: `1${i % 10}:00`,
    service: 'Corte',
    value: 50,
    status: 'Realizado',
  }));
  // A sync brings the clients and appointments first, and goes on to the shop when it has them all.
  const synced = page.waitForRequest((request) => request.url().includes('/products'), { timeout: 120_000 });
  // The wait for the request is set up before this line, since a request sent earlier than that
  // would be missed.
  await page.goto(app.url);
  await synced;
  return page;
}

/**
 * Sorts the given array in place, which does no harm to the fresh arrays that map returns. With
 * nine values, 9 >> 1 is 4, the fifth in order.
 */
const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] as number;

void main().then(() => process.exit());
