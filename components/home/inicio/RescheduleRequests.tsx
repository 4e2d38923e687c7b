/*
 * Collects the appointments from today on whose client has answered that another time is needed,
 * and opens the appointment on a press. Nothing is changed from here.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { fromDay } from '@/lib/agenda/onDay';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fmtLong, type Day } from '@/lib/format/dates';

/** Clients who asked by their link for another time; nothing without any. */
export function RescheduleRequests({ today }: { today: Day }) {
  const { push } = useRouter();
  const { appointments, nameOf } = useAgenda();
  // The list is not cut, unlike in other panels: each request gets a row, and the title's count
  // equals the rows. The compared word is the stored answer, so it must match exactly.
  const asked = fromDay(appointments, today).filter(({ clientResponse }) => clientResponse === 'remarcar');
  if (asked.length === 0) return null;
  return (
    <Panel title={`Pedidos para remarcar (${asked.length})`}>
      {asked.map(({ id, clientId, date, time, clientMessage }) => (
        <ListItem
          key={id}
          icon="agenda"
          title={`${nameOf(clientId)} · ${fmtLong(date)} ${time}`}
          subtitle={clientMessage ? `“${clientMessage}”` : 'Pediu outro horário pelo link'}
          wrap
          onPress={() => push({ pathname: '/agendamento/[id]', params: { id } })}
        />
      ))}
    </Panel>
  );
}
