/*
 * Checks how `readPdf` gathers the words of a file into lines, with a made-up file in place of the
 * native reader. Its pages give their text in ranges, and a page with too little text is read from
 * its picture instead. Each run also proves that the file is closed exactly once, whether reading
 * succeeds or fails.
 */
import { openPdf, type PdfTextItem } from '@/native/pdf';

import { readPdf, type PdfProgress } from './readPdf';

// Jest lifts this above the imports, so `readPdf` already gets the mocks.
jest.mock('@/native/pdf', () => ({ openPdf: jest.fn(), loadTextReader: async () => undefined }));

const word = (s: string, x: number, fields: Partial<PdfTextItem> = {}): PdfTextItem => ({
  ...{ s, x, y: 0, w: 30, h: 20 },
  ...fields,
});

/** Of the given file, all lines with their cells. */
async function read(pages: PdfTextItem[][], pictures: Record<number, PdfTextItem[]> = {}) {
  // Pages count from 1 and `last` is included, hence `slice(first - 1, last)`.
  const file = {
    pages: pages.length,
    text: jest.fn(async (first: number, last: number) =>
      pages.slice(first - 1, last).map((items, place) => ({ p: first + place, items })),
    ),
    words: async (page: number) => {
      if (!pictures[page]) throw new Error('no picture');
      return pictures[page];
    },
    close: jest.fn(),
  };
  jest.mocked(openPdf).mockResolvedValue(file);
  const progress: PdfProgress[] = [];
  // A failure becomes its text, so that the check on `close` below still runs.
  const result = await readPdf(new Uint8Array(), (one) => progress.push(one)).catch(String);
  expect(file.close).toHaveBeenCalledTimes(1);
  const lines =
    typeof result === 'object' ? result?.lines.map(({ cells }) => cells.map(({ s }) => s)) : result;
  return {
    lines,
    calls: file.text.mock.calls,
    progress: progress.map(({ done, phase }) => `${done} ${phase}`),
  };
}

test('pages are read by fours; one without text by its picture', async () => {
  const text = [word('a', 0), word('b', 100), word('c', 200)];
  // Place 5 is page 6. Its two words are too few to count as text; the three on the others
  // suffice.
  const pages = Array.from({ length: 9 }, (_, place) => (place === 5 ? text.slice(1) : text));
  const { lines, calls, progress } = await read(pages, { 6: [word('foto', 0)] });
  expect(lines?.[5]).toEqual(['foto']);
  expect(calls).toEqual([
    [1, 4],
    [5, 8],
    [9, 9],
  ]);
  expect(progress).toEqual(['0 texto', '4 texto', '5 ocr', '8 texto', '9 texto']);
});

test('a failure closes the file too', async () => expect((await read([[]])).lines).toBe('Error: no picture'));

// With a height of 20, being 3 or 6 lower is still the same line; 30 is the next. Gaps across
// decide the cells: 10 after PIX joins with a space, 5 within the amount without one, 30 before it
// separates.
test('recognised words become cells and lines, though they stand a little askew', async () => {
  const words = [
    word('RECEBIDO', 40, { y: 3 }),
    word('PIX', 0),
    word('80,', 100, { y: 6 }),
    word('00', 135, { y: 6 }),
    word('TARIFA', 0, { y: 30 }),
  ];
  expect((await read([[]], { 1: words })).lines).toEqual([['PIX RECEBIDO', '80,00'], ['TARIFA']]);
});
