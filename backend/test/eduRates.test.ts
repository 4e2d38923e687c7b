/*
 * Runs a small HTTP server in place of the central bank and checks the rates that edu-rates serves
 * from it. The tests set the values that the bank answers with, read from asked which series were
 * requested, and age the saved rates to have them renewed.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { startBackend, type TestBackend } from './backend';

let backend: TestBackend;
let bank: Server;
/** What the central bank says of each series; without a value it fails. */
let values: Record<string, string | undefined>;
let asked: string[] = [];

beforeAll(async () => {
  backend = await startBackend();
  bank = createServer((request, answer) => {
    const series = /sgs\.(\d+)/.exec(request.url ?? '')?.[1] ?? '';
    asked.push(series);
    const valor = values[series];
    answer.writeHead(valor ? 200 : 503, { 'content-type': 'application/json' });
    answer.end(
      valor &&
        JSON.stringify([
          { data: '04/11/2026', valor: '1' },
          { data: '05/11/2026', valor },
        ]),
    );
  }).listen(0);
  process.env.CENTRAL_BANK_URL = `http://localhost:${(bank.address() as AddressInfo).port}`;
});
afterAll(async () => {
  delete process.env.CENTRAL_BANK_URL;
  bank.close();
  await backend.stop();
});

const rates = async () => (await fetch(`${backend.url}/functions/v1/edu-rates`)).json();
/**
 * Moves the saved time of the last asking back, so that no test has to wait for the rates to be
 * due again.
 */
const later = (hours: number) =>
  backend.db.query(`update edu_rates set asked_at = asked_at - ${hours} * interval '1 hour'`);

test('anybody gets the rates of the day, and the last ones while the bank is silent', async () => {
  const first = { selic: 15, cdi: 14.9, ipca: 4.68, tr: null, date: '2025-11-11' };
  values = { 432: '12.25', 4389: '12.15', 13522: '4.10' };
  // Series 226 has no value yet and fails, and with one of the four missing the other three are
  // not taken either.
  expect(await rates()).toEqual(first);
  values[226] = '0.1712';
  expect(await rates()).toEqual(first); // it is left alone for some minutes
  await later(1);

  // The last row of each series counts: 05/11/2026 gives the date and the value, and the '1' of
  // the day before is ignored.
  const today = { selic: 12.25, cdi: 12.15, ipca: 4.1, tr: 0.1712, date: '2026-11-05' };
  expect(await rates()).toEqual(today);
  asked = [];
  expect(await rates()).toEqual(today);
  expect(asked).toEqual([]);

  values = {};
  await later(7);
  expect(await rates()).toEqual(today);
  // One request for each series: the bank was asked again, and its failure left the saved rates as
  // they were.
  expect(asked).toHaveLength(4);
});

test('nobody else reads or changes them', async () => {
  const { client } = await backend.newUser();
  // A refusal and an empty list both pass here, while the update below has to end in an error.
  expect((await client.from('edu_rates').select()).data ?? []).toEqual([]);
  expect((await client.from('edu_rates').update({ selic: 1 }).eq('id', true)).error).not.toBeNull();
});
