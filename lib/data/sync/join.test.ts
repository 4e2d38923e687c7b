/*
 * Checks how `join` merges two versions of a record, with a small made-up shape. Each case of the
 * table gives what either side changed against `BASE` and is joined twice, once from each device's
 * view, because both must arrive at the same record on their own. The last test leaves out the
 * base, where blank values and the order of steps can outweigh the later side.
 */
import { join } from './join';

/**
 * `things` has no entry in `keys`, so its items go by `id`. The cast to `never` lets this pass as
 * the shape of any kind.
 */
const shape = {
  groups: [
    ['price', 'fee'],
    ['step', 'at'],
  ],
  keys: { months: ['month'] },
  tables: ['hours', 'wages'],
  sums: { wages: 'paid' },
  counts: ['given'],
  unset: { kind: 'Other', paid: false },
  steps: { step: ['waits', 'called', 'served'] },
} as never;

/**
 * The numbers matter: `given` of 2, raised to 3 and to 4, makes 3 + 4 - 2 = 5, and Jan's 10,
 * raised to 15 and to 30.1, makes 35.1.
 */
const BASE = {
  note: '',
  given: 2,
  price: 10,
  fee: null,
  step: 'waits',
  at: null,
  things: [{ id: '1' }, { id: '2' }],
  months: [{ month: 'Jan', paid: 1 }],
  people: ['Ana', 'Bia'],
  hours: { Mon: 'open', Tue: 'open' },
  wages: { Jan: { paid: 10, at: 1 }, Feb: { paid: 10, at: 1 } },
};

/** What each side changed, the second one later, and what comes of it. */
test.each<[rule: string, earlier: object, later: object, joined: object]>([
  ['each field from the side that changed it', { note: 'x' }, { price: 12 }, { note: 'x', price: 12 }],
  ['of one field, the later', { note: 'x' }, { note: 'y' }, { note: 'y' }],
  ['what both counted, one after the other', { given: 3 }, { given: 4 }, { given: 5 }],
  ['what goes together stays together', { price: 0, fee: 5 }, { price: 12 }, { price: 12, fee: null }],
  [
    'whoever is ahead, with all that goes with it',
    { step: 'served', at: 5 },
    { step: 'called', at: 6 },
    { step: 'served', at: 5 },
  ],
  [
    'things: one taken out, one changed, one new from each side',
    { things: [{ id: '2', a: 1 }, { id: '3' }] },
    { things: [{ id: '1' }, { id: '2' }, { id: '4' }] },
    { things: [{ id: '2', a: 1 }, { id: '3' }, { id: '4' }] },
  ],
  [
    'things without an id, by what names them',
    { months: [] },
    {
      months: [
        { month: 'Jan', paid: 1 },
        { month: 'Feb', paid: 2 },
      ],
    },
    { months: [{ month: 'Feb', paid: 2 }] },
  ],
  [
    'names',
    { people: ['Bia', 'Caio'] },
    { people: ['Ana', 'Bia', 'Davi'] },
    { people: ['Bia', 'Caio', 'Davi'] },
  ],
  [
    'a table, name by name',
    { hours: { Mon: 'shut', Tue: 'open', Wed: 'open' } },
    { hours: { Mon: 'open' } },
    { hours: { Mon: 'shut', Wed: 'open' } },
  ],
  [
    'names inside a table',
    { hours: { Wed: ['Ana'] } },
    { hours: { Wed: ['Bia'] } },
    { hours: { Wed: ['Ana', 'Bia'] } },
  ],
  [
    'amounts inside a table, added up; what both took back is gone',
    { wages: { Jan: { paid: 15, at: 2 } } },
    { wages: { Jan: { paid: 30.1, at: 3 }, Mar: { paid: 5, at: 3 } } },
    { wages: { Jan: { paid: 35.1, at: 3 }, Mar: { paid: 5, at: 3 } } },
  ],
  [
    'an order that only one has changed',
    { things: [{ id: '2' }, { id: '1' }] },
    { note: 'y' },
    {
      things: [{ id: '2' }, { id: '1' }],
      note: 'y',
    },
  ],
])('%s', (_rule, earlier, later, joined) => {
  const [a, b] = [
    { ...BASE, ...earlier },
    { ...BASE, ...later },
  ];
  const expected = { ...BASE, ...joined };
  expect(join({ mine: a, theirs: b, base: BASE, isMineLater: false }, shape)).toEqual(expected);
  // The same clash seen from the other device: sides and `isMineLater` swap together, so `b` stays
  // the later one.
  expect(join({ mine: b, theirs: a, base: BASE, isMineLater: true }, shape)).toEqual(expected);
});

/**
 * `UNSAID` repeats the `unset` values of the shape, which count as blank although 'Other' and
 * false are not empty.
 */
const [UNSAID, SAID] = [
  { kind: 'Other', paid: false },
  { kind: 'Food', paid: true },
];

test('when nobody knows what was before, the later counts, but what nobody typed replaces nothing', () => {
  const mine = { note: 'x', price: null, fee: null, people: ['Ana'], step: 'waits', none: null, ...UNSAID };
  const theirs = { note: 'y', price: 5, fee: 1, people: ['Bia'], step: 'served', none: null, ...SAID };
  // `mine` is later and wins `note`, but its `price` and `fee` are both blank, so that pair comes
  // from `theirs`. Without a base a removed name can't be told from a new one, so both people
  // stay, the earlier side's first.
  expect(join({ mine, theirs, base: undefined, isMineLater: true }, shape)).toEqual({
    note: 'x',
    price: 5,
    fee: 1,
    people: ['Bia', 'Ana'],
    step: 'served',
    at: undefined,
    none: null,
    ...SAID,
  });
});
