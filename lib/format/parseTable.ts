/**
 * Cuts a spreadsheet that was saved as text, or copied, into rows of cells. The first line tells what stands between
 * them. Rows without any text are left out.
 */
export function parseTable(text: string): string[][] {
  const written = text.replace(/^\ufeff?[\r\n]*/, '');
  const between = delimiterOf(written.split('\n', 1)[0]!);
  const rows: string[][] = [];
  let row: string[] = [];
  let cell = '';
  let quoted = false;

  const endCell = () => {
    row.push(cell.trim());
    cell = '';
  };
  const endRow = () => {
    endCell();
    if (row.some(Boolean)) rows.push(row);
    row = [];
  };
  for (let at = 0; at < written.length; at += 1) {
    const letter = written[at]!;
    if (letter === '"') {
      const doubled = quoted && written[at + 1] === '"';
      if (doubled) {
        cell += letter;
        at += 1;
      } else quoted = !quoted;
    } else if (quoted) cell += letter;
    else if (letter === between) endCell();
    else if (letter === '\n' || letter === '\r') endRow();
    else cell += letter;
  }
  endRow();
  return rows;
}

function delimiterOf(line: string): string {
  const count = (letter: string) => line.split(letter).length - 1;
  const [tabs, semicolons, commas] = [count('\t'), count(';'), count(',')];
  if (tabs > Math.max(semicolons, commas)) return '\t';
  return semicolons > 0 && semicolons >= commas ? ';' : ',';
}
