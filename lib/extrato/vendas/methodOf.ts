import { cut } from '@/lib/format/cut';

import { norm } from '../leitura/text';
import type { SalesRow } from '../records';

type Paid = { method: SalesRow['method']; label: string };

/** The first that fits; "Crédito à vista" and "Parcelado" are credit, and a boleto arrives like a Pix. */
const METHODS: [RegExp, SalesRow['method'], label: string][] = [
  [/pix/, 'pix', 'Pix'],
  [/debito|debit|maestro|visa electron/, 'debito', 'Débito'],
  [/credito|credit|parcelad|vista/, 'credito', 'Crédito'],
  [/dinheiro|cash/, 'dinheiro', 'Dinheiro'],
  [/boleto/, 'pix', 'Boleto'],
  [/link|online/, 'credito', 'Link de pagamento'],
];

/** How a sale was paid, by the report's own word for it. */
export function methodOf(text: string): Paid {
  const word = norm(text);
  const [, method, label] = METHODS.find(([words]) => words.test(word)) ?? [];
  return method && label ? { method, label } : { method: 'credito', label: cut(text.trim(), 20) || 'Cartão' };
}
