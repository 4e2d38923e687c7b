/*
 * Lists the club and gift voucher payments of one client, each row leading to the place `hrefOf`
 * gives for it. Rows are picked by `clubAndGifts`, cut by `usePaged` and extended with ShowMore.
 */
import { useRouter } from 'expo-router';
import { useCallback } from 'react';

import { ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { clubAndGifts } from '@/lib/clientes/clubAndGifts';
import type { Client } from '@/lib/data/records';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { hrefOf, refOf, whatOf } from '@/lib/negocio/dinheiro/rowText';
import { useSums } from '@/lib/negocio/dinheiro/useSums';

const SHOWN = 6;

/** What the client pays beside visits, packages and the shop: the figures above count it too. */
export function ClubAndGiftsPanel({ client }: { client: Client }) {
  // The rows are missing until the sums are ready. They then count as an empty list, so the panel
  // stays away both while loading and when the client has no such payment.
  const rows = useSums(useCallback((records: MoneyRecords) => clubAndGifts(records, client.id), [client.id]));
  const { shown, rest } = usePaged(rows ?? [], SHOWN);
  const { push } = useRouter();
  const money = useMoney();
  // This return must stay below the hooks, which have to run in the same order at each drawing.
  // `last` is measured on the rows shown, not on all rows.
  if (shown.length === 0) return null;
  return (
    <Panel title="Clube e vales-presente">
      {shown.map(({ row, isOwed }, place) => (
        <ListItem
          key={refOf(row)}
          title={whatOf(row)}
          subtitle={fmtBR(row.date)}
          wrap
          right={money(row.amount)}
          rightSub={isOwed ? 'Pendente' : 'Pago'}
          rightTone={isOwed ? 'warn' : 'green'}
          last={place === shown.length - 1}
          onPress={() => push(hrefOf(row))}
        />
      ))}
      <ShowMore {...rest} noun="pagamentos" />
    </Panel>
  );
}
