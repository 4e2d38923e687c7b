import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { createFigures } from '@/lib/data/createFigures';
import { timeOf, type Time } from '@/lib/format/dates';

import { lifeOf } from './lifeOf';
import type { Life } from './records';
import { useLifeRecords } from './useLifeRecords';

const hourOf = (time: Time) => time.slice(0, 2);

const figures = createFigures(
  useLifeRecords,
  async (records, breath) => {
    const now = timeOf(new Date());
    return { life: await lifeOf(records, now, breath), hour: hourOf(now), locked: records.locked };
  },
  // Visits end meanwhile, and a free time begins.
  ({ life: { input }, hour }, now) =>
    hour !== hourOf(now) || (input.freeSlot?.date === input.today && input.freeSlot.time < now),
);

export const LifeProvider = figures.Provider;

/** The day at a glance, the same for all screens. Null until it was worked out for the first time. */
export function useLife(): Life | null {
  const found = figures.use();
  const { locked } = useAreaLock();
  // What was found before an area was locked must not show one moment longer.
  return found && locked.every((area) => found.locked.includes(area)) ? found.life : null;
}
