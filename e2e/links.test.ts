/*
 * Opens the pages that clients get by link and gathers whatever is wrong with them into lists,
 * which have to end up empty. Before a page's own scripts run, newer browser features are deleted,
 * so that a script relying on one fails here as it would on an older phone. Real links are visited
 * at normal size and enlarged, wrong ones at normal size only, and the two rounds run side by
 * side, each on a page of its own.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Browser, BrowserContextOptions } from 'playwright-core';

import { openBrowser, phone, startApp, type App } from './app';
import { clientLinks } from './clientLinks';
import { faultsThatStay, type WayOn } from './faults';
import { newPerson } from './person';

let app: App;
let browser: Browser;
before(async () => void ([app, browser] = await Promise.all([startApp(), openBrowser()])));
after(() => Promise.all([browser.close(), app.stop()]));

/** What phones of 2021 lack, with Safari 14.1 or Chrome 88: clients have them. */
const TOO_NEW = `
  AbortSignal.abort AbortSignal.any AbortSignal.timeout AbortSignal.prototype.throwIfAborted
  Array.fromAsync Array.prototype.at Array.prototype.findLast Array.prototype.findLastIndex
  Array.prototype.toReversed Array.prototype.toSorted Array.prototype.toSpliced Array.prototype.with
  BroadcastChannel Crypto.prototype.randomUUID Element.prototype.checkVisibility Iterator Map.groupBy
  Navigator.prototype.connection Navigator.prototype.locks Navigator.prototype.permissions Notification
  Object.groupBy Object.hasOwn Promise.try Promise.withResolvers ReadableStream.prototype.values
  String.prototype.at URL.canParse URL.parse reportError requestIdleCallback structuredClone`;

/** Runs in the page, before its own scripts. */
function takeAway(names: string) {
  // For Array.prototype.at the last step is "at" and its owner is Array.prototype. A name without
  // a dot has globalThis as its owner. A missing step gives undefined, and the name is then
  // skipped.
  for (const name of names.trim().split(/\s+/)) {
    const way = name.split('.');
    const last = way.pop()!;
    const owner = way.reduce<object | undefined>((at, step) => Reflect.get(at ?? {}, step), globalThis);
    if (owner) Reflect.deleteProperty(owner, last);
  }
}

/** As wide as a page is on a phone whose browser enlarges everything by half. */
const ENLARGED = { colorScheme: 'dark', viewport: { width: 240, height: 490 } } as const;

test('every page that clients open is whole and leads on, also enlarged and in the dark', async () => {
  const page = await phone(browser);
  const links = await clientLinks(app, page, await newPerson(app, page));
  // The pattern says how the way on has to begin, among the things that can be pressed.
  const full = Object.values(links).map(([address, begins]): [string, WayOn] => [
    address,
    { among: '[role=button], [role=radio], a', begins },
  ]);
  // Whoever has a wrong link is told more than that it is wrong.
  const unknown = Object.keys(links)
    .filter((name) => name !== 'diretorio' && name !== 'descadastrar')
    .map((name): [string, WayOn] => [`/${name}/x`, { among: 'main [dir=auto]', begins: '.+\\.$' }]);
  // Comparing whole lists makes a failure print every fault found, not just the first. A width of
  // 240 stands for 360 enlarged by half.
  assert.deepEqual(await Promise.all([faults([...full, ...unknown]), faults(full, ENLARGED)]), [[], []]);
});

/**
 * Visits the links one after another on a single page and returns the faults as text, those thrown
 * by scripts and those seen on the page alike.
 */
async function faults(links: [address: string, way: WayOn][], options?: BrowserContextOptions) {
  // The options come last, so that a caller can override the reduced motion.
  const page = await phone(browser, { reducedMotion: 'reduce', ...options });
  // The function is sent to the page as text and can't see this module, so the names go along as
  // an argument. It runs anew on each page that is opened.
  await page.addInitScript(takeAway, TOO_NEW);
  const found: string[] = [];
  // Set before the first visit, so that errors thrown during loading are kept too, with the
  // address where they arose.
  page.on('pageerror', ({ message }) => found.push(`${page.url()}: ${message}`));
  for (const [address, way] of links) {
    await page.goto(app.url + address);
    found.push(...(await faultsThatStay(page, address, way)));
  }
  return found;
}
