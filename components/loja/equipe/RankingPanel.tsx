/*
 * Ranks the team for a month by passing the members and appointments to `ranking` and showing its
 * rows in the order they come. Product sales are not among its inputs.
 */
import { useMemo } from 'react';

import { ListItem, Panel } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import type { Month } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { ranking } from '@/lib/loja/equipe/ranking';
import { team } from '@/lib/loja/stores';

/** Who brought in most; a person alone has nobody to be compared with. */
export function RankingPanel({ month }: { month: Month }) {
  const money = useMoney();
  const { appointments } = useData();
  const { items } = team.use();
  const ranks = useMemo(() => ranking(items, appointments, month), [items, appointments, month]);
  // Checked after the hooks, which must run on every render. The test counts ranked members, not
  // team members, so the panel also stays away when `ranking` returns fewer than two.
  if (ranks.length < 2) return null;
  return (
    <Panel title="Ranking do mês">
      {ranks.map(({ member, count, clients, ticket, revenue }, place) => (
        <ListItem
          key={member.id}
          title={`${place + 1}º ${member.name}`}
          subtitle={`${count} atendimento(s) · ${clients} cliente(s) · ticket ${money(ticket)}`}
          right={money(revenue)}
          wrap
        />
      ))}
    </Panel>
  );
}
