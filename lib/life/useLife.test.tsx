/*
 * Checks when the shared day of `LifeProvider` is worked out and when it is withheld. The records
 * come from `mockRecords` instead of the stores, and time moves only through `pass`, so a test
 * changes the records, lets some milliseconds go by and reads the output. The clock and the spy on
 * `lifeOf` are shared by the tests, which therefore reset what they depend on.
 */
import { act, render, screen } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';

import * as work from './lifeOf';
import type { LifeRecords } from './lifeRecords';
import { lifeRecords } from './testing/lifeRecords';
import { LifeProvider, useLife } from './useLife';

/**
 * Jest lifts `jest.mock` above the imports and accepts outside variables in a factory only if
 * their names begin with `mock`. Both factories read it when the hook is called, so a later
 * assignment takes effect on the next render.
 */
let mockRecords: LifeRecords | null = null;
jest.mock('./useLifeRecords', () => ({ useLifeRecords: () => mockRecords }));
jest.mock('@/lib/conta/bloqueio/AreaLockProvider', () => ({
  useAreaLock: () => ({ locked: mockRecords?.locked ?? [] }),
}));
jest.useFakeTimers({ now: new Date('2027-03-08T08:00') });

function Visits() {
  const { apptsToday = 'wait', freeSlot } = useLife()?.input ?? {};
  return <output title={freeSlot?.time}>{apptsToday}</output>;
}

function open(records: LifeRecords | null, isSeen = true) {
  const shown = () => <LifeProvider>{isSeen && <Visits />}</LifeProvider>;
  mockRecords = records;
  const { rerender } = render(shown());
  return {
    change(next: LifeRecords, seen = isSeen) {
      [mockRecords, isSeen] = [next, seen];
      rerender(shown());
    },
  };
}
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const shown = () => screen.getByRole('status').textContent;
const withVisits = (count: number, locked: LifeRecords['locked'] = []) =>
  lifeRecords({ locked, appointments: Array.from({ length: count }, () => visit()) });

test('the day is worked out once after several changes, and stays on show until then', async () => {
  const worked = jest.spyOn(work, 'lifeOf');
  const app = open(withVisits(1));
  expect(shown()).toBe('wait');
  await pass(0);
  expect(shown()).toBe('1');
  // The changes come 100 ms apart, so the old count still shows 100 ms after the last one. Three
  // changes cost one calculation, the second in all.
  for (const count of [2, 3, 4]) {
    app.change(withVisits(count));
    await pass(100);
  }
  expect(shown()).toBe('1');
  await pass(300);
  expect(shown()).toBe('4');
  expect(worked).toHaveBeenCalledTimes(2);
});

test('nothing is worked out for nobody', async () => {
  // Calls counted in the test before would otherwise still be on the spy.
  const worked = jest.spyOn(work, 'lifeOf').mockClear();
  const app = open(withVisits(1), false);
  await pass(1000);
  expect(worked).not.toHaveBeenCalled();
  app.change(withVisits(2), true);
  await pass(0);
  expect(shown()).toBe('2');
});

test('what an area told is gone the moment it is locked', async () => {
  const app = open(withVisits(1));
  await pass(0);
  // The day on show was found with no area locked, so `useLife` gives null in the very same
  // render, before any new calculation.
  app.change(withVisits(1, ['servicos']));
  expect(shown()).toBe('wait');
  await pass(400);
  expect(shown()).toBe('0');
});

test('a free time is not offered once it has passed', async () => {
  jest.setSystemTime(new Date(2027, 2, 8, 8));
  open(lifeRecords());
  await pass(0);
  screen.getByTitle('09:00');
  // The clock reaches 09:01, when the slot of 09:00 has begun and the hour has changed too; either
  // makes the figures stale.
  await pass(61 * 60_000);
  await pass(400);
  screen.getByTitle('09:30');
});
