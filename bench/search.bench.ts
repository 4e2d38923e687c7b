import type { CDPSession } from 'playwright-core';

import { openBrowser, startApp } from '@/e2e/app';

import { phoneWith } from './phones';
import { report } from './report';

const TYPED = ['joao', 'lima', '1234', 'erica 99', 'souza', '7-12'];

/** After each letter typed into the search, the longest time in which the app could not have drawn a frame. */
async function main(): Promise<void> {
  const [app, browser] = await Promise.all([startApp(), openBrowser()]);
  const page = await phoneWith(app, browser, { clients: 10_000, visits: 0 });
  await page.getByLabel('Buscar').click();

  const trace = await record(await page.context().newCDPSession(page));
  for (const key of TYPED.flatMap((text) => [...text, ...Array<string>(text.length).fill('Backspace')])) {
    await page.evaluate(() => performance.mark('key'));
    await page.keyboard.press(key === ' ' ? 'Space' : key);
    await page.waitForTimeout(250);
  }
  const longest = longestTasks(await trace()).sort((a, b) => a - b);
  const p95 = longest[Math.floor(longest.length * 0.95)] ?? NaN;
  report('a letter in the search of 10,000 clients, 95th percentile, in ms', p95, 16);
  await browser.close();
  await app.stop();
}

interface TraceEvent {
  name: string;
  tid: number;
  /** Microseconds: the start, and the processor's own time, which other programs don't lengthen. */
  ts: number;
  tdur?: number;
}

/** Records what the browser does. Gives the function that ends it. */
async function record(session: CDPSession): Promise<() => Promise<TraceEvent[]>> {
  const events: TraceEvent[] = [];
  session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])));
  const includedCategories = ['toplevel', 'blink.user_timing', 'disabled-by-default-devtools.timeline'];
  await session.send('Tracing.start', { traceConfig: { includedCategories } });
  return async () => {
    const complete = new Promise((done) => session.once('Tracing.tracingComplete', done));
    await session.send('Tracing.end');
    await complete;
    return events;
  };
}

/** The longest task of the page between one key and the next, in milliseconds. */
function longestTasks(events: TraceEvent[]): number[] {
  const keys = events.filter(({ name }) => name === 'key');
  return keys.map(({ tid, ts }, index) => {
    const end = keys[index + 1]?.ts ?? Infinity;
    const tasks = events.filter((one) => one.tid === tid && one.ts > ts && one.ts < end);
    return tasks.reduce((most, { tdur = 0 }) => Math.max(most, tdur / 1000), 0);
  });
}

void main().then(() => process.exit());
