import { parseMoney } from '@/lib/format/money';

/** With cents always: other numbers on a receipt are codes and quantities. */
const AMOUNT = /(?:R\$)?\s*(?:\d{1,3}(?:[.\s]\d{3})*,\d{2}|\d+[.,]\d{2})\b/gi;
const MOST = 1_000_000;

/** The surest first. */
const KEYWORDS = [
  /valor\s+(?:total|a\s+pagar|pago)/i,
  /total\s+(?:a\s+pagar|geral|r\$)/i,
  /\btotal\b/i,
  /a\s+pagar/i,
  /\bvalor\b/i,
];
/** Lines whose amounts are never what was paid. */
const OTHER_AMOUNTS =
  /troco|desconto|subtotal|tributos|imposto|lei\s*12\.?741|aprox|cr[eé]dito\s+de|qtd|quantidade|unit/i;

/** What a receipt says was paid, in reais. */
export function guessTotal(lines: string[]): number | undefined {
  const counts = (line: string) => !OTHER_AMOUNTS.test(line);
  for (const keyword of KEYWORDS) {
    for (const [place, line] of lines.entries()) {
      if (!keyword.test(line) || !counts(line)) continue;
      // Some print the word, and the amount below it.
      const amount = amountsIn(line).at(-1) ?? amountsIn(lines[place + 1] ?? '')[0];
      if (amount) return amount;
    }
  }
  const amounts = lines.filter(counts).flatMap(amountsIn);
  return amounts.length > 0 ? Math.max(...amounts) : undefined;
}

const amountsIn = (line: string): number[] =>
  (line.match(AMOUNT) ?? []).flatMap((written) => {
    const amount = parseMoney(written) ?? 0;
    return amount > 0 && amount < MOST ? amount : [];
  });
