import type { Appointment, Client } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { compareNames } from '@/lib/format/names';
import { serviceKey } from '@/lib/perfil/serviceKey';

import { clientStats, type ClientStat } from './clientStats';

/** Conditions that all hold for the clients of a segment. One that is absent, null, 0, false or empty asks nothing. */
export interface SegmentFilter {
  /** The name of one that the client has had. */
  service?: string | null;
  /** In reais. */
  minSpent?: number | null;
  /** The last visit was more than so many days ago. */
  lastVisitOver?: number | null;
  /** It was so many days ago at most. */
  lastVisitWithin?: number | null;
  /** Has a birthday in this month. */
  birthdayMonth?: boolean | null;
  /** Of the client club. */
  member?: 'sim' | 'nao' | null;
  minNoShows?: number | null;
  /** Has been here, but not more often. */
  maxVisits?: number | null;
  noUpcoming?: boolean | null;
  /** Where the client came from; "app" when nobody knows. */
  source?: string | null;
}

export type SegmentRow = Omit<ClientStat, 'services' | 'upcoming'>;

/** Who meets the filter, those who spent most first. `members` are the clients with an active club membership. */
export function applySegment(
  filter: SegmentFilter,
  clients: readonly Client[],
  appointments: readonly Appointment[],
  today: Day,
  members: ReadonlySet<string> = new Set(),
): SegmentRow[] {
  return clientStats(clients, appointments, today)
    .filter((stat) => meets(filter, stat, today, members))
    .map(({ services: _, upcoming: __, ...row }) => row)
    .sort((a, b) => b.spent - a.spent || compareNames(a.client.name, b.client.name));
}

function meets(filter: SegmentFilter, stat: ClientStat, today: Day, members: ReadonlySet<string>): boolean {
  const { service, minSpent, lastVisitOver, lastVisitWithin, member, minNoShows, maxVisits, source } = filter;
  const { client, since = null } = stat;
  return (
    (!service || stat.services.has(serviceKey(service))) &&
    (!minSpent || stat.spent >= minSpent) &&
    (!lastVisitOver || (since !== null && since > lastVisitOver)) &&
    (!lastVisitWithin || (since !== null && since <= lastVisitWithin)) &&
    (!filter.birthdayMonth || client.birthday?.slice(-5, -3) === today.slice(5, 7)) &&
    (!member || members.has(client.id) === (member === 'sim')) &&
    (!minNoShows || stat.noShows >= minNoShows) &&
    (!maxVisits || (stat.visits >= 1 && stat.visits <= maxVisits)) &&
    (!filter.noUpcoming || !stat.upcoming) &&
    (!source || (client.source || 'app') === source)
  );
}

/** sem vir há +60 dias · sem horário marcado */
export function describeSegment(filter: SegmentFilter): string {
  const { service, minSpent, lastVisitOver, lastVisitWithin, member, minNoShows, maxVisits, source } = filter;
  const phrases = [
    service && `fez ${service}`,
    minSpent && `gastou ≥ R$ ${minSpent}`,
    lastVisitOver && `sem vir há +${lastVisitOver} dias`,
    lastVisitWithin && `veio nos últimos ${lastVisitWithin} dias`,
    filter.birthdayMonth && 'aniversário no mês',
    member && (member === 'sim' ? 'assinantes' : 'não assinantes'),
    minNoShows && `${minNoShows}+ falta(s)`,
    maxVisits && (maxVisits === 1 ? 'vieram só 1 vez' : `até ${maxVisits} visitas`),
    filter.noUpcoming && 'sem horário marcado',
    source && `origem: ${source}`,
  ];
  return phrases.filter(Boolean).join(' · ') || 'Todos os clientes';
}
