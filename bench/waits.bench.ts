import type { Page } from 'playwright-core';

import { openBrowser, startApp, type App } from '@/e2e/app';

import { partDrawn, watchDrawing } from './drawn';
import { isWithoutNews, phoneWith } from './phones';
import { median, report } from './report';

const ROUNDS = 9;
/** After so long without a change, in ms, everything is drawn. */
const QUIET = 700;

/** What a person waits for, on a phone with years of records and on that of a young business, in turns. */
async function main(): Promise<void> {
  const [app, browser] = await Promise.all([startApp(), openBrowser()]);
  const full = await phoneWith(app, browser, { clients: 10_000, visits: 50_000 });
  const young = await phoneWith(app, browser, { clients: 100, visits: 500 });
  const measure = async (name: string, aim: number, wait: (page: Page) => Promise<number>) => {
    const times: [number, number][] = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      times.push([await wait(full), await wait(young)]);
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

  await watchDrawing(young);
  await open(young, app);
  await young.getByRole('button', { name: 'Lista' }).click();
  // The visits of today that come first are confirmed by now, and the list draws no others yet.
  await young.getByRole('button', { name: 'Próximo dia' }).click();
  await young.waitForResponse(isWithoutNews);
  await young.waitForTimeout(QUIET);
  const confirmed: number[] = [];
  for (let round = 0; round < 3; round += 1) {
    const confirm = async () => {
      await young.getByRole('button', { name: 'Confirmou' }).first().click();
      await young.waitForTimeout(3 * QUIET);
    };
    confirmed.push(await partDrawn(young, confirm));
  }
  // What else happens on the screen may fall into one of them.
  report('components that "Confirmou" draws anew ÷ all on the screen', Math.min(...confirmed), 0.25);
  const synced = await partDrawn(young, async () => {
    await young.waitForResponse(isWithoutNews, { timeout: 90_000 });
    await young.waitForTimeout(QUIET);
  });
  report('components that a sync without news draws anew ÷ all on the screen', synced, 0.02);
  await browser.close();
  await app.stop();
}

/** Milliseconds until the visits of the day can be seen. */
async function open(page: Page, { url }: App): Promise<number> {
  await page.goto('about:blank');
  const start = performance.now();
  await page.goto(`${url}/agenda`, { waitUntil: 'commit' });
  await page.getByText(/·\s12 horários$/).waitFor();
  return performance.now() - start;
}

/** Milliseconds from a touch to the last thing that it changes on the screen. */
async function answer(page: Page, act: () => Promise<void>): Promise<number> {
  const changed = page.evaluate(
    (quiet) =>
      new Promise<number>((done) => {
        let start = 0;
        let last = 0;
        addEventListener('pointerup', ({ timeStamp }) => void (start = timeStamp), {
          capture: true,
          once: true,
        });
        const watch = new MutationObserver(() => void (last = performance.now()));
        watch.observe(document.body, { childList: true, characterData: true, subtree: true });
        const timer = setInterval(() => {
          if (!start || last < start || performance.now() - last < quiet) return;
          clearInterval(timer);
          watch.disconnect();
          done(last - start);
        }, 50);
      }),
    QUIET,
  );
  await act();
  return changed;
}

void main().then(() => process.exit());
