import { addDays } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import type { PreviewLine } from '../records';

import type { Matching } from './matching';
import { slotOf } from './payableLinks';

/** A sale by credit card is paid out a month later. */
const DAYS = 35;

/** Whether a card machine's payout came without the report that tells its sales. */
const isAlone = ({ tag, type, row, match }: PreviewLine): boolean =>
  tag === 'payout' && type === 'receita' && row.amount > 0 && !match?.ids.length;

/** What came so in all, in reais; 0 where there is nothing to ask. */
export const paidOutAlone = (lines: readonly PreviewLine[]): number =>
  sum(lines.filter(isAlone).map(({ row }) => row.amount));

/** Whether they stand for what is in the app already. */
export const areCounted = (lines: readonly PreviewLine[]): boolean =>
  lines.some((line) => isAlone(line) && line.match);

/** What the person says of them: sales and visits that are in the app already, or an income of their own. */
export const withPayouts = (lines: PreviewLine[], isCounted: boolean): PreviewLine[] =>
  lines.map((line) =>
    isAlone(line) ? { ...line, match: isCounted ? COUNTED : null, isAnswered: true } : line,
  );

const COUNTED = { kind: 'payout' as const, ids: [], label: 'Já contado nas vendas' };

/**
 * Until the person says something else, they stand for what was paid here in the weeks before, if that is as much: by card
 * in the shop, and for services that no line of a bank has shown.
 */
export function guessPayouts({ lines, context, payables, taken }: Matching): void {
  const days = lines.filter(isAlone).map(({ row }) => row.date);
  if (days.length === 0) return;
  const from = addDays(
    days.reduce((first, day) => (day < first ? day : first)),
    -DAYS,
  );
  const to = days.reduce((last, day) => (day > last ? day : last));
  const isNear = ({ date }: { date: string }) => date >= from && date <= to;
  const paid = sum([
    ...context.sales
      .filter((sale) => isNear(sale) && sale.paid && !sale.canceled && /^(credito|debito)$/.test(sale.method))
      .map(({ total }) => total),
    ...payables
      .filter((payable) => payable.kind !== 'sale' && payable.isReceived && !taken.has(slotOf(payable)))
      .filter(isNear)
      .map(({ amount }) => amount),
  ]);
  if (paid < paidOutAlone(lines)) return;
  for (const [place, line] of lines.entries()) if (isAlone(line)) lines[place] = { ...line, match: COUNTED };
}
