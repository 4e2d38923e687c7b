/*
 * Builds the text that goes to a client with a quote: a greeting with title, total and last day,
 * then the link, then the signature, each on its own line.
 */
import { fmtBR } from '@/lib/format/dates';
import { writtenMoney } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { APP_URL } from '@/lib/perfil/publicLinks';

import type { Quote } from './records';

/** Where the client reads and accepts it. */
export const quoteLink = ({ token }: Pick<Quote, 'token'>): string => `${APP_URL}/o/${token}`;

/** What goes to the client with the link. */
export function quoteMessage(quote: Quote, signature: string): string {
  const { clientName, title, total, validUntil } = quote;
  // When this comes out empty, the `&&` below drops the blank too and the greeting reads "Oi!".
  const name = firstName(clientName ?? '');
  const until = validUntil ? ` (válido até ${fmtBR(validUntil)})` : '';
  return [
    `Oi${name && ` ${name}`}! Segue o orçamento${title ? ` de ${title}` : ''}: ${writtenMoney(total)}${until}.`,
    `Veja os detalhes e aceite pelo link: ${quoteLink(quote)}`,
    signature,
  ].join('\n');
}
