import { byDate, withChanges } from '@/lib/data/records/lists';
import { today } from '@/lib/format/dates';
import { lifeOf } from '@/lib/life/lifeOf';
import type { LifeRecords } from '@/lib/life/lifeRecords';
import { lifeRecords } from '@/lib/life/testing/lifeRecords';

import { appointments, clients } from './records';
import { median, report } from './report';

/** Milliseconds for the day at a glance. */
async function timeOf(records: LifeRecords): Promise<number> {
  const start = performance.now();
  await lifeOf(records, '08:00', async () => undefined);
  return performance.now() - start;
}

async function main(): Promise<void> {
  const day = today();
  let records = lifeRecords({
    today: day,
    clients: clients(10_000),
    appointments: appointments(50_000, day).sort(byDate),
  });
  const first = await timeOf(records);
  const again: number[] = [];
  for (let round = 0; round < 30; round += 1) {
    const visit = records.appointments[(round * 7919) % 50_000]!;
    const changes = new Map([[visit.id, { ...visit, value: round }]]);
    records = { ...records, appointments: withChanges(records.appointments, changes, byDate) };
    again.push(await timeOf(records));
  }
  const found = 'the day at a glance after one changed visit among 50,000 ÷ the first time';
  report(found, median(again) / first, 0.25);
}

void main();
