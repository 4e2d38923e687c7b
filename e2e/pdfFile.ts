/** A page as a bank would print it. Two blanks part the columns. */
export function pdfFile(drawing: string): Buffer {
  const texts = drawing.split('\n').flatMap((line, row) =>
    Array.from(line.matchAll(/\S+(?: \S+)*/g), ({ 0: text, index }) => {
      // Brackets delimit a text in PDF and the backslash escapes, so each gets a backslash in
      // front: (a) becomes \(a\).
      const inBrackets = text.replace(/[\\()]/g, '\\$&');
      // Places are in points from the bottom left. A text at index 10 of the third line gets x =
      // 30 + 10 × 6 = 90 and y = 800 - 2 × 16 = 768.
      return `1 0 0 1 ${30 + index * WIDTH} ${800 - row * 16} Tm (${inBrackets}) Tj`;
    }),
  );
  return pageWith(
    `BT /F 10 Tf ${texts.join('\n')} ET`,
    '/Font << /F 5 0 R >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Courier /Encoding /WinAnsiEncoding >>',
  );
}

/** A page as a scanner makes it: a picture of 1654 × 2339 dots. */
export const scannedFile = (jpeg: Buffer): Buffer =>
  pageWith(
    'q 595 0 0 842 0 0 cm /I Do Q',
    '/XObject << /I 5 0 R >>',
    `<< /Type /XObject /Subtype /Image /Width 1654 /Height 2339 /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode ${streamOf(jpeg.toString('latin1'))}`,
  );

/** Of a letter, at that size. */
const WIDTH = 6;

/**
 * Closes a dictionary that the caller has opened with <<. Characters can be counted as bytes
 * because the file is written as latin1.
 */
const streamOf = (content: string): string => `/Length ${content.length} >> stream\n${content}\nendstream`;

function pageWith(content: string, resources: string, resource: string): Buffer {
  // The place in this list gives the object its number. Both callers name the last one as 5 0 R,
  // so the order must stay.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << ${resources} >> >>`,
    `<< ${streamOf(content)}`,
    resource,
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, place) => {
    // Taken before the object is added, so the table points at its first digit.
    const at = file.length;
    file += `${place + 1} 0 obj ${object} endobj\n`;
    return `${String(at).padStart(10, '0')} 00000 n \n`;
  });
  // One more than the objects, for the free entry 0 that opens the table.
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer << /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF`;
  return Buffer.from(file + table + end, 'latin1');
}
