import { compare } from '@/lib/format/compare';
import { sum } from '@/lib/format/money';

import { norm, r2 } from '../leitura/text';

import { moneyOf } from './amounts';
import { isClosing } from './balanceLine';
import type { Facts } from './facts';
import type { Balance, Found, Reading } from './reading';

export interface Check {
  /** The closing balance, or an invoice's total. */
  balance: number | null;
  opening: number | null;
  /** By how much the movements miss it; null when there is nothing to compare. */
  diff: number | null;
}

/** Whether the movements lead from one balance to the other, or come to an invoice's total. */
export function checkBalances({ found, head, balances }: Reading, { kind, text }: Facts): Check {
  const inOrder = [...balances].sort((a, b) => compare(a.date, b.date) || a.line - b.line);
  const runsForward = found.length < 2 || found[0]!.date <= found.at(-1)!.date;
  const closing = head ?? closingOf(inOrder, runsForward);
  const opening = openingOf(inOrder, found, runsForward) ?? (head === null ? null : r2(head - total(found)));
  const diff = opening === null || closing === null ? null : r2(opening + total(found) - closing);
  if (kind === 'conta') return { balance: closing, opening, diff };

  const invoice = invoiceTotal(text);
  if (invoice === null) return { balance: closing, opening: null, diff };
  // What was paid is last month's invoice.
  const owed = found.filter(({ amount, description }) => amount < 0 || !/pagamento/.test(norm(description)));
  return { balance: invoice, opening: null, diff: r2(-total(owed) - invoice) };
}

const total = (found: readonly Found[]): number => sum(found.map(({ amount }) => amount));

/** Some statements have such a balance for each day: the last day's counts, and there the first. */
function closingOf(balances: readonly Balance[], runsForward: boolean): number | null {
  const closing = balances.filter(({ label }) => isClosing(label));
  const last = closing.at(-1) ?? balances.at(-1);
  if (closing.length === 0 && runsForward) return last?.value ?? null;
  const candidates = closing.length > 0 ? closing : balances;
  return candidates.find(({ date }) => date === last?.date)?.value ?? null;
}

function openingOf(
  balances: readonly Balance[],
  found: readonly Found[],
  runsForward: boolean,
): number | null {
  const named = balances.find(({ label }) => /anterior|inicial/.test(label));
  if (named) return named.value;
  // What stands above all days is how the account is now.
  const first = balances.find(
    ({ date, label }) => date || !(isClosing(label) || label.includes('bloqueado')),
  );
  if (!first) return null;
  const before = found.filter(({ date, line }) => {
    if (date !== first.date) return date < first.date;
    return first.label !== 'coluna' || (runsForward ? line <= first.line : line >= first.line);
  });
  return r2(first.value - total(before));
}

function invoiceTotal(text: string): number | null {
  const after = /total (?:a pagar|da fatura|desta fatura)(?! anterior)\D{0,25}(\d[\d.]*,\d\d)/.exec(
    text.replace(/r\$\s*/g, ''),
  )?.[1];
  return moneyOf(after ?? '')?.v ?? null;
}
