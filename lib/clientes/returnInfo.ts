import type { Appointment, Client } from '@/lib/data/records';
import { addDays, diffDays, type Day } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import type { Service } from '@/lib/perfil/records';

import { expectedInterval, type ReturnInterval } from './returnInterval';
import { doneVisits, indexVisits, lastVisit, nextVisit, type VisitIndex } from './visits';

interface Presence {
  client: Client;
  /** Booked for today or later. */
  hasFuture: boolean;
  /** Has an appointment today that was not cancelled; one who did not come counts too. */
  seenToday: boolean;
}

interface Cycle {
  /** Day and service of the latest visit. */
  last: Day;
  lastService: string;
  due: Day;
  /** Until the due day; negative when late. */
  daysLeft: number;
  daysSince: number;
  interval: number;
  basis: ReturnInterval['basis'];
}

/** A client who was here before, and so is expected back. */
export type ExpectedClient = Presence & Cycle;
/** Where a client stands. `daysLeft` is there, and all that goes with it, once the client was here. */
export type ReturnInfo = ExpectedClient | (Presence & { [Field in keyof Cycle]?: undefined });

/**
 * When each client is expected back, in the order of the clients. While nothing is new about a client the same object is
 * given again, and costs nothing.
 */
export function returnInfo(
  clients: readonly Client[],
  appointments: readonly Appointment[],
  today: Day,
  services: readonly Service[],
): ReturnInfo[] {
  const visits = indexVisits(appointments);
  return clients.map((client) => {
    const own = visits.get(client.id);
    const before = known.get(client);
    if (before && before.own === own && before.today === today && before.services === services) {
      return before.info;
    }
    const found = infoOf(client, visits, today, services);
    const info = before && isSame(before.info, found) ? before.info : found;
    known.set(client, { own, today, services, info });
    return info;
  });
}

interface Known {
  info: ReturnInfo;
  /** What it was found from. */
  own?: readonly Appointment[];
  today: Day;
  services: readonly Service[];
}
const known = new WeakMap<Client, Known>();

function isSame(before: ReturnInfo, info: ReturnInfo): boolean {
  const names = Object.keys(info) as (keyof ReturnInfo)[];
  return names.length === Object.keys(before).length && names.every((name) => before[name] === info[name]);
}

function infoOf(client: Client, visits: VisitIndex, today: Day, services: readonly Service[]): ReturnInfo {
  const own = visits.get(client.id) ?? [];
  const hasFuture = nextVisit(visits, client.id, today) !== undefined;
  const seenToday = own.some(({ date, status }) => date === today && status !== 'Cancelado');
  const latest = lastVisit(visits, client.id, today);
  if (!latest) return { client, hasFuture, seenToday };

  const days = doneVisits(visits, client.id, today).map(({ date }) => date);
  const { days: interval, basis } = expectedInterval(client, days, latest.service, services);
  const daysSince = diffDays(today, latest.date);
  return {
    client,
    hasFuture,
    seenToday,
    last: latest.date,
    lastService: latest.service || client.service,
    due: addDays(latest.date, interval),
    daysLeft: interval - daysSince,
    daysSince,
    interval,
    basis,
  };
}

/** "Última visita há 28 dias: Corte"; empty for a client who was never here. */
export function lastVisitLabel({ daysSince, lastService }: ReturnInfo): string {
  if (daysSince === undefined) return '';
  const when = ['hoje', 'ontem'][daysSince] ?? `há ${daysSince} dias`;
  return `Última visita ${when}${lastService && `: ${lastService}`}`;
}

/** "Atrasado 3 dias", "Dia de voltar", "Velmora em 1 dia"; empty for a client who was never here. */
export function followUpLabel({ daysLeft }: ReturnInfo): string {
  if (daysLeft === undefined) return '';
  if (daysLeft === 0) return 'Dia de voltar';
  const days = Math.abs(daysLeft);
  return `${daysLeft < 0 ? 'Atrasado' : 'Velmora em'} ${counted(days, 'dia')}`;
}
