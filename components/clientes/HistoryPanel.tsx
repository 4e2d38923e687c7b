import { StatementRow } from '@/components/negocio/StatementRow';
import { Panel, ShowMore, T, usePaged } from '@/components/ui';
import { useVisits } from '@/lib/clientes/useVisits';
import type { Client } from '@/lib/data/records';

/** All appointments of the client, the newest first. */
export function HistoryPanel({ client }: { client: Client }) {
  const visits = [...(useVisits().get(client.id) ?? [])].reverse();
  const { shown, more, showMore } = usePaged(visits);
  return (
    <Panel title={`Histórico (${visits.length})`}>
      {shown.map((visit, index) => (
        <StatementRow key={visit.id} a={visit} showClient={false} last={index === shown.length - 1} />
      ))}
      {visits.length === 0 && <T tone="muted">Sem atendimentos ainda.</T>}
      <ShowMore more={more} noun="atendimentos" onPress={showMore} />
    </Panel>
  );
}
