import { anyOf } from '@/lib/format/anyOf';
import { fold } from '@/lib/format/search';

import { DAS } from '../categories';
import type { FinBill } from '../records';

// "Das" is also an everyday word, "of the": alone it means the tax only at the start of a text, or before what
// follows it on the tax's own papers. "Casa das Tintas" sells paint.
export const MEI_TAX = anyOf([
  /^((pagamento|pagto|pgto|pag) )?(de )?das\b(?! [a-z]{3,} [a-z])/,
  /\bdas (mei(?![a-z])|simples|-|\d|n[oº]?\b)/,
  /simples nacional|pgmei|das-?mei|documento de arrecadacao/,
  /receita federal.*\bdas\b/,
  /\bdas\b.*(receita federal|rfb)/,
]);

/** Whether the description of an expense means the monthly tax of a MEI. */
export const isMeiTax = (description: string): boolean =>
  MEI_TAX.test(fold(description).replace(/\s+/g, ' ').trim());

/** Whether a bill is kept for that tax: few choose its category, most write its name. */
export const isDasBill = ({ name, category }: Pick<FinBill, 'name' | 'category'>): boolean =>
  category === DAS || /\bdas( (do )?mei)?$|simples nacional|pgmei/.test(fold(name).trim());

/** The category of what pays a bill. */
export const paidAs = (bill: Pick<FinBill, 'name' | 'category'>): string | null =>
  isDasBill(bill) ? DAS : bill.category || null;
