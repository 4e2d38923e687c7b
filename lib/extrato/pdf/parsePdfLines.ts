import { compare } from '@/lib/format/compare';
import { today, type Day } from '@/lib/format/dates';
import { centsStr } from '@/lib/format/numbers';

import { rowKeys } from '../leitura/keys';
import { cleanDescription } from '../leitura/text';
import type { ParsedStatement, PdfStatementInfo, StatementLine } from '../records';

import { checkBalances, isNothing } from './balances';
import { withDays } from './days';
import { entriesOf } from './entry';
import { factsOf, type Facts } from './facts';
import { purchaseOnly } from './invoiceLine';
import type { PdfLine } from './lines';
import { mergeBlocks } from './mergeBlocks';
import { readMovements } from './movements';
import { inReadingOrder } from './pageColumns';

export { isPdf as isPdfBytes } from '../bytes';

/**
 * Finds the movements of an account's statement or a card's invoice in the lines of a PDF, as `readPdf` makes them of the
 * words on its pages. The steps:
 * - `factsOf`: what the document says about itself; whether it is an invoice, of which days, whose.
 * - `tidied`: the lines as if each movement stood on one of its own, behind its day.
 * - `entriesOf`: each line taken apart into day, words, amount and balance.
 * - `readMovements`: which of them are movements, with their signs and the words around them.
 * - `checkBalances`: whether these lead from one balance to the other.
 */
export function parsePdfLines(
  lines: readonly PdfLine[],
  { source, today: day = today() }: { source: PdfStatementInfo['source']; today?: Day },
): ParsedStatement {
  const facts = factsOf(mergeBlocks(lines), source, day);
  const { bank, account, kind, agency, holder, due } = facts;
  const isInvoice = kind === 'cartao';
  const reading = readMovements(entriesOf(tidied(lines, facts), facts), facts);
  const { balance, opening, diff, isCompared, interest } = checkBalances(reading, facts);
  const found: Omit<StatementLine, 'key'>[] = [...reading.found].sort((a, b) => compare(a.date, b.date));
  const end = facts.end ?? found.at(-1)?.date ?? null;
  if (interest && end) found.push({ date: end, amount: interest, description: 'Rendimento líquido' });
  const checked = diff !== null && isCompared ? isNothing(diff) : null;
  return {
    format: 'pdf',
    bank,
    account,
    invoice: isInvoice,
    rows: rowKeys(
      found.map(({ date, amount, description, installment }) => ({
        date,
        amount,
        installment,
        description: cleanDescription(description),
      })),
      'pdf',
    ),
    unread: reading.unread,
    warnings: [found.length === 0 && NOTHING, checked === false && notClosed(diff!)].filter(
      (one) => one !== false,
    ),
    pdf: {
      kind,
      agency,
      account,
      holder,
      start: facts.start ?? found[0]?.date ?? null,
      end,
      due,
      balance,
      opening,
      checked,
      diff,
      source,
    },
  };
}

function tidied(lines: readonly PdfLine[], { kind, dateOf }: Facts): PdfLine[] {
  const dated = withDays(inReadingOrder(lines));
  const own =
    kind === 'cartao'
      ? dated.map((line) => purchaseOnly(line, dateOf(line.cells[0]?.s ?? '') !== null))
      : dated;
  return mergeBlocks(own.filter(({ cells }) => cells.length > 0));
}

const notClosed = (diff: number): string =>
  `O saldo não fechou (diferença de R$ ${centsStr(Math.abs(diff))}). Confira os lançamentos antes de salvar.`;

const NOTHING =
  'Não encontrei lançamentos neste PDF. Se for uma foto ou digitalização, tente com mais luz; ou exporte o extrato em OFX/CSV.';
