/*
 * Checks how a storefront is translated between the shape the app works with and the one the
 * backend keeps, and which offers survive the cleaning that both directions share. The cases fix
 * the defaults of a missing storefront, the limit on highlights and the edges of the number
 * ranges.
 */
import { cleanPackages, fromVitrine, toVitrine } from './storefront';

const EMPTY = { whatsapp: false, highlights: [], packages: [], listed: false };

test('a storefront that was never set is an empty one', () => {
  expect(fromVitrine(null)).toEqual({ ...EMPTY, showNps: false });
  expect(toVitrine(undefined)).toEqual({ ...EMPTY, show_nps: false });
});

test('the catalog travels once any of its settings exists', () => {
  expect(fromVitrine({ catalog_hidden: null })).toMatchObject({
    catalog: false,
    catalogHidden: [],
    catalogNote: '',
  });
  expect(toVitrine({ ...fromVitrine(null), catalogNote: 'Oi' })).toMatchObject({
    catalog: false,
    catalog_hidden: [],
    catalog_note: 'Oi',
  });
});

test('highlights are texts, three at most', () => {
  expect(fromVitrine({ highlights: [1, 'a', 'b', 'c', 'd'] }).highlights).toEqual(['a', 'b', 'c']);
  expect(toVitrine({ ...fromVitrine(null), highlights: [' ', ' a ', 'b', 'c', 'd'] }).highlights).toEqual([
    'a',
    'b',
    'c',
  ]);
});

// The last case is 59 letters and an emoji of two UTF-16 units, 61 in all: a cut at 60 must drop
// the emoji whole and not keep half of it.
test.each<[fields: object, kept: object | null]>([
  [{ sessions: '10' }, { sessions: 10 }],
  [{ sessions: 2.5 }, { sessions: 3 }],
  [{ sessions: 0 }, null],
  [{ sessions: 1000 }, null],
  [{ sessions: undefined }, null],
  [{ price: null }, { price: 0 }],
  [{ price: 'abc' }, null],
  [{ price: -1 }, null],
  [{ name: '  ' }, null],
  [{ name: `${'a'.repeat(59)}💈` }, { name: 'a'.repeat(59) }],
])('an offer with %j becomes %j', (fields, kept) => {
  // Each case replaces a field of an offer that is valid otherwise, so a dropped one is due to
  // that field alone.
  const offer = { name: 'Mensal', sessions: 4, price: 180, note: '' };
  expect(cleanPackages([{ ...offer, ...fields }])).toEqual(kept ? [{ ...offer, ...kept }] : []);
});
