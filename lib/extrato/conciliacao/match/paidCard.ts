import { cardsNamed } from '@/lib/pessoal/cartoes/namedCard';
import { cardInvoices } from '@/lib/pessoal/invoices';
import type { FinCard } from '@/lib/pessoal/records';

import { norm } from '../../leitura/text';
import type { ImportContext, PreviewLine } from '../records';
import { CARD_INVOICE } from '../words/builtinRules';

import { centsOf, dayNumber } from './amountIndex';

/**
 * The card whose invoice was paid: the one that is named, or the only one, or the only one that is paid from this account.
 * Of several it is the one whose invoice is as high.
 */
export function paidCard(
  { row, tag, type, category, match }: PreviewLine,
  { cards: all, accountId, txs, today }: ImportContext,
): FinCard | undefined {
  // The person may have given it another category.
  const isPayment = category === CARD_INVOICE || match?.kind === 'bill';
  if (tag !== 'card_payment' || !isPayment || row.amount > 0 || type === 'transferencia') return undefined;
  const cards = all.filter(({ archived }) => !archived);
  const text = norm(row.description);
  const whole = cards.find(({ name }) => norm(name) && text.includes(norm(name)));
  const [named, ...others] = whole ? [whole] : cardsNamed(text, cards);
  if (named && others.length === 0) return named;

  const ofAccount = cards.filter((card) => card.accountId && card.accountId === accountId);
  const likely = ofAccount.length > 0 ? ofAccount : cards;
  if (likely.length === 1) return likely[0];
  const day = dayNumber(row.date);
  return likely.find((card) =>
    cardInvoices(card, txs, today).some(
      ({ total, close, due }) =>
        Math.abs(centsOf(total) + centsOf(row.amount)) <= 1 &&
        row.date >= close &&
        day - dayNumber(due) <= LATE,
    ),
  );
}

/** By then the next invoice is due. */
const LATE = 25;
