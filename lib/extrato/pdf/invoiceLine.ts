import { piecesOf } from './amounts';
import type { PdfCell, PdfLine } from './lines';

/** An invoice's line without what stands beside purchases: dollars, rates, a panel of limits. */
export function purchaseOnly(line: PdfLine, isDated: boolean): PdfLine {
  const foreign = isDated ? [DOLLARS] : [FOREIGN, DOLLARS, RATE];
  const cells = line.cells
    // What is left keeps its place.
    .map((cell) => ({
      ...cell,
      s: foreign.reduce((s, sum) => s.replace(sum, (text) => ' '.repeat(text.length)), cell.s),
    }))
    .filter(({ s }) => /[^\s|•=]/.test(s));
  return { ...line, cells: isDated ? withoutPanel(cells) : cells };
}

/** "10,00 USD 10,00", "BRL 100.00" */
const FOREIGN = /\d[\d.,]*[.,]\d\d ?[A-Z]{3}(?: \d[\d.,]*)?(?!\S)|(?<!\S)[A-Z]{3} \d[\d.,]*[.,]\d\d/g;
const DOLLARS = /(?<!\S)(?:USD|US\$|EUR|GBP) ?\d[\d.,]*/g;
/** "Dólar de Conversão R$ 5,20", "Conversão: USD 1 = R$ 5,47", "Câmbio do dia: R$ 5,24" */
const RATE = /(?:d[oó]lar|cota[cç][aã]o|convers[aã]o|c[aâ]mbio)\D*\d[\d.,]*|= ?(?:R\$)? ?\d[\d.,]*/gi;

/** Other words behind the amount of a purchase begin something else. */
function withoutPanel(cells: PdfCell[]): PdfCell[] {
  const amount = cells.findIndex((cell) => piecesOf(cell).at(-1)?.money);
  const [first, other] = [0, amount + 1].map((from) =>
    cells.findIndex(({ s }, at) => at >= from && /\p{L}{3}/u.test(s)),
  );
  return first! < 0 || first! > amount || other! < 0 ? cells : cells.slice(0, other);
}
