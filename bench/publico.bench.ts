/*
 * Measures first visits to the booking page, the catalog and the sign-in on a slowed browser, as
 * ratios to two pages served from here: plain HTML and an empty page of the same toolkit. run
 * starts everything, creates a business with one product and goes through seven rounds. In each,
 * open takes the time until a line is in view and the bytes of JavaScript, and firstText takes the
 * first paint. The medians are compared after all has been stopped.
 */
import { execFileSync } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

import type { Browser } from 'playwright-core';

import { openBrowser, phone, startApp } from '@/e2e/app';
import { fillBusiness } from '@/e2e/business';
import { newPerson } from '@/e2e/person';

import { median, report } from './report';

/** A cheap phone with a weak signal. */
const SLOW = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 90_000 };
/**
 * How many times slower the processor gets; 1 would leave it as it is.
 */
const SLOWER_PROCESSOR = 4;

interface Visit {
  /** Until what the page is for can be read, in ms. */
  shown: number;
  /** Bytes of JavaScript. */
  script: number;
  /** The same as they travel. */
  sent: number;
}

async function slowPhone(browser: Browser) {
  const page = await phone(browser);
  const devTools = await page.context().newCDPSession(page);
  // Also turns on the Network events from which open counts its bytes.
  await devTools.send('Network.enable');
  // Latency is in ms and throughput in bytes a second, so 200,000 is 1.6 Mbit/s.
  await devTools.send('Network.emulateNetworkConditions', SLOW);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_PROCESSOR });
  return { page, devTools };
}

/** In ms. A visit of its own: who looks for a line meanwhile holds up the first text. */
async function firstText(browser: Browser, url: string): Promise<number> {
  const { page } = await slowPhone(browser);
  await page.goto(url, { waitUntil: 'commit' });
  const time = await page.evaluate(
    () =>
      new Promise<number>((told) =>
        new PerformanceObserver((paints) => {
          // The browser may tell of a first paint without content before this one; then the
          // promise goes on waiting. With buffered, a paint from before the observer is told too.
          const text = paints.getEntriesByName('first-contentful-paint')[0];
          // Counted from the start of the navigation, so the time that evaluate needs to get there
          // doesn't add to it.
          if (text) told(text.startTime);
        }).observe({ type: 'paint', buffered: true }),
      ),
  );
  await page.context().close();
  return time;
}

/** A first visit. `line` is what the page is for. */
async function open(browser: Browser, url: string, line = '1. Serviço'): Promise<Visit> {
  const { page, devTools } = await slowPhone(browser);
  // The events about data carry only the id of a request, so the ids of scripts are noted when
  // their responses arrive.
  const scripts = new Set<string>();
  const visit = { shown: 0, script: 0, sent: 0 };
  // Listens before the page is opened, or the first scripts would be missed.
  devTools.on('Network.responseReceived', ({ requestId, response }) => {
    if (response.mimeType.includes('javascript')) scripts.add(requestId);
  });
  devTools.on('Network.dataReceived', ({ requestId, dataLength }) => {
    // The size after unpacking, where loadingFinished below gives the size on the network.
    if (scripts.has(requestId)) visit.script += dataLength;
  });
  devTools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) visit.sent += encodedDataLength;
  });
  const start = performance.now();
  await page.goto(url, { waitUntil: 'commit' });
  // Looks in every frame, where `waitFor` soon looks twice a second.
  const isThere = (text: string) => document.getElementById('root')?.textContent.includes(text);
  // The function runs in the page and can't see variables from here, so the line goes along as its
  // argument.
  await page.waitForFunction(isThere, line, { timeout: 60_000 });
  visit.shown = performance.now() - start;
  // Closing ends the counting: a script still on its way is missing from sent.
  await page.context().close();
  return visit;
}

