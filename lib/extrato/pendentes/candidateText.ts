import { fmtShort } from '@/lib/format/dates';
import type { FinTransaction } from '@/lib/pessoal/records';

import { nameIn } from '../conciliacao/nameIn';

import type { Candidate } from './candidates';

interface RowTexts {
  title: string;
  subtitle: string;
  /** What pressing the row does. */
  right: string;
}

/** A candidate for an entry as a row. `accounts` has their names by id. */
export function candidateText(
  { type, description }: FinTransaction,
  candidate: Candidate,
  accounts: ReadonlyMap<string, string>,
): RowTexts {
  switch (candidate.kind) {
    case 'appt': {
      const { name, record } = candidate;
      const isNamed = nameIn(description, name);
      return {
        title: `${name || 'Cliente'} · ${record.service}`,
        subtitle: `Atendimento ${fmtShort(record.date)}${isNamed ? ' · nome confere' : ''}`,
        right: 'Ligar',
      };
    }
    case 'sale': {
      const { number, date } = candidate.record;
      return { title: `Venda fiado nº ${number}`, subtitle: fmtShort(date), right: 'Ligar' };
    }
    case 'bill': {
      const { name, nextDue } = candidate.record;
      return { title: name, subtitle: `Conta a pagar · vence ${fmtShort(nextDue)}`, right: 'Ligar' };
    }
    case 'transfer': {
      const { record } = candidate;
      return {
        title: `Transferência ${type === 'receita' ? 'vinda de' : 'para'} ${accounts.get(record.accountId ?? '') ?? 'outra conta'}`,
        subtitle: `${record.description} · ${fmtShort(record.date)}`,
        right: 'Juntar',
      };
    }
  }
}
