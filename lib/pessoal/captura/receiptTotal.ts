import { parseMoney, sum } from '@/lib/format/money';

/** With cents always: other numbers on a receipt are codes and quantities. */
const AMOUNT = /(?<!\d)(?:(?!0\d)\d{1,3}(?:[.\s]\d{3})*,\d{2}|\d{1,3}(?:\.\d{3})+\.\d{2}|\d+[.,]\d{2})\b/g;
const MOST = 1_000_000;
/** Where cents stand small and high, a picture's text has lost their comma, or them. */
const WITHOUT_CENTS = /R\$\s*\d+(?:\.\d{3})*(?![.,]?\d)/i;

/** The surest first. "Valor total" may stand above a discount, and what was paid in cash above the change. */
const KEYWORDS = [
  /(?:valor|total)\s+a\s+pagar/i,
  /valor\s+total/i,
  /total\s+(?:geral|r\$)/i,
  /^\W*total\b(?!\s+(?:d[aeo]s?|bruto)\b)/i,
  /valor\s+pago/i,
  /\btotal\b/i,
  /a\s+pagar/i,
  /\bvalor\b(?!\s+(?:d[aeo]s?\s+)?(?:parcela|tarifa|juros|multa|encargo))/i,
];
/** Lines whose amounts are never what was paid. */
const OTHER_AMOUNTS =
  /troco|desconto|subtotal|tributos|imposto|lei\s*12\.?741|aprox|cr[eé]dito\s+de|qtd|quantidade|unit/i;
const TAKEN_OFF = /desconto|^-/i;

/** What a receipt says was paid, in reais. */
export function guessTotal(lines: string[]): number | undefined {
  const total = ofInvoice(lines) ?? behindKeyword(lines) ?? largest(lines);
  return total && withoutDiscount(total, lines);
}

/** With its freight. It stands among other titles, above a row of amounts of which it is the highest. */
function ofInvoice(lines: string[]): number | undefined {
  const place = lines.findIndex((line) => OF_INVOICE.test(line));
  const behind = amountsIn(lines[place]?.split(OF_INVOICE)[1] ?? '');
  const amounts = behind.length > 0 ? behind.slice(0, 1) : amountsIn(lines[place + 1] ?? '');
  return place >= 0 && amounts.length > 0 ? Math.max(...amounts) : undefined;
}
const OF_INVOICE = /total\s+da\s+n(?:ota|f)\b/i;

function behindKeyword(lines: string[]): number | undefined {
  for (const keyword of KEYWORDS) {
    for (const [place, line] of lines.entries()) {
      if (!keyword.test(line) || OTHER_AMOUNTS.test(line)) continue;
      // Some print the word, and the amount below it.
      const amount = amountsIn(line).at(-1) ?? amountsIn(lines[place + 1] ?? '')[0];
      if (amount) return amount;
    }
  }
  return undefined;
}

function largest(lines: string[]): number | undefined {
  const counted = lines.filter((line) => !OTHER_AMOUNTS.test(line));
  const amounts = counted.flatMap(amountsIn);
  if (amounts.length === 0 || counted.some((line) => WITHOUT_CENTS.test(line))) return undefined;
  return Math.max(...amounts);
}

/** A discount below the total comes off it, where the rest is written below as well. */
function withoutDiscount(total: number, lines: string[]): number {
  const below = lines.slice(lines.findIndex((line) => amountsIn(line).includes(total)) + 1);
  const written = below.flatMap(amountsIn);
  const rests = below
    .filter((line) => TAKEN_OFF.test(line))
    .flatMap(amountsIn)
    .map((discount) => sum([total, -discount]));
  return rests.find((rest) => written.includes(rest)) ?? total;
}

const amountsIn = (line: string): number[] =>
  (line.match(AMOUNT) ?? []).flatMap((written) => {
    const amount = parseMoney(written) ?? 0;
    return amount > 0 && amount < MOST ? amount : [];
  });
