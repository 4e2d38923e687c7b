/*
 * Compares finding the day at a glance and the insights again, after one visit has changed, with
 * finding them the first time. measure builds its own records, times one first call and then
 * thirty rounds of a change and a call, with only the call inside the clock.
 */
import { byDate, withChanges } from '@/lib/data/records/lists';
import { today } from '@/lib/format/dates';
import { lifeOf } from '@/lib/life/lifeOf';
import type { LifeRecords } from '@/lib/life/lifeRecords';
import { lifeRecords } from '@/lib/life/testing/lifeRecords';
import { insights } from '@/lib/negocio/insights/insights';
import { DEFAULT_HOURS } from '@/lib/perfil/defaults';

import { appointments, clients } from './records';
import { median, report } from './report';

/** How long it takes to find something out anew after one of 50,000 visits has changed. */
async function measure(
  what: string,
  aim: number,
  find: (records: LifeRecords) => Promise<unknown>,
): Promise<void> {
  const day = today();
  let visits = appointments(50_000, day).sort(byDate);
  let records = lifeRecords({ today: day, clients: clients(10_000), appointments: visits });
  const time = async () => {
    const start = performance.now();
    await find(records);
    return performance.now() - start;
  };
  // Has to stay ahead of the loop: it is the one call with no earlier call on these records, and
  // the others are divided by it.
  const first = await time();
  const again: number[] = [];
  for (let round = 0; round < 30; round += 1) {
    // Jumps about the list instead of going along it: round 1 takes place 7,919 and round 7 place
    // 5,433.
    const visit = visits[(round * 7919) % 50_000]!;
    visits = withChanges(visits, new Map([[visit.id, { ...visit, value: round }]]), byDate);
    // Makes a new object around the new list and keeps the other lists as they are, so comparing
    // by identity tells what changed.
    records = { ...records, appointments: visits };
    again.push(await time());
  }
  const found = `${what} after one changed visit among 50,000 ÷ the first time`;
  report(found, median(again) / first, aim, `${Math.round(median(again))} and ${Math.round(first)} ms`);
}

async function main(): Promise<void> {
  await measure('the day at a glance', 0.25, (records) => lifeOf(records, '08:00', async () => undefined));
  await measure('the insights', 0.4, async ({ appointments, ...records }) =>
    insights({
      hours: DEFAULT_HOURS,
      ...records,
      appts: appointments,
      services: records.profile.services,
      products: [],
      moves: [],
    }),
  );
}

void main();
