/*
 * Checks how the visits of a day, its working spans and the current minute become the hours shown,
 * the minute the day opens at and the lanes visits stand in. Each table writes visits as short
 * texts, which `day` turns into items. The clock goes in twice, to `day` for who is late and as a
 * minute to the tested function, so where lateness counts both have to be the same time.
 */
import { DEFAULT_HOURS } from '@/lib/perfil/defaults';

import { dayItems, type DayItem } from './dayItems';
import { toMin, fmtMin } from './horarios/minutes';
import { lanes } from './lanes';
import { visit } from './testing/visit';
import { openingMin, scrollTargetMin, timelineRange, workSpans, type WorkSpan } from './timeline';

const DAY = '2027-03-08';

/** Visits by their time and minutes: "09:00 60". What is left out counts as an hour. */
function day(visits: string[], now = '00:00'): DayItem[] {
  const booked = visits.map((text) => {
    const [time = '', minutes] = text.split(' ');
    return visit({ id: text, date: DAY, time, durationMin: Number(minutes ?? 0) });
  });
  // Without an offset the text is read as local time, so the result does not hang on the time zone
  // of the machine.
  return dayItems(booked, [], DAY, new Date(`${DAY}T${now}:00`).getTime());
}

const minuteOf = (time: string | null) => (time === null ? null : toMin(time));

const OPEN_FROM_NINE: WorkSpan[] = [[540, 1080]];

// A range has at least six hours and ends by midnight: a visit at 22:00 would need 22:00 to 28:00,
// so the end is cut to 24:00 and the start moves back to 18:00.
test.each<[string, string[], WorkSpan[], string | null, string]>([
  ['nothing to show', [], [], null, '08:00–19:00'],
  ['late in the evening', [], [], '22:40', '08:00–24:00'],
  ['one visit on a closed day', ['14:00 45'], [], null, '14:00–20:00'],
  ['one visit late on a closed day', ['22:00'], [], null, '18:00–24:00'],
  ['a visit before and one after the hours', ['07:15', '18:30'], OPEN_FROM_NINE, null, '07:00–20:00'],
  ['now before the hours', [], OPEN_FROM_NINE, '08:20', '07:00–18:00'],
])('a timeline with %s', (_, visits, spans, now, hours) => {
  const { start, end } = timelineRange(day(visits), spans, minuteOf(now));
  expect(`${fmtMin(start)}–${fmtMin(end)}`).toBe(hours);
});

// At 15:10 a visit of 14:20 is 50 minutes late, within the hour allowed, so the day opens 30
// minutes before it. One of 09:00 is past that hour, and now counts instead.
test.each<[string, string[], string | null, string]>([
  ['at the first visit on another day', ['15:00', '11:00'], null, '10:30'],
  ['at the start of an empty day', [], null, '09:30'],
  ['a little before now', ['09:00', '16:00'], '15:10', '14:40'],
  ['at a client who is late', ['14:20'], '15:10', '13:50'],
  ['not at one who was due hours ago', ['09:00'], '15:10', '14:40'],
  ['never before its first hour', ['09:00'], '09:10', '09:00'],
])('a day opens %s', (_, visits, now, time) => {
  // Null would not bring in the default of `day`; undefined does.
  const target = scrollTargetMin(day(visits, now ?? undefined), minuteOf(now), 540);
  expect(fmtMin(target)).toBe(time);
});

// With 60 minutes in sight, now at 550 must stay 30 minutes above the lower edge: 550 + 30 - 60 =
// 520, rounded down to the slot at 510.
test.each([
  ['a little before now', ['15:00'], 120, '08:30'],
  ['at a client who is late', ['08:15'], 120, '07:30'],
  ['later, where now would be out of sight', ['08:15'], 60, '08:30'],
])('today opens %s', (_, visits, inSight, time) => {
  const grid = { start: 420, end: 1080, step: 30 };
  expect(fmtMin(openingMin(day(visits, '09:10'), minuteOf('09:10'), grid, inSight))).toBe(time);
});

test.each([
  ['09:00 60, 09:30 30, 10:00 60', '0/2, 1/2, 0/1'],
  ['09:00 60, 09:00 60, 09:45 60, 10:00 60', '0/3, 1/3, 2/3, 0/3'],
  // Nothing is too short to be seen, and a visit without a length takes an hour.
  ['09:00 5, 09:10 30', '0/2, 1/2'],
  ['09:00, 09:55 30', '0/2, 1/2'],
])('%s stand in the lanes %s', (visits, expected) => {
  // `day` takes the text as id, so two visits of "09:00 60" would share one; the index keeps them
  // apart.
  const items = day(visits.split(', ')).map((item, index) => ({ ...item, a: { ...item.a, id: `${index}` } }));
  expect([...lanes(items).values()].map(({ lane, of }) => `${lane}/${of}`).join(', ')).toBe(expected);
});

test('a day works in the hours of its weekday', () => {
  expect(workSpans(DEFAULT_HOURS, DAY)).toEqual([
    [540, 720],
    [780, 1080],
  ]);
  expect(workSpans(DEFAULT_HOURS, '2027-03-07')).toEqual([]);
  // A span that ends before it starts is dropped.
  expect(workSpans({ '1': [['18:00', '09:00']] }, DAY)).toEqual([]);
});
