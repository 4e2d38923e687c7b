import type { PdfLine } from '../pdf/lines';

/** The lines of a page from a drawing of it, in which two blanks part the cells. */
export const pdfLines = (drawing: string): PdfLine[] =>
  drawing.split('\n').flatMap((text, y) => {
    const cells = Array.from(text.matchAll(/\S+(?: \S+)*/g), ({ 0: s, index }) => ({
      x: index,
      w: s.length,
      s,
    }));
    return cells.length ? [{ y, cells, page: 1 }] : [];
  });
