/*
 * Lays out the found records in up to three panels and leaves out each one whose list is empty, so
 * a search without results draws nothing. The records and their order come from the caller.
 * Clients and expenses open by their id when tapped, while StatementRow takes care of the visits.
 */
import { useRouter } from 'expo-router';

import { StatementRow } from '@/components/negocio/StatementRow';
import { ListItem, Panel } from '@/components/ui';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { Found } from '@/lib/home/searchRecords';

/** What a search has found, each kind by itself. */
export function Results({ clients, appointments, expenses }: Found) {
  const { push } = useRouter();
  // The minus sign is written in front of the formatted amount, so the value of an expense is
  // expected to be positive.
  const money = useMoney();
  // Empty parts of a client's subtitle are dropped, so without a phone only the service is left,
  // with no lone dot before it. An expense without a description takes its category as the title.
  return (
    <>
      {clients.length > 0 && (
        <Panel title="Clientes">
          {clients.map(({ id, name, phone, service }) => (
            <ListItem
              key={id}
              icon="clientes"
              title={name}
              subtitle={[phone, service || 'Sem serviço'].filter(Boolean).join(' · ')}
              onPress={() => push({ pathname: '/cliente/[id]', params: { id } })}
            />
          ))}
        </Panel>
      )}
      {appointments.length > 0 && (
        <Panel title="Atendimentos">
          {appointments.map((visit, place) => (
            <StatementRow key={visit.id} a={visit} last={place === appointments.length - 1} />
          ))}
        </Panel>
      )}
      {expenses.length > 0 && (
        <Panel title="Despesas">
          {expenses.map(({ id, description, category, date, value }) => (
            <ListItem
              key={id}
              icon="financeiro"
              area="cobrancas"
              title={description || category}
              subtitle={`${category} · ${fmtBR(date)}`}
              right={`- ${money(value)}`}
              rightTone="danger"
              onPress={() => push({ pathname: '/despesa/nova', params: { id } })}
            />
          ))}
        </Panel>
      )}
    </>
  );
}
