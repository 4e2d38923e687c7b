/*
 * Checks the wording and the sizes of the front desk panel at the values where they change.
 */
import { panelLayout, panelScale } from './panelLayout';
import { dateText, shortName, whenLabel } from './panelTexts';

test.each([
  [0, 'agora'],
  [5, 'em 5 min'],
  [60, 'em 1 h'],
  [125, 'em 2 h 5 min'],
  [-12, 'há 12 min'],
  [-61, 'há 1 h 1 min'],
])('%s minutes are "%s"', (minutes, text) => {
  expect(whenLabel(minutes)).toBe(text);
});

test.each([
  [undefined, 'Cliente'],
  ['  ', 'Cliente'],
  ['ana', 'ana'],
  [' ana maria  souza ', 'ana S.'],
])('%j is shown as "%s"', (name, text) => {
  expect(shortName(name)).toBe(text);
});

// Months count from 0, so 11 is December. The hour is 23 in local time, when the UTC date may
// already be the next one.
test('a date in words', () => {
  expect(dateText(new Date(2026, 11, 17, 23).getTime())).toBe('quinta-feira, 17 de dezembro');
});

// The scale is the shorter side over 600, held between 1 and 1.6: 500 / 600 is raised to 1, and
// 1600 / 600 is cut to 1.6.
test.each([
  [899, 500, 'retrato', 1],
  [900, 500, 'paisagem', 1],
  [900, 900, 'retrato', 1.5],
  [1280, 800, 'paisagem', 800 / 600],
  [2560, 1600, 'paisagem', 1.6],
])('a window of %s × %s is %s', (width, height, layout, scale) => {
  expect([panelLayout(width, height), panelScale(width, height)]).toEqual([layout, scale]);
});
