import type { BackendClient } from '@/lib/data/sync/backend';
import type { Month } from '@/lib/format/months';

import type { AccountantSummary } from './report';

/** A month as it was when the person closed it. */
export interface MonthClosing {
  month: Month;
  summary: AccountantSummary;
  closed_at: string;
}

export type Closings = ReadonlyMap<Month, MonthClosing>;

const READ = 'month, summary, closed_at';

export async function loadClosings(client: BackendClient): Promise<Closings> {
  const { data } = await client.from('month_closings').select(READ).throwOnError();
  return new Map(data.map((row) => [row.month, row as MonthClosing]));
}

/** Closes a month, or closes it again. `pending` counts what was still to be looked at. */
export async function saveClosing(
  client: BackendClient,
  userId: string,
  summary: AccountantSummary,
  pending: number,
): Promise<MonthClosing> {
  const row = {
    user_id: userId,
    month: summary.month,
    summary,
    pending,
    closed_at: new Date().toISOString(),
  };
  const { data } = await client.from('month_closings').upsert(row).select(READ).single().throwOnError();
  return data as MonthClosing;
}

export const closingTimes = (closings: Closings): ReadonlyMap<Month, string> =>
  new Map([...closings.values()].map(({ month, closed_at }) => [month, closed_at]));
