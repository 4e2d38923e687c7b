/*
 * Tells in one line when the client comes next. A booked visit goes first; without one the
 * expected day is shown, and without any history a hint on how to get one.
 */
import { ListItem, Panel } from '@/components/ui';
import { followUpLabel, type ReturnInfo } from '@/lib/clientes/returnInfo';
import { useClientReturn } from '@/lib/clientes/useClientReturn';
import { useVisits } from '@/lib/clientes/useVisits';
import { nextVisit } from '@/lib/clientes/visits';
import type { Appointment, Client } from '@/lib/data/records';
import { fmtLong, relDay } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';

/** When the client comes again, or is expected to. */
export function ReturnPanel({ client }: { client: Client }) {
  const booked = nextVisit(useVisits(), client.id, useToday());
  const info = useClientReturn(client);
  return (
    <Panel title="Próximo velmora">
      <ListItem icon="velmoras" {...(booked ? bookedLine(booked) : expectedLine(info))} wrap />
    </Panel>
  );
}

const bookedLine = ({ date, time }: Appointment) =>
  ({ title: `${relDay(date)} ${time}`, subtitle: 'Já tem horário marcado', area: 'agenda' }) as const;

/**
 * Without `due` there is nothing to reckon from, so this case must be settled before `daysLeft` is
 * read.
 */
function expectedLine(info: ReturnInfo) {
  if (info.due === undefined) {
    const subtitle = 'Marque um atendimento como Concluído';
    return { title: 'Sem histórico ainda', subtitle, area: 'velmoras' } as const;
  }
  // Only a day that has passed changes the area: -1 gives 'cobrancas', while 0, due today, still
  // gives 'velmoras'.
  const area = info.daysLeft < 0 ? 'cobrancas' : 'velmoras';
  return { title: fmtLong(info.due), subtitle: followUpLabel(info), area } as const;
}
