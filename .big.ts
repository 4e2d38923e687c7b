/*
 * Prepares a heavily filled app for measuring and measures work in it. `big` starts app and
 * browser, signs a new person in, posts rows in batches and only then loads the app, so that it
 * has to fetch them all. `profile` runs a piece of work on a slowed CPU and prints milliseconds
 * per function, once with callees and once without.
 */
import type { Page } from 'playwright-core';
import { openBrowser, phone, startApp } from '@/e2e/app';
import { newPerson } from '@/e2e/person';
import { countDraws } from './.count';
export async function big(clients = 10_000, visits = 50_000) {
  const [app, browser] = await Promise.all([startApp(), openBrowser()]);
  const page = await phone(browser);
  const told = await countDraws(page);
  const ask = await newPerson(app, page);
  await page.goto('about:blank');
  const now = Date.now();
  const day = (offset: number) => new Date(now + offset * 864e5).toLocaleDateString('sv', { timeZone: 'America/Sao_Paulo' });
  const send = async (table: string, count: number, row: (i: number) => object) => {
    // With 10,000 rows this makes four posts of 2500; the last batch shrinks to what is left. Ids
    // run on across batches because `row` gets `i + j`.
    for (let i = 0; i < count; i += 2500) await ask('POST', table, Array.from({ length: Math.min(2500, count - i) }, (_, j) => ({ id: `${i + j}`, updated_at: now, ...row(i + j) })) as any);
  };
  await send('clients', clients, (i) => ({ name: `Cliente ${i}`, phone: '71 98765-4321' }));
  // Twenty visits a day, going backwards from eight days ahead: rows 160 to 179 fall on today, and
  // row 180 on yesterday, which is where the status turns to Realizado.
  await send('appointments', visits, (i) => ({ client_id: `${i % clients}`, date: day(8 - Math.floor(i / 20)), time: `${String(8 + (i % 12)).padStart(2, '0')}:00`, service: 'Corte', value: 50, status: i < 180 ? 'Agendado' : 'Realizado' }));
  // Waited for from before the page opens, or a quick request could be missed.
  const synced = page.waitForRequest((request) => request.url().includes('/products'), { timeout: 240_000 });
  await page.goto(app.url);
  await synced;
  await page.waitForTimeout(2000);
  return { app, browser, page, told, ask };
}
export async function profile(page: Page, work: () => Promise<void>, rate = 4, top = 40) {
  const cdp = await page.context().newCDPSession(page);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate });
  await cdp.send('Profiler.enable');
  await cdp.send('Profiler.setSamplingInterval', { interval: 500 });
  await cdp.send('Profiler.start');
  await work();
  const { profile } = await cdp.send('Profiler.stop');
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const byId = new Map(profile.nodes.map((n) => [n.id, n]));
  const self = new Map<number, number>();
  // The deltas are microseconds; the sums are milliseconds.
  profile.samples!.forEach((id, i) => self.set(id, (self.get(id) ?? 0) + (profile.timeDeltas![i] ?? 0) / 1000));
  const total = new Map<string, number>(), own = new Map<string, number>();
  const walk = (id: number, seen: Set<string>): number => {
    const n = byId.get(id)!; const name = `${n.callFrame.functionName || '(anon)'}:${n.callFrame.lineNumber}`;
    // A recursive function adds to its total only at its outermost call. For A > B > A with 1, 2
    // and 3 ms of their own, A totals 6 and not 9, while its own time is 4.
    const first = !seen.has(name); const next = first ? new Set(seen).add(name) : seen;
    let sum = self.get(id) ?? 0; own.set(name, (own.get(name) ?? 0) + sum);
    for (const c of n.children ?? []) sum += walk(c, next);
    if (first) total.set(name, (total.get(name) ?? 0) + sum);
    return sum;
  };
  walk(profile.nodes[0]!.id, new Set());
  const show = (m: Map<string, number>) => [...m].sort((a, b) => b[1] - a[1]).slice(0, top).map(([n, t]) => `${n} ${t.toFixed(0)}`).join(', ');
  console.log('COMPONENTS', show(new Map([...total].filter(([n]) => /^(use)?[A-Z]|^use|commit/.test(n)))));
  console.log('TOTAL', show(total)); console.log('SELF', show(own));
}
