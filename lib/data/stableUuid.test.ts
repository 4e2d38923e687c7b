import { stableUuid } from './stableUuid';

test.each([
  ['', '00000001-0000-4002-a000-000300000004'],
  ['abc', '97cadeb1-c689-4502-ae85-d4d3fabf10a4'],
])('the id of "%s" is the same for ever', (text, id) => {
  expect(stableUuid(text)).toBe(id);
});

test('it hears the second half of an emoji and each accent', () => {
  expect(new Set(['😀', '😁', 'ca', 'ça', 'Ca', 'ca '].map(stableUuid)).size).toBe(6);
});
