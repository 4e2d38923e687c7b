/*
 * Provides the reference rates, from the device while they are fresh and otherwise from the
 * network. `refreshRates` asks the backend first and the central bank's public series second, and
 * falls back to the cached copy when both give nothing. In either source the Selic decides:
 * without it the answer counts as none, while the other rates may be null.
 */
import { accountKeys } from '@/lib/data/account/accountSwitch';
import { withinTime } from '@/lib/data/sync/withinTime';
import { today, type Day } from '@/lib/format/dates';
import { settings } from '@/native/settings';

import { EDU_CONFIG } from './config';

/** The country's reference rates, in percent a year. What isn't known is null. */
export interface RatesSnapshot {
  selic: number | null;
  cdi: number | null;
  /** Inflation of the last 12 months. */
  ipca: number | null;
  /** Percent a month: what a savings account yields on top. */
  tr: number | null;
  /** Of the Selic. */
  date: Day | null;
  /** In milliseconds. */
  fetchedAt: number | null;
}

export const NO_RATES: RatesSnapshot = {
  selic: null,
  cdi: null,
  ipca: null,
  tr: null,
  date: null,
  fetchedAt: null,
};

const KEY = 'edu_rates_v1';
/**
 * Twelve hours in milliseconds.
 */
const FRESH = 12 * 3_600_000;
const send = withinTime(15_000);

export function loadCachedRates(): RatesSnapshot {
  try {
    const stored = JSON.parse(accountKeys().get(KEY) ?? '{}') as Partial<RatesSnapshot> | null;
    // Spread over `NO_RATES`, so a field that the stored text lacks is null and not undefined.
    return { ...NO_RATES, ...stored };
  } catch {
    return NO_RATES;
  }
}

/** The rates of today, or the last ones that this device has had. */
export async function refreshRates(): Promise<RatesSnapshot> {
  const cached = loadCachedRates();
  if (cached.fetchedAt !== null && Date.now() - cached.fetchedAt < FRESH) return cached;
  // Taken before the requests, so the answer is stored through the keys that were in place when
  // the asking began.
  const keys = accountKeys();
  const found = (await askBackend().catch(() => null)) ?? (await askBank());
  if (!found) return cached;
  const rates = { ...found, fetchedAt: Date.now() };
  // A copy that can't be stored costs another request later, but the caller still gets the new
  // rates.
  await keys.set(KEY, JSON.stringify(rates)).catch(() => undefined);
  return rates;
}

async function askBackend(): Promise<RatesSnapshot | null> {
  const body = await read<Partial<Record<string, unknown>> | null>(
    `${settings.backend}/functions/v1/edu-rates`,
  );
  const number = (name: string) => (typeof body?.[name] === 'number' ? body[name] : null);
  const [selic, cdi, ipca, tr] = [number('selic'), number('cdi'), number('ipca'), number('tr')];
  const date = typeof body?.date === 'string' ? body.date : null;
  return selic === null ? null : { ...NO_RATES, selic, cdi, ipca, tr, date };
}

async function askBank(): Promise<RatesSnapshot | null> {
  const { series } = EDU_CONFIG;
  const numbers = [series.selic, series.cdi, series.ipca, series.tr];
  // Each series fails by itself; otherwise one lost answer would reject them all.
  const [selic, cdi, ipca, tr] = await Promise.all(numbers.map((one) => lastOf(one).catch(() => null)));
  if (!selic) return null;
  // The Selic is published ahead, until the day on which it is decided anew.
  const date = [selic.date, today()].sort()[0]!;
  // `??` keeps a rate of 0, which is a real value and not a missing one.
  const valueOf = (found?: { value: number } | null) => found?.value ?? null;
  return { ...NO_RATES, selic: selic.value, cdi: valueOf(cdi), ipca: valueOf(ipca), tr: valueOf(tr), date };
}

async function lastOf(series: number): Promise<{ value: number; date: Day } | null> {
  const path = `/dados/serie/bcdata.sgs.${series}/dados/ultimos/1?formato=json`;
  const [last] = await read<{ data: string; valor: string }[]>(settings.rates + path);
  const value = Number.parseFloat(last?.valor ?? '');
  // An empty list or an unreadable number gives null. The date is turned around, 05/11/2026 to
  // 2026-11-05, which lets dates be sorted as text.
  return last && Number.isFinite(value) ? { value, date: last.data.split('/').reverse().join('-') } : null;
}

async function read<Body>(address: string): Promise<Body> {
  const answer = await send(address, { credentials: 'omit' });
  // `fetch` doesn't reject on an error status, so it is turned into a failure here.
  if (!answer.ok) throw new Error(`${address} answered ${answer.status}`);
  return (await answer.json()) as Body;
}
