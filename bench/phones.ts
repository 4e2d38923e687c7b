import type { Browser, Page, Response } from 'playwright-core';

import { phone, type App } from '@/e2e/app';
import { newPerson, type Ask } from '@/e2e/person';

/** Rows that the backend takes at once. */
const PIECE = 2500;
const FIRST = ['Ana', 'João', 'Bia', 'Caio', 'Érica', 'Marcos', 'Zeca', 'Rita', 'Luís', 'Íris'];
const LAST = ['Souza', 'Lima', 'Reis', 'Dias', 'Moura', 'Pinto', 'Alves', 'Rocha', 'Melo', 'Nunes'];

/** A phone that has all of so many records, open at the clients. */
export async function phoneWith(
  app: App,
  browser: Browser,
  counts: { clients: number; visits: number },
): Promise<Page> {
  const page = await phone(browser);
  page.setDefaultTimeout(60_000); // the machine may be busy with other work
  const ask = await newPerson(app, page);
  await page.goto('about:blank');
  await sendRows(ask, 'clients', counts.clients, (i) => ({
    name: `${FIRST[i % 10]} ${LAST[Math.floor(i / 10) % 10]} ${LAST[Math.floor(i / 100) % 10]}`,
    phone: `(71) 9${String((i * 7919) % 1e8).padStart(8, '0')}`,
  }));
  // Twelve a day, those of today and of a week ahead still to come.
  await sendRows(ask, 'appointments', counts.visits, (i) => ({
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

/** Puts so many records into a table of the backend, with their places for ids. */
export async function sendRows(
  ask: Ask,
  table: string,
  count: number,
  row: (i: number) => object,
): Promise<void> {
  const now = Date.now();
  const rows = Array.from({ length: count }, (_, i) => ({ id: `${i}`, updated_at: now, ...row(i) }));
  for (let i = 0; i < count; i += PIECE) await ask('POST', table, rows.slice(i, i + PIECE));
}

/** Whether it answers a sync that finds nothing to read. */
export async function isWithoutNews(answer: Response): Promise<boolean> {
  if (!answer.url().endsWith('/rpc/sync_news') || answer.status() !== 200) return false;
  const { news } = (await answer.json()) as { news: string[] };
  return news.length === 0;
}

export const dayIn = (days: number): string =>
  new Date(Date.now() + days * 86_400_000).toLocaleDateString('sv', { timeZone: 'America/Sao_Paulo' });
