import { anyOf } from '@/lib/format/anyOf';

import { SAVINGS } from '../leitura/bankWords';
import { norm } from '../leitura/text';

import { isAmount, type AmountPiece } from './amounts';
import type { Entry } from './entry';
import type { Facts } from './facts';
import type { Reading } from './reading';
import { valueOf } from './signs';

/** Keeps the balances on a line that begins with one. */
export function readBalance(entry: Entry, reading: Reading, dateOf: Facts['dateOf']): void {
  reading.date = entry.date ?? reading.date;
  for (const { label, amount } of balancesOn(entry)) {
    if (OTHERS.test(label)) continue;
    const date = dayIn(label, dateOf) ?? (!entry.date && isClosing(label) ? '' : reading.date);
    reading.balances.push({ date, value: valueOf(amount), label, line: entry.line });
  }
}

export const isClosing = (label: string): boolean =>
  /saldo (em conta|em c\/c|atual|disponivel|final|total)/.test(label);

/** What else has a balance: money that is invested, not to be used yet, or only lent. */
const OTHERS = anyOf([SAVINGS, /bloq|liberar|limite/]);

/** "Saldo em 30/09", "Saldo do dia 05/10/26". */
function dayIn(label: string, dateOf: Facts['dateOf']): string | null {
  const place = label.search(/\d\d?(\/\d| de [a-z])/);
  return place < 0 ? null : (dateOf(label.slice(place))?.date ?? null);
}

/** Some banks print other figures beside them: "Saldo inicial 10,00  Entradas 90,00  Saldo final 100,00". */
function balancesOn({ pieces, amounts, label }: Entry): { label: string; amount: AmountPiece }[] {
  const titles = pieces.filter((piece) => !isAmount(piece));
  // Titles may stand above their amounts.
  const isPaired = titles.length === amounts.length && pieces.slice(titles.length).every(isAmount);
  const figures: { label: string; amount?: AmountPiece }[] = isPaired
    ? titles.map(({ s }, place) => ({ label: norm(s), amount: amounts[place] }))
    : [];
  for (const piece of isPaired ? [] : pieces) {
    const last = figures.at(-1);
    if (isAmount(piece)) {
      if (last) last.amount = piece;
    } else if (last && !last.amount) last.label += ` ${norm(piece.s)}`;
    else figures.push({ label: norm(piece.s) });
  }
  const balances = figures.flatMap(({ label: own, amount }) =>
    amount && /\bsaldo\b/.test(own) ? [{ label: own, amount }] : [],
  );
  const last = amounts.at(-1);
  return balances.length > 0 || !last ? balances : [{ label, amount: last }];
}
