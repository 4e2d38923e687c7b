import { spawn } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { afterEach } from 'node:test';
import { runInThisContext } from 'node:vm';

import { chromium, type Browser, type BrowserContextOptions, type Page } from 'playwright-core';

import { openDatabase } from '../backend/src/folder';

import { SET_CLOCK } from './clock';

/** Where the phones are. A journey counts its days as they do, also in the hours when others have the next day. */
const ZONE = 'America/Sao_Paulo';
process.env.TZ = ZONE;
runInThisContext(SET_CLOCK);

export interface App {
  url: string;
  /** Has a code mailed to an address, as the sign-in screen does. */
  askCode(email: string): Promise<void>;
  /** The newest code that was mailed to an address; `mailLink` gives the link beside it. */
  mailCode(email: string): Promise<string>;
  mailLink(email: string): Promise<string>;
  /** Opens the app in a fresh account, by the link that a person gets by e-mail. Gives its address. */
  signUp(page: Page, email?: string): Promise<string>;
  /** Ends the backend, and gives what it leaves for the people who run it. */
  leave(): Promise<{ log: string; events: object[] }>;
  stop(): Promise<void>;
}

/** The built app and its backend on a free port, with data of their own that go when it stops. */
export async function startApp(): Promise<App> {
  const folder = await mkdtemp(join(tmpdir(), 'velmora-'));
  const clock = `data:text/javascript,${encodeURIComponent(SET_CLOCK)}`;
  const server = spawn(process.execPath, ['--import', clock, '--import', 'tsx', 'backend/src/main.ts'], {
    cwd: join(__dirname, '..'),
    env: { ...process.env, TZ: 'UTC', PORT: '0', VELMORA_DATA: folder },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  // A journey that breaks off leaves no server behind.
  process.once('exit', () => server.kill());
  const ended = new Promise<void>((done) => server.once('exit', () => done()));
  let log = '';
  for (const output of [server.stdout, server.stderr]) output.on('data', (text) => (log += String(text)));
  server.stderr.pipe(process.stderr);
  const url = await addressOf(server.stdout);
  server.stdout.resume();
  const { publishable } = JSON.parse(await readFile(join(folder, 'keys.json'), 'utf8')) as {
    publishable: string;
  };

  const mail = async (email: string) => {
    const answer = await fetch(`${url}/_local/mail?format=json&to=${encodeURIComponent(email)}`);
    const [newest] = (await answer.json()) as { code: string; link: string }[];
    if (!newest) throw new Error(`No mail for ${email}`);
    return newest;
  };
  const askCode = async (email: string) => {
    await fetch(`${url}/auth/v1/otp`, {
      method: 'POST',
      headers: { apikey: publishable, 'content-type': 'application/json' },
      body: JSON.stringify({ email }),
    });
  };
  return {
    url,
    askCode,
    mailCode: async (email) => (await mail(email)).code,
    mailLink: async (email) => (await mail(email)).link,
    async signUp(page, email = newEmail()) {
      await askCode(email);
      await page.goto((await mail(email)).link);
      const isIn = page.waitForFunction(isSignedIn, email);
      // Whoever is signed in there is asked first.
      const change = page.getByRole('button', { name: 'Trocar de conta', exact: true });
      await Promise.race([isIn, change.click().catch(() => undefined)]);
      await isIn;
      return email;
    },
    async leave() {
      server.kill();
      await ended;
      const database = await openDatabase(folder);
      const events = await database.query<object>('select * from app_events');
      await database.close();
      return { log, events };
    },
    async stop() {
      server.kill();
      await ended;
      await rm(folder, { recursive: true, force: true });
    },
  };
}

/** Its microphone beeps once a second. */
const MICROPHONE = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];

export const openBrowser = (): Promise<Browser> =>
  chromium.launch({ executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium', args: MICROPHONE });

const opened: Page[] = [];

/** A journey that fails says where it stood: all that is left of it on another machine is its output. */
async function tellWhere(journey: object): Promise<void> {
  const pages = opened.splice(0).filter((page) => !page.isClosed());
  if ('passed' in journey && journey.passed) return;
  for (const page of pages) {
    const text = await page.innerText('body', { timeout: 2_000 }).catch(String);
    console.log(`At ${page.url()}:\n${text.slice(0, 1_500)}`);
  }
}
// The measures open pages too, and are no tests.
if (process.env.NODE_TEST_CONTEXT) afterEach(tellWhere);

/** A page on a phone of its own: nothing is stored on it yet. */
export async function phone(browser: Browser, options: BrowserContextOptions = {}): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 360, height: 740 },
    hasTouch: true,
    isMobile: true,
    locale: 'pt-BR',
    timezoneId: ZONE,
    ...options,
  });
  await context.addInitScript({ content: SET_CLOCK });
  // Nothing of a journey leaves this machine.
  await context.route(
    (address) => !['localhost', '127.0.0.1'].includes(address.hostname),
    (route) => route.abort(),
  );
  const page = await context.newPage();
  // Waiting costs a passing run nothing, and other work may share the processor.
  page.setDefaultTimeout(60_000);
  // Nobody types an address in the very moment in which a closed sheet leaves the history.
  const goto = page.goto.bind(page);
  page.goto = (...to) =>
    goto(...to).catch((error: Error) => {
      if (!error.message.includes('ERR_ABORTED')) throw error;
      return goto(...to);
    });
  opened.push(page);
  return page;
}

/** Runs in the page: the login is kept in pieces, once it is there. */
const isSignedIn = (email: string): boolean =>
  Object.keys(localStorage)
    .sort()
    .map((key) => localStorage.getItem(key))
    .join('')
    .includes(email);

let emails = 0;

export const newEmail = (): string => `pessoa${++emails}.${Date.now()}@example.com`;

/** The server says where it runs as soon as it answers. */
async function addressOf(output: NodeJS.ReadableStream): Promise<string> {
  for await (const line of createInterface(output)) {
    const [address] = /http:\S+/.exec(line) ?? [];
    if (address) return address;
  }
  throw new Error('The server did not start');
}
