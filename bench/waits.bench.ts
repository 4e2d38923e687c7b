import type { Browser, Page, Response } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from '@/e2e/app';
import { newPerson } from '@/e2e/person';

import { median, report } from './report';

const ROUNDS = 9;
/** Rows that the backend takes at once. */
const PIECE = 2500;
const FIRST = ['Ana', 'João', 'Bia', 'Caio', 'Érica', 'Marcos', 'Zeca', 'Rita', 'Luís', 'Íris'];
const LAST = ['Souza', 'Lima', 'Reis', 'Dias', 'Moura', 'Pinto', 'Alves', 'Rocha', 'Melo', 'Nunes'];

/** What a person waits for, on a phone with years of records and on that of a young business, in turns. */
async function main(): Promise<void> {
  const [app, browser] = await Promise.all([startApp(), openBrowser()]);
  const full = await phoneWith(app, browser, { clients: 10_000, visits: 50_000 });
  const young = await phoneWith(app, browser, { clients: 100, visits: 500 });
  const measure = async (name: string, aim: number, wait: (page: Page, round: number) => Promise<number>) => {
    const times: [number, number][] = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      times.push([await wait(full, round), await wait(young, round)]);
    }
    const [long, short] = [median(times.map(([time]) => time)), median(times.map(([, time]) => time))];
    const found = `${name}, 10,000 clients and 50,000 visits ÷ 100 and 500`;
    report(found, long / short, aim, `${Math.round(long)} and ${Math.round(short)} ms`);
  };

  await measure('from opening the app to the day on the agenda', 2, (page) => open(page, app));
  for (const page of [full, young]) await page.getByRole('button', { name: 'Lista' }).click();
  await measure('from "Confirmou" to the confirmed visit', 3, (page) =>
    answer(page, () => page.getByRole('button', { name: 'Confirmou' }).first().click()),
  );
  await measure('from a visit to its page', 2, async (page) => {
    const time = await answer(page, () => page.getByText('Corte · R$').first().click());
    await page.goBack();
    return time;
  });
  for (const page of [full, young]) await page.goto(`${app.url}/clientes`);
  await measure('from a letter to the clients found', 2, async (page, round) => {
    await page.getByLabel('Buscar').fill('');
    await page.waitForTimeout(300);
    await page.getByLabel('Buscar').focus();
    return answer(page, () => page.keyboard.press('jbcemzrli'[round] as string));
  });
  await browser.close();
  await app.stop();
}

/** Milliseconds until the visits of the day can be seen. */
async function open(page: Page, { url }: App): Promise<number> {
  await page.goto('about:blank');
  const start = performance.now();
  await page.goto(`${url}/agenda`, { waitUntil: 'commit' });
  await page.getByText(/ · 12 horários$/).waitFor();
  return performance.now() - start;
}

/** Milliseconds from a touch or a key to the last thing that it changes on the screen. */
async function answer(page: Page, act: () => Promise<void>): Promise<number> {
  const changed = page.evaluate(
    () =>
      new Promise<number>((done) => {
        const QUIET = 700;
        let start = 0;
        let last = 0;
        for (const kind of ['pointerup', 'keydown']) {
          addEventListener(kind, ({ timeStamp }) => void (start ||= timeStamp), { capture: true, once: true });
        }
        const watch = new MutationObserver(() => void (last = performance.now()));
        watch.observe(document.body, { childList: true, characterData: true, subtree: true });
        const timer = setInterval(() => {
          if (!start || last < start || performance.now() - last < QUIET) return;
          clearInterval(timer);
          watch.disconnect();
          done(last - start);
        }, 50);
      }),
  );
  await act();
  return changed;
}

async function phoneWith(app: App, browser: Browser, counts: { clients: number; visits: number }) {
  const page = await phone(browser);
  const ask = await newPerson(app, page);
  await page.goto('about:blank');
  const now = Date.now();
  const send = async (table: string, count: number, row: (i: number) => object) => {
    const rows = Array.from({ length: count }, (_, i) => ({ id: `${i}`, updated_at: now, ...row(i) }));
    for (let i = 0; i < count; i += PIECE) await ask('POST', table, rows.slice(i, i + PIECE));
  };
  await send('clients', counts.clients, (i) => ({
    name: `${FIRST[i % 10]} ${LAST[Math.floor(i / 10) % 10]} ${LAST[Math.floor(i / 100) % 10]}`,
    phone: `(71) 9${String((i * 7919) % 1e8).padStart(8, '0')}`,
  }));
  // Twelve a day, those of today and of a week ahead still to come.
  await send('appointments', counts.visits, (i) => ({
    client_id: `${i % counts.clients}`,
    date: dayIn(7 - Math.floor(i / 12)),
    time: `${String(8 + (i % 12)).padStart(2, '0')}:00`,
    service: 'Corte',
    value: 50,
    status: i < 96 ? 'Agendado' : 'Realizado',
  }));

  await page.goto(`${app.url}/clientes`);
  // A sync that finds nothing new comes after the one that brought everything.
  await page.waitForResponse(isWithoutNews, { timeout: 300_000 });
  await page.getByText(`${counts.clients} cadastrados`).waitFor();
  return page;
}

async function isWithoutNews(answer: Response): Promise<boolean> {
  if (!answer.url().endsWith('/rpc/sync_news') || answer.status() !== 200) return false;
  const { news } = (await answer.json()) as { news: string[] };
  return news.length === 0;
}

const dayIn = (days: number): string =>
  new Date(Date.now() + days * 86_400_000).toLocaleDateString('sv', { timeZone: 'America/Sao_Paulo' });

void main().then(() => process.exit());
