import type { PDFPageProxy, TextContent, TextItem } from 'pdfjs-dist/types/src/display/api';

import type { OpenPdf, PdfTextItem } from './pdf';
import { readText } from './textReader';

export { loadTextReader } from './textReader';

const FOLDER = '/vendor/pdf/';
const WORKER = `${FOLDER}pdf.worker.min.js`;

/** Dots of the picture for each unit of a page: 300 to the inch, as the recogniser likes it. */
const SCALE = 300 / 72;
/** Some scanners make a page of metres, and browsers no picture of that size. */
const LONGEST_SIDE = 3600;

// The edition for browsers that are some years old.
const load = () => import('pdfjs-dist/legacy/build/pdf.mjs');

/** Fetches what reads PDFs, which comes with the first one. */
export async function loadPdfReader(): Promise<void> {
  const { GlobalWorkerOptions, version } = await load();
  // Browsers keep it for long, and one of another version refuses to work.
  const address = `${WORKER}?v=${version}`;
  const worker = await fetch(address);
  if (!worker.ok) throw new Error(`${address}: ${worker.status}`);
  GlobalWorkerOptions.workerSrc = address;
}

/** The file stays on the device. `loadPdfReader` comes first. */
export async function openPdf(bytes: Uint8Array): Promise<OpenPdf> {
  const { getDocument } = await load();
  // The worker takes the bytes away from whoever gives them.
  const loading = getDocument({ data: bytes.slice(), wasmUrl: FOLDER });
  const file = await loading.promise.catch(async (reason: unknown) => {
    await loading.destroy();
    throw reason;
  });
  return {
    pages: file.numPages,
    text: (first, last) =>
      Promise.all(
        Array.from({ length: last - first + 1 }, async (_, place) => {
          const p = first + place;
          return { p, items: await itemsOf(await file.getPage(p)) };
        }),
      ),
    words: async (page) => wordsOf(await file.getPage(page)),
    close: () => void loading.destroy(),
  };
}

async function itemsOf(page: PDFPageProxy): Promise<PdfTextItem[]> {
  const view = page.getViewport({ scale: 1 });
  return (await contentOf(page))
    .filter((item): item is TextItem => 'str' in item)
    .map(({ str, transform, width, height }) => {
      const [x, y] = view.convertToViewportPoint(transform[4], transform[5]) as [number, number];
      return { s: str, x, y, w: width, h: 0.7 * height };
    });
}

/** As `getTextContent()` gives it, which goes through the stream in a way that Safari lacks. */
async function contentOf(page: PDFPageProxy): Promise<TextContent['items']> {
  const reader = (page.streamTextContent() as ReadableStream<TextContent>).getReader();
  const items: TextContent['items'] = [];
  for (;;) {
    const { done, value } = await reader.read();
    if (done) return items;
    items.push(...value.items);
  }
}

async function wordsOf(page: PDFPageProxy): Promise<PdfTextItem[]> {
  const { width, height } = page.getViewport({ scale: 1 });
  const viewport = page.getViewport({ scale: Math.min(SCALE, LONGEST_SIDE / Math.max(width, height)) });
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [viewport.width, viewport.height];
  await page.render({ canvas, viewport }).promise;
  const { blocks } = await readText(canvas, true);
  // Some browsers keep the memory of a picture until it has no size.
  canvas.width = canvas.height = 0;
  const lines = (blocks ?? []).flatMap(({ paragraphs }) =>
    paragraphs.flatMap((paragraph) => paragraph.lines),
  );
  return lines.flatMap(({ words, bbox: { y0 } }, line) =>
    words.map(({ text, bbox }) => ({
      s: text,
      x: bbox.x0,
      y: y0,
      w: bbox.x1 - bbox.x0,
      h: bbox.y1 - bbox.y0,
      line,
    })),
  );
}
