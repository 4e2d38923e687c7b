import { compare } from '@/lib/format/compare';
import type { FinAccount, FinTransaction } from '@/lib/pessoal/records';

import type { ImportContext } from '../records';

import { centsOf, dayNumber, indexByAmount } from './amountIndex';
import { isAt } from './batchesAt';
import type { Finder, Finds } from './finder';
import { paidCard } from './paidCard';
import { names, typedRoughly, typedText } from './typedRoughly';

/**
 * Entries that were typed before their line came: days later, without the cents, or at another account, since forms begin
 * with the first. Their line tells which one the money went through.
 */
export function typedLinks(context: ImportContext): Finder {
  const find = typedAs(context);
  // The payment of an invoice is no expense, whatever was typed.
  return (line, offer) => void (paidCard(line, context) || find(line, offer));
}

/** The same of lines that may have been imported already. */
export function typedAs(
  context: Pick<ImportContext, 'txs' | 'accountId' | 'cardId'> & { accounts: readonly Place[] },
): Finds {
  const near = indexByAmount(
    context.txs.filter(typedFor(context)).sort((a, b) => compare(a.date, b.date)),
    ({ type, amount }) => (type === 'receita' ? amount : -amount),
    ({ date }) => date,
  );
  const isHere = (entry: FinTransaction) => isAt(context, entry) || !(entry.accountId || entry.cardId);
  return (line, offer) => {
    const { row, type, dup } = line;
    if (dup || type === 'transferencia') return;
    // What comes in on a card is a refund, or the payment of its invoice.
    if (context.cardId && row.amount > 0) return;
    const day = dayNumber(row.date);
    const exactly = near(row.amount, day - 1, day + 1);
    // "Gastei 355 no mercado" says neither the cents nor the account: of another one it must be the same day.
    const roughly = typedRoughly(line, near).filter(({ item, day: typed }) => isHere(item) || typed === day);
    for (const found of [...exactly, ...roughly]) {
      const { id, description, category, scope, amount } = found.item;
      const sign = roughly.includes(found)
        ? 'typed roughly'
        : names(row, found.item)
          ? 'typed, by its name'
          : 'typed';
      const target = {
        kind: 'paid' as const,
        ids: [id],
        label: () => `${row.amount > 0 ? 'Receita' : 'Despesa'}: ${typedText(description, found.item, row)}`,
        becomes: { ...(category && { category }), scope },
      };
      offer(target, {
        sign,
        days: Math.abs(day - found.day),
        cents: Math.abs(centsOf(amount) - centsOf(Math.abs(row.amount))),
      });
    }
  };
}

/**
 * What may have a line here that nobody knows yet. What was paid out of a wallet has none, and what the business earns is
 * known by what was sold, but for a payment that was higher than what its client owed.
 */
function typedFor({ accounts, cardId: card }: { accounts: readonly Place[]; cardId?: string | null }) {
  const wallets = new Set(accounts.filter(isWallet).map(({ id }) => id));
  return ({ type, scope, paid, accountId, cardId, matchRef, ...entry }: FinTransaction): boolean =>
    paid &&
    (type === 'receita' && scope === 'negocio' ? paysDebts(matchRef) : !matchRef) &&
    type !== 'transferencia' &&
    (!cardId || (cardId === card && !accountId)) &&
    !wallets.has(accountId ?? '') &&
    ![entry.billId, entry.importId, entry.installment].some(Boolean);
}

/** See `wholePayment`. */
const paysDebts = (matchRef?: string | null): boolean =>
  /^(appt|sale|package|gift|club):/.test(matchRef ?? '');

type Place = Pick<FinAccount, 'id' | 'kind'>;

const isWallet = ({ kind }: Place): boolean => kind === 'carteira';
