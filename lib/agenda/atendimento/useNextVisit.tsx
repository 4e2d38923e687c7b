import { useMemo } from 'react';

import { returnInfo } from '@/lib/clientes/returnInfo';
import { expectedInterval } from '@/lib/clientes/returnInterval';
import type { Appointment, Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { addDays, timeOf, today, type Day, type Time } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { isActive } from '../isActive';
import { freeSlots, suggestNext } from '../slots';
import { agendaOf, attendantOf } from '../team';
import { useShop } from '../useShop';

import { laterVisit } from './laterVisit';

export interface NextVisit {
  /** The client comes again anyway. */
  booked?: Appointment;
  /** After how many days the client usually comes back. */
  interval: number;
  date: Day;
  times: Time[];
  /** Who attends it: the same person, unless they have left. */
  memberId: string | null;
}

/** When to see the client of a finished visit again; `offset` days after the day that suits best. */
export function useNextVisit(visit: Appointment, client: Client, offset: number): NextVisit {
  const { appointments } = useData();
  const { services } = useProfile().profile;
  const shop = useShop();
  const day = today();

  return useMemo(() => {
    // Alone, one client's visits are quickly found: the index of all is made anew after each change.
    const visits = appointments
      .filter(({ clientId }) => clientId === client.id)
      .map((other) => (other.id === visit.id ? visit : other));
    const [info] = returnInfo([client], visits, day, services);
    const interval = info?.interval ?? expectedInterval(client, [], visit.service, services).days;

    // The next visit is with the same person, whatever the rest of a team does by then.
    const memberId = attendantOf(visit.memberId, shop.team);
    const agenda = agendaOf(memberId, shop);
    const known = { interval, memberId, booked: laterVisit(visit, visits, day) };
    const booked = visits.filter((other) => isActive(other) && other.date >= day).map(({ date }) => date);
    const best = suggestNext({ ...agenda, appt: visit, today: day, frequencyDays: interval, booked });
    if (offset === 0) return { ...known, date: best.date, times: best.slots };
    const date = addDays(best.date, offset);
    const times = freeSlots({
      ...agenda,
      date,
      durationMin: visit.durationMin,
      prefer: visit.time,
      notBefore: date === day ? timeOf(new Date()) : undefined,
    });
    return { ...known, date, times };
  }, [visit, client, offset, appointments, services, shop, day]);
}
