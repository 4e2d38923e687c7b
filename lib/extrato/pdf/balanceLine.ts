import { norm } from '../leitura/text';

import { isAmount } from './amounts';
import type { AmountPiece, Entry } from './entry';
import type { Reading } from './reading';
import { valueOf } from './signs';

/** Keeps the balances on a line that begins with one. */
export function readBalance(entry: Entry, reading: Reading): void {
  reading.date = entry.date ?? reading.date;
  for (const { label, amount } of balancesOn(entry)) {
    const value = valueOf(amount);
    reading.balances.push({ date: reading.date, value, label, line: entry.line });
    if (reading.found.length === 0 && !entry.date && isClosing(label)) reading.head = value;
  }
}

export const isClosing = (label: string): boolean =>
  /saldo (em conta|atual|disponivel|final|total)/.test(label);

/** Some banks print other figures beside them: "Saldo inicial 10,00  Entradas 90,00  Saldo final 100,00". */
function balancesOn({ pieces, amounts, label }: Entry): { label: string; amount: AmountPiece }[] {
  const figures: { label: string; amount?: AmountPiece }[] = [];
  for (const piece of pieces) {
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
