/*
 * Checks what is worked out and shown of attachments, mostly at the edges where padding, rounding
 * or a unit changes the result.
 */
import { dataUriBytes, extOf, fmtDuration, fmtSize, normAudioMime } from './attachments';

test.each([
  ['data:x,AAAA', 3],
  ['data:x,AAA=', 2],
  ['data:x,AA==', 1],
  ['AAAA', 3],
  ['data:x,', 0],
])('%s stands for %i bytes', (uri, bytes) => expect(dataUriBytes(uri)).toBe(bytes));

// 1048575 bytes are just under 1024 KB, so they stay in KB although rounding shows 1024.
test.each([
  [undefined, ''],
  [0, '1 KB'],
  [1536, '2 KB'],
  [1048575, '1024 KB'],
  [1048576, '1.0 MB'],
  [10485760, '10.0 MB'],
])('%s bytes read as "%s"', (bytes, text) => expect(fmtSize(bytes)).toBe(text));

// Rounding comes before the split into minutes: 59,500 ms become 60 seconds, hence 1:00 and not
// 0:60.
test.each([
  [null, ''],
  [600, '0:01'],
  [59_500, '1:00'],
  [300_000, '5:00'],
])('%s milliseconds read as "%s"', (time, text) => expect(fmtDuration(time)).toBe(text));

test('a recording keeps its type, and has a file name that fits', () => {
  const types = ['audio/webm;codecs=opus', 'Audio/OGG', 'audio/x-m4a', 'text/plain', ''].map(normAudioMime);
  expect(types).toEqual(['audio/webm', 'audio/ogg', 'audio/mp4', 'audio/mp4', 'audio/mp4']);
  expect(types.map(extOf)).toEqual(['webm', 'ogg', 'm4a', 'm4a', 'm4a']);
});
