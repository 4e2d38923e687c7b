/*
 * Checks ids against stored pairs, so that a changed hash fails.
 */
import { stableUuid } from './stableUuid';
import cases from './stableUuid.cases.json';

test.each(cases)('the id of "$text" is the same for ever', ({ text, id }) => {
  expect(stableUuid(text)).toBe(id);
});

test('it hears the second half of an emoji and each accent', () => {
  // Both emojis share their first UTF-16 unit, 0xD83D.
  expect(new Set(['😀', '😁', 'ca', 'ça', 'Ca', 'ca '].map(stableUuid)).size).toBe(6);
});
