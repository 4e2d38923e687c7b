import type { Handler } from '../_shared/context.ts';

import { askBank, type Rates } from './askBank.ts';

const HOUR = 3_600_000;
/** An answer of the bank counts for so long; after a failure it is asked again much sooner. */
const FRESH = 6 * HOUR;
const RETRY = HOUR / 6;

/** The country's rates, for anybody. While the central bank doesn't answer, the last ones with their date. */
export const handler: Handler = async (_request, { admin, env }) => {
  const table = admin().from('edu_rates');
  const { data: kept } = await table
    .select('selic, cdi, ipca, tr, date')
    .single<Partial<Rates>>()
    .throwOnError();

  // Whoever moves the time on asks the bank; all others have the last answer meanwhile.
  const now = Date.now();
  const { data: claimed } = await table
    .update({ asked_at: time(now - FRESH + RETRY) })
    .lt('asked_at', time(now - FRESH))
    .select('id')
    .throwOnError();
  if (claimed.length === 0) return Response.json(kept);

  try {
    const rates = await askBank(env('CENTRAL_BANK_URL') || 'https://api.bcb.gov.br');
    await table
      .update({ ...rates, asked_at: time(now) })
      .eq('id', true)
      .throwOnError();
    return Response.json(rates);
  } catch {
    return Response.json(kept);
  }
};

const time = (moment: number): string => new Date(moment).toISOString();
