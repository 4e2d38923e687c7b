/*
 * Turns payables and the amounts paid on them into one match, copying each amount onto its
 * payable's payments.
 */
import { partText } from '@/lib/negocio/dinheiro/rowText';

import type { Payable } from './payableOf';
import type { MatchLink } from './records';

/** "Eva · R$ 300,00 de R$ 600,00" */
export function linkOf(paid: [Payable, number][], name: string, score = 0): MatchLink {
  // Needs at least one pair: kind, id and "já recebido" come from the first alone.
  const [first] = paid[0]!;
  return {
    kind: first.kind,
    ids: [first.id],
    pays: paid.flatMap(([payable, amount]) => payable.pays.map((payment) => ({ ...payment, amount }))),
    label: [
      name,
      paid.map(([payable, amount]) => partText(amount, payable.amount)).join(' + '),
      first.isReceived && 'já recebido',
    ]
      .filter(Boolean)
      .join(' · '),
    score,
  };
}
