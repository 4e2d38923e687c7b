/*
 * Tests the cutting of texts and the chunked store over a map in memory, which can be told to fail
 * at a given write. Comparing the raw entries shows what the value alone can't: pieces left
 * behind.
 */
import { chunkedStore, splitBytes, type TextStore } from './chunkedStore';

function memoryStore(
  entries = new Map<string, string>(),
): TextStore & { entries: Map<string, string>; failAt?: number } {
  let writes = 0;
  return {
    entries,
    get: async (key) => entries.get(key) ?? null,
    // Writes are counted from the creation of the store, the failing one included; failAt is read
    // through this, so it can be set later.
    async set(key, value) {
      writes += 1;
      if (writes === this.failAt) throw new Error('full');
      entries.set(key, value);
    },
    del: async (key) => void entries.delete(key),
  };
}

// '€' takes 3 bytes: 1498 + 3 is over 1500, so it opens the second piece. The emoji takes 4, and
// 1497 + 4 is over as well.
test.each([
  ['', ['']],
  ['a'.repeat(1501), ['a'.repeat(1500), 'a']],
  ['a'.repeat(1498) + '€', ['a'.repeat(1498), '€']],
  ['a'.repeat(1497) + '😀b', ['a'.repeat(1497), '😀b']],
])('cuts by bytes, never inside a character', (text, parts) => {
  expect(splitBytes(text)).toEqual(parts);
});

test('a write that fails half-way leaves the value before it whole, and no litter', async () => {
  const store = memoryStore();
  const chunked = chunkedStore(store);
  await chunked.set('sb-x-auth-token', 'old'.repeat(1000));
  const before = new Map(store.entries);
  store.failAt = 5; // three pieces and a pointer are written; this is the second new piece
  await expect(chunked.set('sb-x-auth-token', 'new'.repeat(1000))).rejects.toThrow('full');
  // The first new piece had been stored by then, so it must have been deleted again.
  expect(store.entries).toEqual(before);
  expect(await chunked.get('sb-x-auth-token')).toBe('old'.repeat(1000));
});

test('a value in the layout of an earlier build is read, and cleared by the next write', async () => {
  const store = memoryStore(
    new Map([
      ['k.n', '2'],
      ['k.0', 'a'],
      ['k.1', 'b'],
    ]),
  );
  const chunked = chunkedStore(store);
  // There is no 'k.p', so the count in 'k.n' leads to the pieces.
  expect(await chunked.get('k')).toBe('ab');
  await chunked.set('k', 'c');
  expect(await chunked.get('k')).toBe('c');
  expect(store.entries.size).toBe(2); // one piece and its pointer
});
