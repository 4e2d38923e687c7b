import { execFileSync } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp } from '@/e2e/app';
import { openBusiness } from '@/e2e/business';

/** A cheap phone with a weak signal. */
const SLOW = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 90_000 };
const SLOWER_PROCESSOR = 4;

interface Visit {
  /** Until the first line of the page can be read, in ms. */
  shown: number;
  /** Bytes of JavaScript. */
  script: number;
  /** The same as they travel. */
  sent: number;
}

async function open(browser: Browser, url: string): Promise<Visit> {
  const page = await phone(browser);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', SLOW);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_PROCESSOR });
  const scripts = new Set<string>();
  const visit = { shown: 0, script: 0, sent: 0 };
  devTools.on('Network.responseReceived', ({ requestId, response }) => {
    if (response.mimeType.includes('javascript')) scripts.add(requestId);
  });
  devTools.on('Network.dataReceived', ({ requestId, dataLength }) => {
    if (scripts.has(requestId)) visit.script += dataLength;
  });
  devTools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) visit.sent += encodedDataLength;
  });
  const start = performance.now();
  await page.goto(url, { waitUntil: 'commit' });
  await page.getByText('1. Serviço').waitFor();
  visit.shown = performance.now() - start;
  await page.context().close();
  return visit;
}

/** Builds the page that shows nothing and serves it. */
async function serveEmptyPage() {
  const folder = await mkdtemp(join(tmpdir(), 'velmora-'));
  const file = join(folder, 'page.js');
  const build = `export:embed --platform web --dev false --entry-file bench/emptyPage.tsx --bundle-output ${file}`;
  execFileSync(process.execPath, ['node_modules/expo/bin/cli', ...build.split(' ')], {
    env: { ...process.env, CI: '1' },
    stdio: 'ignore',
  });
  const script = gzipSync(await readFile(file));
  await rm(folder, { recursive: true });
  const server = createServer(({ url }, answer) => {
    if (url === '/page.js') {
      answer.writeHead(200, { 'content-type': 'text/javascript', 'content-encoding': 'gzip' }).end(script);
    } else {
      answer
        .writeHead(200, { 'content-type': 'text/html' })
        .end('<!doctype html><div id="root"></div><script src="/page.js"></script>');
    }
  });
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  return { url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, stop: () => server.close() };
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] as number;

async function run() {
  const [app, browser, empty] = await Promise.all([startApp(), openBrowser(), serveEmptyPage()]);
  const slug = await openBusiness(app, await phone(browser));
  const visits: [Visit, Visit][] = [];
  for (let round = 0; round < 7; round++) {
    visits.push([await open(browser, `${app.url}/agendar/${slug}`), await open(browser, empty.url)]);
  }
  await Promise.all([browser.close(), app.stop(), empty.stop()]);
  const ratio = (of: keyof Visit) =>
    (median(visits.map(([page]) => page[of])) / median(visits.map(([, none]) => none[of]))).toFixed(2);
  const [[page]] = visits as [[Visit, Visit]];
  console.log(
    `JavaScript of the booking page ÷ of an empty page: ${ratio('script')} (aim ≤ 1.25); ` +
      `compressed ${ratio('sent')}, ${Math.round(page.sent / 1000)} KB`,
  );
  console.log(`services in view ÷ an empty page in view, slow phone and network: ${ratio('shown')}`);
}

void run();
