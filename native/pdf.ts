import { File, Paths } from 'expo-file-system';

import { device } from './device';

/** A piece of text on a page, measured in units of that page. */
export interface PdfTextItem {
  s: string;
  x: number;
  /** Grows downward. The same for all that stands on one line. */
  y: number;
  w: number;
  /** Of its capital letters. */
  h: number;
  /** On which line the recogniser saw it. */
  line?: number;
}

export interface PageText {
  /** From 1. */
  p: number;
  items: PdfTextItem[];
}

export interface OpenPdf {
  pages: number;
  /** The text that the file holds for these pages, the last one included. A scanned page has none. */
  text(first: number, last: number): Promise<PageText[]>;
  /** The words that can be recognised in the picture of a page. */
  words(page: number): Promise<PdfTextItem[]>;
  close(): void;
}

/** What reads PDFs is there already: only a browser has to fetch it. */
export const loadPdfReader = async (): Promise<void> => undefined;
/** The same for what recognises the text of scanned pages. */
export const loadTextReader = async (): Promise<unknown> => undefined;

/** Null where this installation can't read PDFs. Whoever opens a file closes it. */
export async function openPdf(bytes: Uint8Array, uri = ''): Promise<OpenPdf | null> {
  const reader = device;
  if (!reader?.pdfPageCount) return null;
  // What another app hands over can't be opened at any place.
  const copy = uri.startsWith('file:') ? null : new File(Paths.cache, `extrato-${Date.now()}.pdf`);
  const path = copy?.uri ?? uri;
  const close = () => {
    try {
      copy?.delete();
    } catch {
      // The system empties this folder too.
    }
  };
  try {
    copy?.write(bytes);
    return {
      pages: await reader.pdfPageCount(path),
      text: async (first, last) => JSON.parse(await reader.pdfText(path, first, last)) as PageText[],
      words: async (page) => JSON.parse(await reader.pdfOcrPage(path, page)) as PdfTextItem[],
      close,
    };
  } catch (reason) {
    close();
    throw reason;
  }
}
