import { loadTextReader, openPdf } from '@/native/pdf';

import { fetched } from '../leitura/fetched';

import { ocrLines, pdfboxLines, type PdfLine } from './lines';

export interface PdfReadResult {
  lines: PdfLine[];
  pages: number;
  /** How many of them were pictures in which text was recognised. */
  ocrPages: number;
}

export interface PdfProgress {
  /** Pages. */
  done: number;
  /** 0 while the file is being opened. */
  total: number;
  phase: 'texto' | 'ocr';
}

/** So many pages are asked for at once. */
const GROUP = 4;

/**
 * The lines of all pages of a PDF. Null where this installation can't read one. What `onProgress` throws ends the
 * reading.
 */
export async function readPdf(
  bytes: Uint8Array,
  onProgress: (progress: PdfProgress) => void = () => undefined,
  uri?: string,
): Promise<PdfReadResult | null> {
  const file = await openPdf(bytes, uri);
  if (!file) return null;
  const total = file.pages;
  const lines: PdfLine[] = [];
  let ocrPages = 0;
  try {
    for (let first = 1; first <= total; first += GROUP) {
      onProgress({ done: first - 1, total, phase: 'texto' });
      for (const { p, items } of await file.text(first, Math.min(total, first + GROUP - 1))) {
        if (hasText(items)) {
          lines.push(...pdfboxLines(items, p));
          continue;
        }
        onProgress({ done: p - 1, total, phase: 'ocr' });
        await fetched(loadTextReader(), 'lê páginas escaneadas');
        const words = await file.words(p);
        if (words.length > 0) ocrPages++;
        lines.push(...ocrLines(words, p));
      }
    }
    onProgress({ done: total, total, phase: 'texto' });
    return { lines, pages: total, ocrPages };
  } finally {
    file.close();
  }
}

/** Scanners write a stamp or a page number over their pictures. */
const hasText = (items: readonly { s: string }[]): boolean => items.filter(({ s }) => s.trim()).length >= 3;
