/*
 * Covers the archive library from before its load to a round trip with accented names and texts.
 */
import { loadZip, zipLib } from './zip';

test('an archive is read once the library is there', async () => {
  // Has to run before `loadZip`: the module keeps the library once it is there, and this would no
  // longer throw.
  expect(zipLib).toThrow('Biblioteca de zip ainda não carregada (chame loadZip antes).');
  await loadZip();
  const { zipSync, unzipSync, strToU8, strFromU8 } = zipLib();
  const archive = zipSync({ 'mês/a.txt': strToU8('ação'), 'b.txt': strToU8('b') });
  const found = unzipSync(archive, { filter: ({ name }) => name.endsWith('a.txt') });
  expect(Object.keys(found)).toEqual(['mês/a.txt']);
  expect(strFromU8(found['mês/a.txt']!)).toBe('ação');
});
