import { createBreath } from '@/lib/data/breath';
import { stableUuid } from '@/lib/data/stableUuid';

import { INVOICE_PAID } from '../leitura/bankWords';
import { norm } from '../leitura/text';
import type { StatementLine } from '../records';

import { isAt } from './match/batchesAt';
import { withCash } from './match/cashDeposits';
import { entryText } from './match/entryText';
import { inTheirMonth } from './match/inTheirMonth';
import { likeEntries } from './match/likeEntries';
import { matchAll } from './match/matchAll';
import type { ImportContext, PreviewLine } from './records';
import { guesser } from './words/guess';

/** So many lines are looked at before touches and drawing may come between. */
const STEP = 100;

/**
 * Each line of a statement as it would be written: what it is, whether it is there already, what it settles. A year of
 * lines takes a moment; touches and drawing come between its steps.
 */
export async function buildPreview(
  rows: readonly StatementLine[],
  context: ImportContext,
): Promise<PreviewLine[]> {
  const { cards, cardId, due, txs } = context;
  const card = cards.find(({ id }) => id === cardId);
  return compareLines(cardId ? inTheirMonth(rows, card, due, txs) : rows, context);
}

/** The same of lines that have their day. */
export async function compareLines(
  rows: readonly StatementLine[],
  context: ImportContext,
): Promise<PreviewLine[]> {
  const breath = createBreath();
  const imported = new Set(
    context.txs.filter((entry) => isAt(context, entry)).map(({ importId }) => importId),
  );
  const isKnown = ({ key }: StatementLine) => context.knownKeys.has(key) || imported.has(key);
  await breath();
  const like = likeEntries(rows, isKnown, context);
  const guess = guesser(context.rules, context.ownNames.map(norm), norm(context.holder));

  const lines: PreviewLine[] = [];
  for (const [i, row] of rows.entries()) {
    if (i % STEP === 0) await breath();
    const { type, category, scope, tag, rule } = withCash(guess(row.description, row.amount), row, context);
    const isBusiness = tag === 'payout' || tag === 'das';
    const there = like.get(row);
    const dup = isKnown(row) ? 'repetido' : there ? 'parecido' : null;
    lines.push({
      i,
      row,
      uuid: stableUuid(entryText(row, context)),
      type: context.cardId && isInvoicePayment(row) ? 'transferencia' : type,
      category,
      scope: scope ?? (isBusiness ? 'negocio' : context.scope),
      tag,
      dup,
      like: there,
      include: !dup,
      match: null,
      ruleId: rule,
    });
  }
  return matchAll(lines, context, breath);
}

/** Whether an invoice says that the last one was paid, which counts where the money left: at the account. */
export const isInvoicePayment = ({ amount, description }: StatementLine): boolean =>
  amount > 0 && INVOICE_PAID.test(norm(description));
