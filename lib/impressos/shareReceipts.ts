/*
 * Builds a receipt's HTML and shares it as a PDF by two routes: a plain receipt goes straight to
 * `sharePdf` on A5, a sale goes through `shareHtml` with a file name and a page of its own.
 */
import type { Sale } from '@/lib/loja/records';
import { sharePdf } from '@/native/print';

import { receiptHtml, type ReceiptData } from './receipt';
import { receiptPage, saleReceiptHtml, type SaleReceipt } from './saleReceipt';
import { shareHtml } from './share';
import { A5 } from './sheet';

export function shareReceipt(data: ReceiptData): Promise<string | null> {
  const { width, height } = A5;
  return sharePdf({ html: receiptHtml(data), page: { width, height }, title: 'Enviar recibo' });
}

/**
 * Sale number 12 gives the name `venda-12`.
 */
export const shareSaleReceipt = (sale: Sale, receipt: SaleReceipt): Promise<string | null> =>
  shareHtml(saleReceiptHtml(sale, receipt), `venda-${sale.number}`, receiptPage(sale, receipt));
