/*
 * Puts a candidate into the words of a row: a title, a subtitle and the label of its action. The
 * kind of the candidate decides which fields of its record are read.
 */
import { fmtShort } from '@/lib/format/dates';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { Candidate } from './candidates';

interface RowTexts {
  title: string;
  subtitle: string;
  /** What pressing the row does. */
  right: string;
}

/** A candidate for an entry as a row. `accounts` has their names by id. */
export function candidateText(
  { type }: FinTransaction,
  candidate: Candidate,
  accounts: ReadonlyMap<string, string>,
): RowTexts {
  switch (candidate.kind) {
    case 'payable': {
      const { isNamed, record } = candidate;
      const { kind, title, whose, date, isDeposit, isReceived, part } = record;
      const what = kind === 'appt' ? (isDeposit ? 'Sinal ' : 'Atendimento ') : '';
      const about = [
        what + fmtShort(date),
        whose,
        part,
        isNamed && 'nome confere',
        isReceived && 'já recebido',
      ];
      // Unset fields and false flags drop out here, so no separator stands without words on both
      // sides.
      return { title, subtitle: about.filter(Boolean).join(' · '), right: 'Ligar' };
    }
    case 'bill': {
      const { name, nextDue } = candidate.record;
      return { title: name, subtitle: `Conta a pagar · vence ${fmtShort(nextDue)}`, right: 'Ligar' };
    }
    case 'transfer': {
      const { record } = candidate;
      // The type is that of the entry, the account that of the other side: for an income the money
      // came from there.
      return {
        title: `Transferência ${type === 'receita' ? 'vinda de' : 'para'} ${accounts.get(record.accountId ?? '') ?? 'outra conta'}`,
        subtitle: `${record.description} · ${fmtShort(record.date)}`,
        right: 'Juntar',
      };
    }
  }
}
