/** A page as a bank would print it. Two blanks part the columns. */
export function pdfFile(drawing: string): Buffer {
  const texts = drawing.split('\n').flatMap((line, row) =>
    Array.from(line.matchAll(/\S+(?: \S+)*/g), ({ 0: text, index }) => {
      const inBrackets = text.replace(/[\\()]/g, '\\$&');
      return `1 0 0 1 ${30 + index * WIDTH} ${800 - row * 16} Tm (${inBrackets}) Tj`;
    }),
  );
  const content = `BT /F 10 Tf ${texts.join('\n')} ET`;
  return fileOf([
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    `<< /Length ${content.length} >> stream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Courier /Encoding /WinAnsiEncoding >>',
  ]);
}

/** Of a letter, at that size. */
const WIDTH = 6;

function fileOf(objects: string[]): Buffer {
  let file = '%PDF-1.4\n';
  const places = objects.map((object, place) => {
    const at = file.length;
    file += `${place + 1} 0 obj ${object} endobj\n`;
    return `${String(at).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer << /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF`;
  return Buffer.from(file + table + end, 'latin1');
}
