import { fold } from '@/lib/format/search';
import { isNota } from '@/lib/pessoal/entries';

import type { PayableRecords } from './payableOf';
import { payersIn } from './payers';

/** "TED REF NF 47", "NFS-e nº 47 · Padaria Sol" */
const INVOICE = /\b(?:nfs?-?e?|nota(?: fiscal)?)\W*(?:n\W*)?0*(\d+)\b/;

const numberIn = (text: string): string | undefined => INVOICE.exec(fold(text))?.[1];

/** Finds the client of the invoice that a description names. Firms often write nothing else of whom they pay. */
export function invoicedTo(records: PayableRecords): (description: string) => readonly string[] {
  const { txs, clients, appointments, packages, sales } = records;
  const invoices = txs.filter(({ matchRef, description }) => isNota({ matchRef }) && numberIn(description));
  if (invoices.length === 0) return () => [];
  const owners = new Map([...appointments, ...packages, ...sales].map(({ id, clientId }) => [id, clientId]));
  const known = new Map(
    invoices.map(({ matchRef, description }) => {
      const owner = owners.get(matchRef!.split(':').at(-1)!);
      return [numberIn(description)!, owner ? [owner] : [...payersIn(description, clients)]];
    }),
  );
  return (description) => known.get(numberIn(description) ?? '') ?? [];
}
