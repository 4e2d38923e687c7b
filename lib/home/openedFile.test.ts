/*
 * Checks that a file link leads to the import screen and leaves its file waiting, while other
 * links leave nothing.
 */
import { screenOfFile } from './openedFile';
import { takePendingFile } from './pending';

test.each([
  ['content://bank/files/maio%202027.ofx', 'maio 2027.ofx'],
  ['FILE:///sdcard/extrato.csv?v=2', 'extrato.csv'],
  ['content://bank/files/', ''],
])('%s waits for the statement import', (uri, name) => {
  expect(screenOfFile(uri)).toBe('/extrato/importar');
  expect(takePendingFile()).toEqual({ name, uri });
});

// `100%` ends in a broken escape: decoding throws before a file is set.
test.each(['velmora:///agenda', 'content://bank/100%'])('%s is no file', (link) => {
  expect(screenOfFile(link)).toBeNull();
  expect(takePendingFile()).toBeNull();
});
