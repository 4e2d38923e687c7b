import { partText } from '@/lib/negocio/dinheiro/rowText';

import type { MatchLink } from '../records';

import { refOf, type Payable } from './payableOf';

/** For all that a line pays or shows: "Eva · R$ 300,00 de R$ 600,00". */
export function linkOf(paid: [Payable, number][], name: string): MatchLink & Pick<Payable, 'kind'> {
  // Its link alone says that a gift card was paid: see `liveEntries`.
  const [first] = paid.find(([{ kind }]) => kind === 'gift') ?? paid[0]!;
  return {
    kind: first.kind,
    ids: [first.id],
    shows: first.isReceived ? paid.map(([payable]) => refOf(payable)) : [],
    pays: paid.flatMap(([payable, amount]) => payable.pays.map((payment) => ({ ...payment, amount }))),
    label: [
      name,
      paid.map(([payable, amount]) => partText(amount, payable.amount)).join(' + '),
      first.isReceived && 'já recebido',
    ]
      .filter(Boolean)
      .join(' · '),
  };
}

/** What the entry of a line has as `matchRef`. */
export const matchRefOf = ({
  kind,
  ids,
  shows = [],
}: Pick<MatchLink, 'ids' | 'shows'> & Pick<Payable, 'kind'>): string =>
  [...new Set([refOf({ kind, id: ids[0]! }), ...shows])].join(',');
