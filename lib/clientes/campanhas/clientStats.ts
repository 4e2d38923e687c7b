import { SEP } from '@/lib/agenda/atendimento/combo';
import { isPaidAhead } from '@/lib/agenda/byItself';
import { isActive } from '@/lib/agenda/isActive';
import { indexVisits } from '@/lib/clientes/visits';
import { besideGift } from '@/lib/cobrancas/deposit';
import type { Appointment, Client } from '@/lib/data/records';
import { diffDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { serviceKey } from '@/lib/perfil/serviceKey';

/** What a campaign chooses a client by. */
export interface ClientStat {
  client: Client;
  /** Done visits. */
  visits: number;
  /** Reais paid for them, without gift cards and the club, which were paid for elsewhere. */
  spent: number;
  /** The day of the last one, and the days since then. */
  last?: Day;
  since?: number;
  noShows: number;
  /** Their keys: of a visit with several each one, and all together, which may be one of the price list. */
  services: ReadonlySet<string>;
  /** Has a time booked from today on. */
  upcoming: boolean;
}

/** Of every client but the examples, in their order. */
export function clientStats(
  clients: readonly Client[],
  appointments: readonly Appointment[],
  today: Day,
): ClientStat[] {
  const visits = indexVisits(appointments);
  return clients
    .filter(({ sample }) => !sample)
    .map((client) => ({ client, ...figures(visits.get(client.id) ?? [], today) }));
}

function figures(all: readonly Appointment[], today: Day): Omit<ClientStat, 'client'> {
  const done = all.filter(({ status }) => status === 'Realizado');
  // In order of time; one marked as done ahead of its day is none that the client remembers.
  const last = done.filter(({ date }) => date <= today).at(-1)?.date;
  return {
    visits: done.length,
    spent: sum(
      done
        .filter(({ payment, clubMemberId }) => payment === 'Pago' && !isPaidAhead({ clubMemberId }))
        .map(besideGift),
    ),
    ...(last && { last, since: diffDays(today, last) }),
    noShows: all.filter(({ status }) => status === 'No-show').length,
    services: new Set(done.flatMap(({ service }) => [service, ...service.split(SEP)]).map(serviceKey)),
    upcoming: all.some((visit) => visit.date >= today && isActive(visit)),
  };
}
