import { today, type Day } from '@/lib/format/dates';
import { centsStr } from '@/lib/format/numbers';

import { rowKeys } from '../leitura/keys';
import { cleanDescription } from '../leitura/text';
import type { ParsedStatement, PdfStatementInfo } from '../records';

import { checkBalances } from './balances';
import { factsOf } from './facts';
import type { PdfLine } from './lines';
import { mergeBlocks } from './mergeBlocks';
import { readMovements, writesMinus } from './movements';

export { isPdf as isPdfBytes } from '../bytes';

/** Finds the movements of an account's statement or a card's invoice in the lines of a PDF. */
export function parsePdfLines(
  lines: readonly PdfLine[],
  { source, today: day = today() }: { source: PdfStatementInfo['source']; today?: Day },
): ParsedStatement {
  const whole = mergeBlocks(lines);
  const facts = factsOf(whole, source, day);
  const reading = readMovements(whole, facts, writesMinus(whole, facts));
  const { balance, opening, diff } = checkBalances(reading, facts);
  const found = [...reading.found].sort((a, b) => (a.date < b.date ? -1 : a.date > b.date ? 1 : 0));
  const checked = diff === null ? null : Math.abs(diff) <= 0.011;
  return {
    format: 'pdf',
    bank: facts.bank,
    account: facts.account,
    invoice: facts.kind === 'cartao',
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
    warnings: warningsFor(found.length, checked ? null : diff),
    pdf: {
      kind: facts.kind,
      agency: facts.agency,
      account: facts.account,
      holder: facts.holder,
      start: facts.start ?? found[0]?.date ?? null,
      end: facts.end ?? found.at(-1)?.date ?? null,
      due: facts.due,
      balance,
      opening,
      checked,
      diff,
      source,
    },
  };
}

function warningsFor(count: number, diff: number | null): string[] {
  const warnings: string[] = [];
  if (count === 0) warnings.push(NOTHING);
  if (diff !== null) {
    const amount = centsStr(Math.abs(diff));
    warnings.push(`O saldo não fechou (diferença de R$ ${amount}). Confira os lançamentos antes de salvar.`);
  }
  return warnings;
}

const NOTHING =
  'Não encontrei lançamentos neste PDF. Se for uma foto ou digitalização, tente com mais luz; ou exporte o extrato em OFX/CSV.';
