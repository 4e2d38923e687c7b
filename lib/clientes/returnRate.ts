import { isActive } from '@/lib/agenda/isActive';
import type { Appointment, Client } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { compareNames } from '@/lib/format/names';
import type { Service } from '@/lib/perfil/records';

import { lastsFor } from './returnInterval';
import { indexVisits } from './visits';

/** Days that a client may be late and still counts as having come back. */
export const TOLERANCE = 7;

export interface ReturnRateGroup {
  /** Name of the service or of who did it, or "Total". */
  key: string;
  /** Visits done. */
  total: number;
  voltou: number;
  naoVoltou: number;
  /** Whose clients still have time to come back; the percentage leaves them out. */
  aguardando: number;
  pct: number | null;
}

interface Query {
  appts: readonly Appointment[];
  clients: readonly Client[];
  /** The visits of these days count, both included. */
  from: Day;
  to: Day;
  /** Today. */
  ref: Day;
  services: readonly Service[];
  by: 'servico' | 'profissional' | 'total';
  memberName?: (memberId: string | null) => string;
}

/** After how many of the visits of a period the client came back in time, or has booked to. Largest group first. */
export function returnRate(query: Query): ReturnRateGroup[] {
  const { appts, clients, from, to, ref, services } = query;
  const visits = indexVisits(appts);
  const clientOf = new Map(clients.map((client) => [client.id, client]));
  const groups = new Map<string, ReturnRateGroup>();

  for (const visit of appts) {
    const client = clientOf.get(visit.clientId);
    const counts = visit.status === 'Realizado' && visit.date >= from && visit.date <= to && !visit.sample;
    if (!counts || !client || client.sample) continue;

    const days = lastsFor(visit.service, services) || client.frequencyDays || 30;
    const last = addDays(visit.date, days + TOLERANCE);
    const next = visits.get(client.id)?.find((other) => isLive(other) && isLater(other, visit));
    const key = keyOf(visit, query);
    const group = groups.get(key) ?? { key, total: 0, voltou: 0, naoVoltou: 0, aguardando: 0, pct: null };
    groups.set(key, group);
    group.total += 1;
    group[next && next.date <= last ? 'voltou' : last < ref ? 'naoVoltou' : 'aguardando'] += 1;
  }
  return [...groups.values()]
    .map((group) => ({ ...group, pct: percentage(group) }))
    .sort((a, b) => b.total - a.total || compareNames(a.key, b.key));
}

function keyOf({ service, memberId = null }: Appointment, { by, memberName }: Query): string {
  if (by === 'servico') return service || 'Sem serviço';
  if (by === 'profissional') return memberName ? memberName(memberId) : (memberId ?? 'Você');
  return 'Total';
}

function percentage({ voltou, naoVoltou }: ReturnRateGroup): number | null {
  const known = voltou + naoVoltou;
  return known === 0 ? null : Math.round((voltou / known) * 100);
}

const isLive = (visit: Appointment): boolean =>
  !visit.sample && (visit.status === 'Realizado' || isActive(visit));

const isLater = (a: Appointment, b: Appointment): boolean =>
  (compare(a.date, b.date) || compare(a.time, b.time)) > 0;
