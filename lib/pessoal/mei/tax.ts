import { anyOf } from '@/lib/format/anyOf';
import { fold } from '@/lib/format/search';

import { DAS } from '../categories';
import type { FinBill } from '../records';

// "Das" is also an everyday word, "of the": alone it means the tax only at the start of a text, or before what
// follows it on the tax's own papers. "Casa das Tintas" sells paint.
const TAX = anyOf([
  /^((pagamento|pagto|pgto|pag|parcela(mento)?) )?(d[eo] )?das\b(?! [a-z]{3,}(?:s\b| [a-z]))/,
  /\bdas (mei(?![a-z])|simples|-|\d|n[oº]?\b)/,
  /simples nacional|pgmei|das-?mei|documento de arrecadacao/,
  /receita federal.*\bdas\b/,
  /\bdas\b.*(receita federal|rfb)/,
]);

export const MEI_TAX = new RegExp(`^(?!.*\\bparcel).*?(${TAX.source})`);

/** What is owed from before is paid in parts, beside the tax of each month. */
export const MEI_DEBT = new RegExp(`^(?=.*\\bparcel).*?(${TAX.source})`);

/** Whether the description of an expense means the monthly tax of a MEI. */
export const isMeiTax = (description: string): boolean =>
  MEI_TAX.test(fold(description).replace(/\s+/g, ' ').trim());

type Named = Pick<FinBill, 'name' | 'category'>;

/** Few choose the category of a bill for that tax, most write its name. */
const isForTax = ({ name, category }: Named): boolean =>
  category === DAS || /\bdas( (do )?mei)?$|simples nacional|pgmei/.test(fold(name).trim());

/** Whether a bill is kept for the tax of each month. */
export const isDasBill = (bill: Named): boolean => isForTax(bill) && !/\bparcel/.test(fold(bill.name));

/** The category of what pays a bill. */
export function paidAs(bill: Named): string | null {
  if (isDasBill(bill)) return DAS;
  return isForTax(bill) ? 'Impostos' : bill.category || null;
}
