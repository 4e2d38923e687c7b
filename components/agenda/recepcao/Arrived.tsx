/*
 * Lists today's appointments whose client has checked in and that still count as active, each with
 * time, client and service.
 */
import { Panel, T } from '@/components/ui';
import { isActive } from '@/lib/agenda/isActive';
import { onDay } from '@/lib/agenda/onDay';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';

/** Who is here for an appointment. */
export function Arrived() {
  const { appointments, nameOf } = useAgenda();
  const here = onDay(appointments, useToday()).filter((visit) => visit.checkedInAt && isActive(visit));
  // Without anybody here the whole panel is left out, rather than shown with a count of 0.
  if (here.length === 0) return null;
  return (
    <Panel title={`Já chegaram (${here.length})`}>
      {here.map(({ id, time, clientId, service }) => (
        <T key={id} size={15} style={{ paddingVertical: 6 }}>
          {`${time} · ${nameOf(clientId)} · ${service}`}
        </T>
      ))}
    </Panel>
  );
}
