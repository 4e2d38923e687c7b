/*
 * Each manifest goes through `readManifest` before `hasNewer`, so the rows also cover what missing
 * members turn into.
 */
import { hasNewer, readManifest } from './updates';

// The texts are compared only when a code is null or 0: 1.10.0 beats 1.9.9, since 10 > 9 as
// numbers.
test.each([
  ['a greater code, whatever the texts say', '2.0', 41, { version: '1.0', versionCode: 42 }, true],
  ['the same code under a greater version', '1.0', 42, { version: '2.0', versionCode: 42 }, false],
  ['versions where the code is missing', '1.9.9', null, { version: '1.10.0' }, true],
  ['a missing part, which counts as 0', '1.2', null, { version: '1.2.0', versionCode: 9 }, false],
  ['letters after the digits', '1.1', null, { version: '1.1-beta' }, false],
  ['a page of the site in place of the manifest', '1.0', 1, null, false],
])('%s', (_, version, code, manifest, newer) => {
  expect(hasNewer({ version, code }, readManifest(manifest))).toBe(newer);
});
