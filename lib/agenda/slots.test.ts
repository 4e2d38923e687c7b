/*
 * Checks which times of a day are open, which few of them are offered, and what is suggested for a
 * client's next visit. The cases for open times come from a shared table, while the other two are
 * listed here. Dates and hours are fixed, so the results rest on the calendar of March 2027.
 */
import type { Appointment } from '@/lib/data/records';
import { DEFAULT_HOURS } from '@/lib/perfil/defaults';

import { fmtMin } from './horarios/minutes';
import { freeSlots, openTimes, suggestNext, type SlotQuery } from './slots';
import { agendaOf } from './team';
import { classesOf, slotCases } from './testing/slotCases';
import { visit } from './testing/visit';
import { NO_CLASSES } from './turmas/ownClasses';

/**
 * Must stay a Monday, because the cases with hours of their own put them under the key '1'.
 */
const MONDAY = '2027-03-08';

test.each(slotCases)(
  'open times: $name',
  ({ booked = [], hours, minutes, open, timeOff, team, member, rotation, classes, ...rest }) => {
    const appts = booked.map(({ date = MONDAY, time, minutes, status }) =>
      visit({ date, time, durationMin: minutes, status: status as Appointment['status'] }),
    );
    // `agendaOf` comes after `rest`, so what it works out for the member replaces fields of the
    // same name. Times come back as minutes of the day and are put into words only for comparing.
    const times = openTimes({
      ...rest,
      date: MONDAY,
      ...agendaOf(member, { appts, classes: classesOf({ classes }), team: new Set(team), rotation }),
      durationMin: minutes,
      hours: hours ? { '1': hours } : DEFAULT_HOURS,
      timeOff: timeOff?.map((period) => ({ id: '1', label: 'Folga', ...period })),
    });
    expect(times.map(fmtMin)).toEqual(open);
  },
);

// Without a limit three times are offered. With `prefer` the nearest are chosen but given in order
// of time: 13:30 is nearer to 14:00 than 13:00, yet comes second.
test.each<[Partial<SlotQuery> & { booked?: string }, string[]]>([
  [{}, ['09:00', '11:00', '13:00']],
  [{ limit: 0 }, []],
  [{ limit: 999, notBefore: '16:00' }, ['16:00', '16:30', '17:00']],
  // 13:00 is as near as 15:00, and earlier.
  [{ prefer: '14:00', booked: '14:00', durationMin: 30, limit: 2 }, ['13:00', '13:30']],
])('free slots for %j', ({ booked = '10:00', ...query }, slots) => {
  const appts = [visit({ date: MONDAY, time: booked })];
  expect(freeSlots({ appts, classes: NO_CLASSES, date: MONDAY, hours: DEFAULT_HOURS, ...query })).toEqual(
    slots,
  );
});

describe('the next visit', () => {
  const query = { appts: [], classes: NO_CLASSES, hours: DEFAULT_HOURS, today: MONDAY };
  const appt = { date: MONDAY, time: '14:00' };

  // The wanted day is the visit's date plus the frequency, where 0 counts as 30 days. If it is
  // already past, today is the base: the 1st of February plus 7 is over, so the 8th of March plus
  // 7 gives the 15th. The times offered lie around the 14:00 of the last visit.
  test.each([
    ['a week later', { appt, frequencyDays: 7 }, '2027-03-15'],
    [
      'a week from today, the visit being long ago',
      { appt: { ...appt, date: '2027-02-01' }, frequencyDays: 7 },
      '2027-03-15',
    ],
    ['30 days later', { appt, frequencyDays: 0 }, '2027-04-07'],
    ['tomorrow at the soonest', { appt, frequencyDays: -5 }, '2027-03-09'],
    ['past a day with another visit', { appt, frequencyDays: 7, booked: ['2027-03-15'] }, '2027-03-16'],
    ['on Monday instead of a Sunday', { appt, frequencyDays: 6 }, '2027-03-15'],
  ])('%s', (_, given, date) => {
    expect(suggestNext({ ...query, ...given })).toEqual({ date, slots: ['13:30', '14:00', '14:30'] });
  });

  // The time off covers exactly 14 days, the 15th to the 28th. The search then gives up and
  // returns the first wanted day with no slots, so a caller has to expect an empty list.
  test('has no times when two weeks are full', () => {
    const timeOff = [{ id: '1', label: 'Férias', start: '2027-03-15', end: '2027-03-28' }];
    expect(suggestNext({ ...query, appt, frequencyDays: 7, timeOff })).toEqual({
      date: '2027-03-15',
      slots: [],
    });
  });
});
