/*
 * Checks the dark hours, and how a stored record is read when it is sound, partly wrong or
 * unreadable.
 */
import { darkBySchedule, DEFAULT_PREFS, readPrefs } from './prefs';

/**
 * Without a zone the text is taken as local time, which is what `getHours` gives back.
 */
const at = (time: string) => new Date(`2025-02-03T${time}:00`);

// Undefined brings in the default hours, 18:00 to 06:00. 25:70 is capped to 23:59, so that minute
// is already dark.
test.each([
  ['17:59', undefined, undefined, false],
  ['18:00', undefined, undefined, true],
  ['05:59', undefined, undefined, true],
  ['06:00', undefined, undefined, false],
  ['08:00', '08:00', '20:00', true],
  ['20:00', '08:00', '20:00', false],
  ['12:00', '12:00', '12:00', false],
  ['07:30', '7:30', '08:00', true],
  ['23:59', '25:70', '06:00', true],
  ['23:00', '', '06:00', false],
])('at %s, dark from %s to %s: %s', (time, from, to, dark) => {
  expect(darkBySchedule(at(time), from, to)).toBe(dark);
});

test('a stored record lies over the defaults and keeps what a later version wrote', () => {
  const read = readPrefs(JSON.stringify({ font: 'GG', areas: ['loja', 'casa'], fromTheFuture: 1 }));
  expect(read).toEqual({
    ...DEFAULT_PREFS,
    font: 'GG',
    areas: ['loja'],
    workspace: 'loja',
    fromTheFuture: 1,
  });
});

test('a record that is damaged gives a working theme', () => {
  expect(readPrefs(null)).toEqual(DEFAULT_PREFS);
  expect(readPrefs('{"font":')).toEqual(DEFAULT_PREFS);
  expect(readPrefs('null')).toMatchObject(DEFAULT_PREFS);
  // `XL` is no key of the font scale and 5 is no list, so both are dropped.
  expect(readPrefs('{"font":"XL","tipsSeen":5}')).toMatchObject(DEFAULT_PREFS);
});
