import { partText } from '@/lib/negocio/dinheiro/rowText';
import type { PaidDebt } from '@/lib/negocio/receber/waysToPay';

import type { MatchLink } from '../records';

import { refOf, type Payable } from './payableOf';

/** For all that a line pays or shows: "Eva · R$ 300,00 de R$ 600,00". */
export function linkOf(
  paid: readonly PaidDebt<Payable>[],
  name: string,
): MatchLink & Pick<Payable, 'kind' | 'pays'> {
  // Its link alone says that a gift card was paid: see `liveEntries`.
  const { row: first } = paid.find(({ row }) => row.kind === 'gift') ?? paid[0]!;
  return {
    kind: first.kind,
    ids: [first.id],
    shows: first.isReceived ? paid.map(({ row }) => refOf(row)) : [],
    pays: paid.flatMap(({ row, amount }) => row.pays.map((payment) => ({ ...payment, amount }))),
    label: [
      name,
      paid.map(({ row, amount }) => partText(amount, row.amount)).join(' + '),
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
