import { cellOf } from '@/lib/format/columns';

import type { ColumnMapping } from '../records';
import { guessSalesMapping } from '../vendas/salesMapping';

import { applyMapping } from './applyMapping';
import { INVOICE_CREDIT } from './bankWords';
import { STATEMENT_HEADERS } from './headers';
import { norm } from './text';

type Table = readonly (readonly string[])[];

/** Whether a table is a card's invoice and no account's statement. Files seldom say it, but their columns differ. */
export function isInvoice(
  table: Table,
  { header, date, credit, debit }: ColumnMapping,
  fileName = '',
): boolean {
  const titles = (table[header] ?? []).map(norm);
  if (credit !== undefined || debit !== undefined || titles.some((title) => /saldo|balance/.test(title)))
    return false;
  // The report of a card machine names cards too.
  const sales = guessSalesMapping(table);
  const isOfSales = titles.some((title) => /venda|bruto|liquido|mdr/.test(title));
  if (isOfSales && (sales?.fee ?? sales?.net) !== undefined) return false;
  const above = table.slice(0, Math.max(0, header)).flat();
  if ([fileName, ...above].some((text) => INVOICE.test(norm(text).replaceAll('_', ' ')))) return true;
  if (titles.some((title) => /^title$|cartao|portador|us\$|^parcela$/.test(title))) return true;
  const columns = titles.join(' ').trim();
  const isIso = /^\d{4}-/.test(cellOf(table[header + 1] ?? [], date));
  return columns === 'data lancamento categoria tipo valor' || (columns === 'data lancamento valor' && isIso);
}

/** In a file's name or above its table; some name only the card. */
const INVOICE = /\b(fatura|invoice|itaucard|cartao de credito|visa|master ?card)\b/;

/** The columns of an invoice, with what only invoices have: instalments, and purchases as positive numbers. */
export function invoiceColumns(table: Table, mapping: ColumnMapping): ColumnMapping {
  const rows = table.slice(mapping.header + 1);
  const titles = (table[mapping.header] ?? []).map(norm);
  const named = titles.findIndex((title) => STATEMENT_HEADERS.part.test(title));
  const part =
    named < 0
      ? titles.findIndex((_, column) => rows.some((row) => /^parcela \d/i.test(cellOf(row, column))))
      : named;
  return {
    ...mapping,
    more: undefined,
    currencies: undefined,
    fee: undefined,
    ...(part >= 0 && !mapping.desc.includes(part) && { part }),
    invert: mapping.invert ?? (mapping.dc === undefined && hasPositivePurchases(table, mapping)),
  };
}

/** Payments and refunds have the other sign, and are few. */
function hasPositivePurchases(table: Table, mapping: ColumnMapping): boolean {
  const purchases = applyMapping(table, mapping).movements.filter(
    ({ description }) => !INVOICE_CREDIT.test(norm(description)),
  );
  return purchases.filter(({ amount }) => amount > 0).length * 2 >= purchases.length;
}
