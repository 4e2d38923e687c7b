/*
 * Builds up to two lines of text that describe a PDF statement, leaving out whatever it doesn't
 * tell.
 */
import { fmtShort } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';

import type { PdfStatementInfo } from '../records';

import { maskAccount } from './account';

/** By `checked`. */
export const BALANCE_CHECK = {
  true: 'Saldo confere',
  false: 'Saldo não bateu',
  null: 'Sem saldo no PDF',
};

/** Whose statement it is, and of which days. */
export function aboutPdf(pdf: PdfStatementInfo, count: number): string[] {
  const { kind, holder, start, end, due, source } = pdf;
  const whose = [kind === 'cartao' ? 'Fatura do cartão' : maskAccount(pdf.agency, pdf.account), holder];
  // The period needs both of its days; with only one known it is dropped whole.
  const what = [
    start && end && `Período ${fmtShort(start)} a ${fmtShort(end)}`,
    due && `vence ${fmtShort(due)}`,
    counted(count, 'lançamento'),
    source === 'ocr' && 'lido por OCR',
  ];
  // The second filter removes a line left empty, as when neither account nor holder is known.
  return [whose, what].map((parts) => parts.filter(Boolean).join(' · ')).filter(Boolean);
}
