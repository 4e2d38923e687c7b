import { sharePdf } from '@/native/print';

import { A5 } from './sheet';

type Size = { width: number; height: number };

/**
 * Sends a document, whole HTML as `letter` and `sheet` give it, to wherever the person wants: as a PDF of that name on
 * the phone, through the print dialog in a browser. Gives the address of the file, where there is one.
 */
export const shareHtml = (html: string, name: string, { width, height }: Size = A5): Promise<string | null> =>
  sharePdf({ html, name, page: { width, height }, title: 'Enviar comprovante' });
