/*
 * Checks when rates are fetched anew, which source is used, and how they are put into words. The
 * network is replaced by a `fetch` that answers from `answers` and notes each address in `asked`,
 * while the cached copy lives in the device's key-value store. Both are reset before each test.
 */
import { keyValue } from '@/native/keyValue';

import { loadCachedRates, NO_RATES, refreshRates } from './rates';
import { brDate, mayBeOutdated, pct } from './rateText';

const HOUR = 3_600_000;
const cached = (hours: number) => ({
  ...NO_RATES,
  selic: 14,
  cdi: 13.9,
  fetchedAt: Date.now() - hours * HOUR,
});
const keep = (rates: object) => keyValue.set('edu_rates_v1', JSON.stringify(rates));

/** What the internet answers by a part of the address; everything else fails. */
let answers: Record<string, unknown> = {};
const asked: string[] = [];
beforeEach(async () => {
  answers = {};
  asked.length = 0;
  await keyValue.remove('edu_rates_v1');
  // A part without an entry in `answers` fails like a lost connection, so an empty object means
  // being offline.
  global.fetch = jest.fn(async (address: string) => {
    asked.push(address);
    const found = Object.keys(answers).find((part) => address.includes(part));
    if (!found) throw new TypeError('Failed to fetch');
    return { ok: true, json: async () => answers[found] };
  }) as never;
});

test('rates are asked for again after twelve hours, and without a network the last ones stay', async () => {
  await keep(cached(11));
  expect(await refreshRates()).toMatchObject({ selic: 14 });
  expect(asked).toEqual([]);

  const old = cached(13);
  await keep(old);
  // Equal in every field, `fetchedAt` included: a failed attempt must not make old rates look
  // fresh.
  expect(await refreshRates()).toEqual(old);
  answers = { 'edu-rates': { selic: 15, cdi: 14.9, ipca: 4.68, tr: null, date: '2026-11-05' } };
  const rates = await refreshRates();
  expect(rates).toMatchObject({ selic: 15, tr: null, date: '2026-11-05' });
  expect(loadCachedRates()).toEqual(rates);
});

test('the central bank itself is asked when the backend gives no rates', async () => {
  const series = (valor: string) => [{ data: '05/11/2026', valor }];
  // The text '15' is not a number, so the backend's answer is refused as a whole. The CDI has no
  // answer and stays null without spoiling the others.
  answers = { 'edu-rates': { selic: '15' }, 'sgs.432/': series('15.00'), 'sgs.226/': series('0.17') };
  expect(await refreshRates()).toMatchObject({ selic: 15, cdi: null, tr: 0.17, date: '2026-11-05' });
});

test('rates in words', () => {
  expect([pct(10.5), pct(null), brDate('2026-11-05'), brDate(null)]).toEqual([
    '10,50%',
    '—',
    '05/11/2026',
    '—',
  ]);
  // The limit itself still passes: 45 days are fine, 46 are not.
  const aged = (days: number) => mayBeOutdated(cached(days * 24), '2027-01-01');
  expect([aged(45), aged(46)]).toEqual([false, true]);
  // Fetched just now, but dated more than a year back.
  expect(mayBeOutdated({ ...cached(0), date: '2025-11-11' }, '2027-01-01')).toBe(true);
});
