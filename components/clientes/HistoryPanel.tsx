/*
 * Lists the visits of a client page by page, with a heading wherever the year changes. The count
 * in the title is that of all visits, not just those shown.
 */
import { Fragment } from 'react';

import { StatementRow } from '@/components/negocio/StatementRow';
import { Nothing, Panel, ShowMore, T, usePaged } from '@/components/ui';
import { useVisits } from '@/lib/clientes/useVisits';
import type { Client } from '@/lib/data/records';
import { useToday } from '@/lib/format/useNow';

/** All appointments of the client, the newest first. */
export function HistoryPanel({ client }: { client: Client }) {
  // Copied first, because `reverse` works in place and would turn round the list that `useVisits`
  // holds.
  const visits = [...(useVisits().get(client.id) ?? [])].reverse();
  const { shown, rest } = usePaged(visits);
  const today = useToday();
  return (
    <Panel title={`Histórico (${visits.length})`}>
      {shown.map((visit, index) => {
        // The rows tell day and month.
        const year = visit.date.slice(0, 4);
        // The first row is compared with today, so visits of this year get no heading. With one
        // visit of this year and then two of last year, only the second row gets one.
        const isNewYear = !(shown[index - 1]?.date ?? today).startsWith(year);
        return (
          <Fragment key={visit.id}>
            {isNewYear && (
              <T size={13} weight="700" tone="muted" style={{ marginTop: 12 }}>
                {year}
              </T>
            )}
            <StatementRow a={visit} showClient={false} last={index === shown.length - 1} />
          </Fragment>
        );
      })}
      {visits.length === 0 && <Nothing>Sem atendimentos ainda.</Nothing>}
      <ShowMore {...rest} noun="atendimentos" />
    </Panel>
  );
}
