import { soldOn } from '@/lib/clientes/pacotes/packageSales';
import { compare } from '@/lib/format/compare';
import { centsStr } from '@/lib/format/numbers';
import { amounts, type MoneyRecords, type MoneyRow } from '@/lib/negocio/dinheiro/records';
import { momentOf, refOf } from '@/lib/negocio/dinheiro/rowText';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';

import type { EntryForm } from '../lancamento/entryForm';

import { notaParams } from './invoiceEntry';

/** What an invoice can be for, at its price, the newest first: what was done or sold, and what has brought money before. */
export function invoiceable({ appointments, packages, sales }: MoneyRecords): MoneyRow[] {
  const { rows } = amounts([
    ...appointments.flatMap((record): MoneyRow[] => {
      const { received, due, ahead, worth } = visitMoney(record);
      const { date, value: amount, clientId } = record;
      return received + due + ahead + worth > 0 ? [{ kind: 'visit', record, date, amount, clientId }] : [];
    }),
    ...packages.map((record): MoneyRow => {
      const { price: amount, clientId } = record;
      return { kind: 'package', record, date: soldOn(record), amount, clientId };
    }),
    ...sales.flatMap((record): MoneyRow[] => {
      const { date, total: amount, clientId = null, canceled } = record;
      return canceled ? [] : [{ kind: 'sale', record, date, amount, clientId }];
    }),
  ]);
  return rows.sort((a, b) => compare(momentOf(b), momentOf(a)));
}

/** What its entry has as `matchRef`: see `isNota`. */
export const notaRef = (row: MoneyRow): string => `nota:${refOf(row)}`;

/** What choosing it types; what the person has typed stays. */
export function notaFields(
  { amount, description }: EntryForm,
  row: MoneyRow,
  cliente?: string,
): Partial<EntryForm> {
  const blank = notaParams({ data: row.date }).desc;
  return {
    notaOf: notaRef(row),
    amount: amount || centsStr(row.amount),
    description: description === blank ? notaParams({ data: row.date, cliente }).desc : description,
  };
}
