import { nextBirthday, validDate, type DayMonth } from '@/lib/clientes/birthday';
import { indexVisits } from '@/lib/clientes/visits';
import type { Appointment, Client } from '@/lib/data/records';
import { addDays, diffDays, type Day } from '@/lib/format/dates';
import { compareNames } from '@/lib/format/names';

/** A reason to write to a client on a certain day. */
export interface UpcomingDate {
  /** The same in every year. */
  id: string;
  client: Client;
  /** "cliente" is the day of the first visit. */
  kind: 'aniversario' | 'especial' | 'cliente';
  label: string;
  /** The next time that it comes round, today included. */
  date: Day;
  inDays: number;
  /** Since the first time; absent when the year is not known. */
  years?: number;
}

type Offer = Pick<UpcomingDate, 'id' | 'kind' | 'label'> & { on: DayMonth };

/** What clients have to celebrate within `window` days, the soonest first. Examples are left out. */
export function upcomingDates(
  clients: readonly Client[],
  appointments: readonly Appointment[],
  today: Day,
  window = 30,
  { clientSince = true } = {},
): UpcomingDate[] {
  const visits = indexVisits(appointments);
  const isNear = nearDates(today, window);
  const firstVisit = ({ id }: Client) =>
    clientSince ? visits.get(id)?.find(({ status }) => status === 'Realizado')?.date : undefined;
  return clients
    .filter(({ sample }) => !sample)
    .flatMap((client) =>
      offersOf(client, firstVisit(client))
        .filter(({ on }) => isNear(on) && validDate(on))
        .map(({ on, ...offer }): UpcomingDate => ({ client, ...offer, ...nextTime(on, today) })),
    )
    .filter(({ inDays, kind, years }) => inDays <= window && !(kind === 'cliente' && years === 0))
    .sort((a, b) => a.inDays - b.inDays || compareNames(a.client.name, b.client.name));
}

export interface UpcomingBirthday extends Pick<UpcomingDate, 'client' | 'date' | 'inDays'> {
  age?: number;
}

export function upcomingBirthdays(clients: readonly Client[], today: Day, window = 7): UpcomingBirthday[] {
  const isNear = nearDates(today, window);
  return clients
    .flatMap((client) => {
      if (!client.birthday || !isNear(client.birthday) || !validDate(client.birthday)) return [];
      const { years: age, ...next } = nextTime(client.birthday, today);
      return { client, ...next, ...(age !== undefined && { age }) };
    })
    .filter(({ inDays }) => inDays <= window)
    .sort((a, b) => a.inDays - b.inDays);
}

/** Tells at a glance which dates of a full client book are worth a closer look. */
function nearDates(today: Day, window: number): (on: DayMonth) => boolean {
  const days = new Set(Array.from({ length: window + 1 }, (_, later) => addDays(today, later).slice(5)));
  // Most years have no 29 February: it is kept a day earlier.
  if (days.has('02-28')) days.add('02-29');
  return (on) => days.has(on.slice(-5));
}

function offersOf({ id, birthday, specialDates = [] }: Client, firstVisit?: Day): Offer[] {
  const offers: Offer[] = specialDates.map((special) => ({
    id: `${id}:${special.id}`,
    kind: 'especial',
    label: special.label || 'Data especial',
    on: special.date,
  }));
  if (birthday) {
    offers.unshift({ id: `${id}:niver`, kind: 'aniversario', label: 'Aniversário', on: birthday });
  }
  if (firstVisit) {
    offers.push({ id: `${id}:cliente`, kind: 'cliente', label: 'Aniversário de cliente', on: firstVisit });
  }
  return offers;
}

function nextTime(on: DayMonth, today: Day): Pick<UpcomingDate, 'date' | 'inDays' | 'years'> {
  // A wedding may be noted ahead.
  const date = on.length > 5 && on > today ? on : nextBirthday(on, today);
  const next = { date, inDays: diffDays(date, today) };
  return on.length > 5 ? { ...next, years: Number(date.slice(0, 4)) - Number(on.slice(0, 4)) } : next;
}