/** Builds the page that shows one line and serves it, and beside it the same line without any script. */
async function servePages() {
  const folder = await mkdtemp(join(tmpdir(), 'velmora-'));
  const file = join(folder, 'page.js');
  // The command is cut at its spaces below, so no argument may contain one, the path of the
  // temporary folder included.
  const build = `export:embed --platform web --dev false --entry-file bench/emptyPage.tsx --bundle-output ${file}`;
  // Needs the project's root as working folder, for the relative paths. A failed build throws and
  // ends the run, with its output unseen.
  execFileSync(process.execPath, ['node_modules/expo/bin/cli', ...build.split(' ')], {
    env: { ...process.env, CI: '1' },
    stdio: 'ignore',
  });
  // The script is kept in memory, already zipped, so the folder can go before the server starts.
  const script = gzipSync(await readFile(file));
  await rm(folder, { recursive: true });
  const server = createServer(({ url }, answer) => {
    if (url === '/page.js') {
      answer.writeHead(200, { 'content-type': 'text/javascript', 'content-encoding': 'gzip' }).end(script);
      return;
    }
    // Any address other than the script and /plain gets the toolkit's page. Its root element is
    // where open looks for the line.
    const content = url === '/plain' ? '1. Serviço' : '<div id="root"></div><script src="/page.js"></script>';
    answer
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
      .end(`<!doctype html><html lang="pt-BR">${content}`);
  });
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  return { url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, stop: () => server.close() };
}

async function run() {
  const [app, browser, other] = await Promise.all([startApp(), openBrowser(), servePages()]);
  const owner = await phone(browser);
  const ask = await newPerson(app, owner);
  await ask('POST', 'products', { id: 'vela', name: 'Vela', price: 10, updated_at: Date.now() });
  const slug = await fillBusiness(app, owner, ask, { vitrine: { catalog: true } });
  const visits: Record<'client' | 'catalog' | 'app' | 'empty', Visit>[] = [];
  const texts: Record<'client' | 'app' | 'plain', number>[] = [];
  // Pages are opened one after another, since visits side by side would compete for the processor.
  // Going round all of them spreads a slow spell over every page.
  for (let round = 0; round < 7; round++) {
    visits.push({
      client: await open(browser, `${app.url}/agendar/${slug}`),
      catalog: await open(browser, `${app.url}/catalogo/${slug}`, 'Vela'),
      app: await open(browser, app.url, 'Entrar'),
      empty: await open(browser, other.url),
    });
    texts.push({
      client: await firstText(browser, `${app.url}/agendar/${slug}`),
      app: await firstText(browser, app.url),
      plain: await firstText(browser, `${other.url}/plain`),
    });
  }
  await Promise.all([browser.close(), app.stop(), other.stop()]);
  const middle = (page: keyof (typeof visits)[0], of: keyof Visit) =>
    median(visits.map((round) => round[page][of]));
  // Divides two medians, not the pairs of each round: 2,800 ms against 2,000 gives 1.4.
  const times = (page: 'client' | 'catalog' | 'app', of: keyof Visit) =>
    middle(page, of) / middle('empty', of);
  const text = (page: keyof (typeof texts)[0]) => median(texts.map((round) => round[page]));

  const slow = 'slow phone and network';
  report(`first text of the app ÷ of a page of plain HTML, ${slow}`, text('app') / text('plain'), 1.5);
  report(`first text of the booking page ÷ the same`, text('client') / text('plain'), 1.5);
  report(`services to book in view ÷ an empty page of the toolkit, ${slow}`, times('client', 'shown'), 1.4);
  report(`products to order in view ÷ the same`, times('catalog', 'shown'), 1.4);
  report(`sign-in of the app in view ÷ the same`, times('app', 'shown'), 2.2);
  const sent = `${Math.round(middle('client', 'sent') / 1000)} KB as sent`;
  report('JavaScript of the booking page ÷ of an empty page', times('client', 'script'), 1.25, sent);
  report('JavaScript of the catalog ÷ the same', times('catalog', 'script'), 1.25);
}

void run().then(() => process.exit());
